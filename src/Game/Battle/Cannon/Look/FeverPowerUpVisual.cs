namespace Tumbrix.Battle;

/// <summary>What is to be seen on a cannon while champions come sooner.</summary>
public sealed class FeverPowerUpVisual : Component
{
    public List<Particles> Objects = [];

    public void Show(bool show)
    {
        foreach (var effect in Objects)
        {
            if (show)
                effect.Play();
            else
                effect.Stop();
        }
    }
}
