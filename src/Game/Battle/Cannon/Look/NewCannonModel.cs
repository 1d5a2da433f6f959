/*
 * Builds a cannon's body, particles and helpers, and registers a TimelineEffect in m_Effects for
 * each EEffectType; what happens later is a lookup there, followed by Play or Stop. Build has to
 * run first, since the other methods index the dictionary directly and a missing key throws. Init
 * ties the shooter's event to the shot effect and hands the charge to NewShootFeverVisual, which
 * calls back into Show for the champion's shot and the full bar.
 */
namespace Tumbrix.Battle;

/// <summary>A cannon that plays a timeline for everything that happens to it.</summary>
public sealed class NewCannonModel : Component, ICannonModel
{
    /// <summary>
    /// Seconds in one round of those loops that only switch something at their start.
    /// </summary>
    private const float FullTurn = 1;

    /// <summary>A model with the nodes barrel, key and muzzle and the clips shoot and key.</summary>
    public string File = "cannon-bubble";
    /// <summary>
    /// Scales the muzzle's place too: at 1.85 it lies about 1.57 up and 2.4 ahead.
    /// </summary>
    public float Size = 1.85f;
    public string FlashEffect = "fx/muzzle",
        ChampionEffect = "fx/champion-shot",
        FastChargeEffect = "fx/fast-charge";
    public List<ModifiableRenderer> Materials = [];

    private readonly Dictionary<EEffectType, TimelineEffect> m_Effects = [];

    private Model m_Body = null!;
    private Particles m_Flash = null!,
        m_ChampionFlash = null!,
        m_FastCharge = null!;
    private MaterialSwitcher m_MaterialSwitcher = null!;
    private NewShootFeverVisual m_ShootFeverVisual = null!;

    /// <summary>
    /// The intro is a drop from above, played by ShowIntro, so the cannon need not travel for it.
    /// </summary>
    public bool ShouldMoveOnIntro => false;

    protected override void Build(Builder b)
    {
        // The clips below address this node by the name Root, so the two have to change together.
        // Muzzle is its sibling, so the flashes don't tilt with it.
        b.Child("Root", r => r.Model(out m_Body, File, m =>
                    {
                        m.Scale = new(Size);
                        m.Shadow = 1;
                    })
                    .Particles(out m_FastCharge, FastChargeEffect))
            .Child("Muzzle", m =>
                m.At(0, 0.85f * Size, 1.3f * Size).Scale(Size).Particles(out m_Flash, FlashEffect).Particles(out m_ChampionFlash, ChampionEffect)
            )
            .With<SteeringLean>()
            .With<WheelsController>(w => w.Body = m_Body)
            .With(out m_MaterialSwitcher, s => (s.Renderer, s.ModifiableRenderersByType) = (m_Body, Materials))
            .With(out m_ShootFeverVisual, v => (v.Model, v.Body) = (this, m_Body));

        Simple(EEffectType.Intro, 0.9f, k => k.LocalMoveTo("Root", 0, Axis.Y, Ease.OutBounce, from: 9).ScaleTo("Root", 1, Ease.OutBack, from: 0.6f));
        // Leaves Root turned to -8, which is where ChunkEnd begins; change both angles together or
        // the cannon jumps between the two.
        Simple(EEffectType.ChunkStart, 0.35f, k => k.LocalTurnTo("Root", -8, Axis.X, Ease.OutBack, from: 0));
        Simple(EEffectType.ChunkEnd, 0.35f, k => k.LocalTurnTo("Root", 0, Axis.X, Ease.OutBack, from: -8));
        Simple(EEffectType.ShootMob, 0.5f, k =>
            k.At(0, () => m_Flash.Play())
                .Animate("Body", "shoot", seconds: 0.27f)
                .Animate("Body", "key")
                .PunchScale("Body", new(0.14f, -0.1f, 0.14f), 3, 0.6f)
        );
        // Played by NewShootFeverVisual when the fever triggers, not by the shooter's event.
        Simple(EEffectType.ShootChampion, 0.6f, k =>
            k.At(0, () => m_ChampionFlash.Play()).Animate("Body", "shoot", seconds: 0.27f).PunchScale("Body", new(0.3f, -0.25f, 0.3f), 4, 0.6f)
        );
        // Both ShowFeverPowerUp and ApplyVisuals with FeverPowerUp lead here, so either can start
        // or end it.
        Loop(EEffectType.FastCharge, FullTurn, k => k.At(0, () => m_FastCharge.Play()), k => k.At(0, () => m_FastCharge.Stop()));
        // Only adds or removes a request at the MaterialSwitcher. If Rage is on as well, the order
        // of Materials decides which look is seen.
        Loop(
            EEffectType.FireRate,
            FullTurn,
            k => k.At(0, () => m_MaterialSwitcher.Show(MaterialType.FireRatePowerUp)),
            k => k.At(0, () => m_MaterialSwitcher.Hide(MaterialType.FireRatePowerUp))
        );
        Loop(
            EEffectType.Rage,
            FullTurn,
            k => k.At(0, () => m_MaterialSwitcher.Show(MaterialType.Rage)),
            k => k.At(0, () => m_MaterialSwitcher.Hide(MaterialType.Rage))
        );
        Loop(EEffectType.FullBar, 0.5f, k => k.PunchRotation("Root", new(0, 0, 2.5f), 2), k => k.LocalTurnTo("Root", 0, Axis.Z));

        void Simple(EEffectType type, float seconds, Action<ClipBuilder> contents)
        {
            b.Timeline(out var director, seconds, contents);
            m_Effects.Add(type, new(director));
        }

        // Pairs the loop with a closing timeline of 0.1 seconds. Playing the loop again first puts
        // the closing one in its last pose, so the two don't run against each other.
        void Loop(EEffectType type, float seconds, Action<ClipBuilder> contents, Action<ClipBuilder> end)
        {
            b.Timeline(out var director, seconds, k => contents(k.Loop())).Timeline(out var endDirector, 0.1f, end);
            m_Effects.Add(type, new LoopTimelineEffect(director, endDirector));
        }
    }

    public void Init(Shooter shooter, ShootFever shootFever, bool fever)
    {
        shooter.OnFireUnits += m_Effects[EEffectType.ShootMob].Play;
        m_ShootFeverVisual.SetShootFever(shootFever, fever);
    }

    public void ShowFeverPowerUp(bool show) => Show(EEffectType.FastCharge, show);

    /// <summary>
    /// Initial has no effect of its own here and throws, like any value not listed.
    /// </summary>
    public void ApplyVisuals(bool show, MaterialType type) =>
        Show(
            type switch
            {
                MaterialType.FireRatePowerUp => EEffectType.FireRate,
                MaterialType.Rage => EEffectType.Rage,
                MaterialType.FeverPowerUp => EEffectType.FastCharge,
                _ => throw new ArgumentOutOfRangeException(nameof(type), type, "No effect shows this"),
            },
            show
        );

    public void ShowIntro() => m_Effects[EEffectType.Intro].Play();

    public IEnumerator<Wait> StartChunk() => PlayWhole(EEffectType.ChunkStart);

    public IEnumerator<Wait> FinishChunk() => PlayWhole(EEffectType.ChunkEnd);

    /// <summary>
    /// Showing an effect that already runs starts it over from time 0. Hiding a one-shot effect
    /// puts it in its last pose.
    /// </summary>
    public void Show(EEffectType type, bool show)
    {
        if (show)
            m_Effects[type].Play();
        else
            m_Effects[type].Stop();
    }

    /// <summary>
    /// Waits for the timeline's own length, 0.35 seconds for both chunk effects, so a new length in
    /// Build changes the wait as well.
    /// </summary>
    private IEnumerator<Wait> PlayWhole(EEffectType type)
    {
        m_Effects[type].Play();
        yield return Wait.Seconds(m_Effects[type].Duration);
    }
}

/// <summary>
/// The keys of m_Effects in NewCannonModel: a new value needs an entry in its Build, or showing it
/// throws.
/// </summary>
public enum EEffectType
{
    Intro = 0,
    ChunkStart = 1,
    ChunkEnd = 2,
    ShootMob = 3,
    ShootChampion = 4,
    FastCharge = 5,
    FireRate = 6,
    FullBar = 7,
    Rage = 8,
}
