using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>What the champion charge does to a cannon: the bar, the hint, a shine that grows with the charge, and a burst when he leaves.</summary>
public sealed class ShootFeverVisual : Component
{
    public Model Body = null!;
    public string FeverShootFX = "fx/champion-shot";

    private ShootFeverDisplay m_Display = null!;
    private ShootFeverHint m_Hint = null!;
    private Particles? m_FeverShoot;

    protected override void Build(Builder b) => b.Use(out m_Display).With(out m_Hint, h => (h.Body, h.HintText) = (Body, m_Display.HintText));

    public void SetShootFever(ShootFever shootFever, bool feverEnabled)
    {
        m_Display.Active = feverEnabled;
        if (!feverEnabled) return;
        m_Display.SetFever(shootFever);
        m_Hint.SetFever(shootFever);
        m_FeverShoot = Create(new Template<Particles>(p => p.File = FeverShootFX), Body.Find("cannon/barrel/muzzle"));
        shootFever.OnTriggerFeverBehaviour += PlayShot;
    }

    private void PlayShot(UnitType type) => m_FeverShoot!.Play();
}
