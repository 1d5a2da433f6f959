namespace Tumbrix.Core;

/// <summary>Comes and goes with a timeline each. When it is gone it sleeps, and can come again.</summary>
public abstract class EffectController : Component
{
    protected Timeline m_Coming = null!,
        m_Going = null!;

    public void Show()
    {
        m_Going.Stop();
        Active = true;
        m_Coming.Begin();
    }

    public void Hide()
    {
        m_Coming.Stop();
        m_Going.Begin();
    }

    protected override void OnCreate() => m_Going.Stopped += () => Active = false;
}
