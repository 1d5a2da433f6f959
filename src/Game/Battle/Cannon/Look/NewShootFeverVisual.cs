/*
 * Links the champion charge to a cannon with timelines: SetShootFever passes the ShootFever to the
 * bar and the hint, and the event handlers turn its events into Show calls on Model. With fever
 * disabled nothing is subscribed.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>What the champion charge does to a cannon with timelines.</summary>
public sealed class NewShootFeverVisual : Component
{
    public NewCannonModel Model = null!;
    public Model Body = null!;

    private ShootFeverDisplay m_Display = null!;
    private ShootFeverHint m_Hint = null!;

    protected override void Build(Builder b) => b.Use(out m_Display).With(out m_Hint, h => (h.Body, h.HintText) = (Body, m_Display.HintText));

    public void SetShootFever(ShootFever shootFever, bool feverEnabled)
    {
        m_Display.Active = feverEnabled;
        if (!feverEnabled)
            return;
        m_Display.SetFever(shootFever);
        m_Hint.SetFever(shootFever);
        shootFever.OnUpdateCharge += UpdateCharge;
        shootFever.OnTriggerFeverBehaviour += PlayShot;
    }

    private void UpdateCharge(float charge)
    {
        // A partial charge changes nothing: FullBar starts at 1 and stops only when the charge is
        // back at 0.
        if (charge is > 0 and < 1)
            return;
        Model.Show(EEffectType.FullBar, charge >= 1);
    }

    private void PlayShot(UnitType type) => Model.Show(EEffectType.ShootChampion, true);
}
