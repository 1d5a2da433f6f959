/*
 * Speeds up the cannon and keeps the allied crowd enraged for as many seconds as the card's
 * number. AnimateUltimate switches on the cannon modifier and the camera and screen effects, drops
 * the key, then gives the rage again each frame. Landing starts the idle winding, and Leave ends
 * it and hides the effects. The timelines move only the child "Key", which leaves the root free to
 * follow the cannon.
 */
using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>A great key winds up the cannon and the player's whole crowd. The card's number is its seconds.</summary>
public sealed class RageUltimate : ChampionUltimate
{
    /// <summary>Metres: no unit is outside.</summary>
    private const float Everywhere = 1000;

    private const float KeySize = 3,
        KeyHeight = 2;

    public float StrengthFactor = 1.5f,
        SpeedFactor = 1.05f,
        FireRateFactor = 1.2f;
    public Template<EffectController> CameraEffectPrefab = null!,
        UiEffectPrefab = null!;
    public string IdleSound = "";

    [Inject]
    private CameraManager m_CameraManager = null!;

    [Inject]
    private BattleScreens m_Screens = null!;

    private readonly CircleColliderData m_Area = new();
    private Timeline m_TimelineIn = null!,
        m_TimelineIdle = null!,
        m_TimelineOut = null!;
    private Particles m_Burst = null!;
    private IUnitCommand[]? m_Enrage;
    private RageCannonModifier? m_FasterFire;
    private Cannon m_Cannon = null!;
    private bool m_Enabled;

    protected override void Build(Builder b) =>
        b.Child("Key", c => c.Scale(0).Model(out _, "windup", key => (key.Name, key.Scale) = ("Wings", new(KeySize))))
            .Particles(out m_Burst, "fx/windup-burst")
            .Timeline(out m_TimelineIn, 0.4f, k =>
                k.ScaleTo("Key", 1, Ease.OutBack, from: 0).LocalMoveTo("Key", KeyHeight, Axis.Y, Ease.InQuad, from: 12).At(0.4f, Land)
            )
            .Timeline(out m_TimelineIdle, 0.45f, k =>
                k.LocalTurnTo("Key/Wings", 180, Axis.Y, Ease.OutBack, from: 0).At(0, () => Sound.Post(IdleSound, this)).Loop()
            )
            .Timeline(out m_TimelineOut, 0.4f, k => k.ScaleTo("Key", 0, Ease.InBack).LocalMoveTo("Key", 9, Axis.Y, Ease.InQuad));

    protected override IEnumerable<Wait> AnimateUltimate()
    {
        ApplyEffect(Level.PlayerController.Cannon, Parameters.Stat);
        m_TimelineIn.Begin();
        // Set once per strike, although the root moves with the cannon afterwards: the radius is
        // so large that the centre hardly matters.
        m_Area.Refresh(Position.xz(), Everywhere);
        // A rage of no length that is given again every frame ends with this loop.
        m_Enrage ??= [new ApplyModifierCommand(new RageModifier(StrengthFactor, SpeedFactor, 0))];
        // Giving the rage each frame also reaches units that join the crowd midway. A number of 0
        // gives none.
        for (float elapsed = 0; elapsed < Parameters.Stat; elapsed += Time.Delta)
        {
            GameController.ApplyCommandsToAllUnitsInside(allyUnits: true, m_Enrage, m_Area);
            yield return Wait.Frame;
        }
    }

    protected override IEnumerable<Wait> Leave()
    {
        ResetEffect();
        m_TimelineIdle.Stop();
        for (m_TimelineOut.Begin(); m_TimelineOut.IsPlaying; )
            yield return Wait.Frame;
    }

    /// <summary>
    /// Relies on ApplyEffect having set the cannon.
    /// </summary>
    protected override void OnLateUpdate() => Position = m_Cannon.Position;

    /// <summary>
    /// Covers an ultimate that is destroyed before Leave has run, which would otherwise leave the
    /// effects on the screen.
    /// </summary>
    protected override void OnDestroy() => ResetEffect();

    private void ApplyEffect(Cannon cannon, float duration)
    {
        m_Enabled = true;
        m_Cannon = cannon;
        // The modifier is reused while the duration stays the same. Before the first strike it is
        // null, which differs from any number, so one is made.
        if (m_FasterFire?.Duration != duration)
            m_FasterFire = new(FireRateFactor, duration);
        cannon.ApplyCannonModifier(m_FasterFire);
        m_CameraManager.ShowEffect(CameraEffectPrefab);
        m_Screens.ShowFullScreenEffect(UiEffectPrefab);
    }

    private void ResetEffect()
    {
        // Both Leave and OnDestroy come here; the flag lets the effects be hidden once per strike,
        // and not at all if none was begun. The cannon's modifier is not taken back here: it was
        // given its own duration.
        if (!m_Enabled)
            return;
        m_Enabled = false;
        m_CameraManager.HideEffect(CameraEffectPrefab);
        m_Screens.HideFullScreenEffect(UiEffectPrefab);
    }

    private void Land()
    {
        m_TimelineIdle.Begin();
        m_Burst.Play();
        Shake(Position);
    }
}
