/*
 * Passes a ShootFever to the bar and the hint, runs particles by the fraction of the charge, and
 * plays a burst with a recoil when the fever triggers. Build makes the parts from the public
 * fields, so these have to be set before it; SetShootFever then subscribes to the events. With
 * fever disabled it returns early, and the burst particles are not even created.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>What the champion charge does to a cannon: the bar, the hint, sparks that begin as it fills, and a burst when he leaves.</summary>
public sealed class ShootFeverVisual : Component
{
    public Model Body = null!;
    public string FeverShootFX = "fx/champion-shot",
        MuzzleGlow = "";
    public List<FXActivation> FXActivations = [];

    private ShootFeverDisplay m_Display = null!;
    private ShootFeverHint m_Hint = null!;
    private Particles m_FeverShoot = null!;
    private Timeline m_Recoil = null!;

    protected override void Build(Builder b)
    {
        // The display comes first because the hint takes its text node from it.
        b.Use(out m_Display)
            .With(out m_Hint, h =>
            {
                h.Body = Body;
                h.HintText = m_Display.HintText;
                h.Glow = MuzzleGlow;
            });
        b.Timeline(out m_Recoil, 0.5f, k => k.PunchScale(Body, new(0.4f, -0.35f, 0.4f), 4, 0.6f));
        foreach (var activation in FXActivations)
            b.Particles(out activation.Particles, activation.Effect);
    }

    public void SetShootFever(ShootFever shootFever, bool feverEnabled)
    {
        m_Display.Active = feverEnabled;
        if (!feverEnabled)
            return;
        m_Display.SetFever(shootFever);
        m_Hint.SetFever(shootFever);
        m_FeverShoot = Create(new Template<Particles>(p => p.File = FeverShootFX), Body.Find("cannon/barrel/muzzle"));
        shootFever.OnUpdateCharge += UpdateActivations;
        shootFever.OnTriggerFeverBehaviour += PlayShot;
        // Matches the particles to the present charge without waiting for an event: a range that
        // begins at 0 starts at once on an empty charge.
        UpdateActivations(shootFever.GetChargePercent);
    }

    private void UpdateActivations(float charge)
    {
        foreach (var activation in FXActivations)
            activation.Update(charge);
    }

    private void PlayShot(UnitType type)
    {
        m_FeverShoot.Play();
        m_Recoil.Begin();
    }
}

/// <summary>Particles that play while the charge is between two fractions, both included.</summary>
public sealed class FXActivation
{
    /// <summary>
    /// X is the lower bound and Y the upper, as fractions of the full charge.
    /// </summary>
    public Vector2 MinMaxActivationPercent;
    public string Effect = "";

    internal Particles Particles = null!;

    public void Update(float charge)
    {
        // With bounds 0.4 and 0.8, a charge of 0.8 still plays and 0.81 stops. Checking IsPlaying
        // keeps repeated updates within the range from calling Play again.
        bool isWanted = charge >= MinMaxActivationPercent.X && charge <= MinMaxActivationPercent.Y;
        if (isWanted && !Particles.IsPlaying)
            Particles.Play();
        else if (!isWanted && Particles.IsPlaying)
            Particles.Stop();
    }
}
