using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>One page of the cheats menu. The menu outlives the levels, so a page looks for what it changes each time.</summary>
public abstract class CheatsPanel : Component
{
    [Inject]
    private UIFrame m_Frame = null!;

    [Inject]
    private GameFlowManager m_Flow = null!;

    [Inject]
    private PlayDoor m_Door = null!;

    protected UIFrame Frame => m_Frame;

    protected abstract void BuildLines(Builder b);

    protected sealed override void Build(Builder b) => b.Fill().Scroll(out _, s => s.Column(BuildLines, gap: 10, pad: 12, align: Align.Top));

    protected static T? InScene<T>()
        where T : Component => Scenes.All(new List<T>(), inactive: true).FirstOrDefault();

    /// <summary>Presses the main menu's play button, if that is where the game is.</summary>
    protected void Play()
    {
        if (!m_Flow.IsInMainMenu)
            return;
        Above<CheatsWindow>()!.Active = false;
        m_Door.Play();
    }
}
