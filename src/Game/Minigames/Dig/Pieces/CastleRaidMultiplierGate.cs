using Tumbrix.Battle;

namespace Tumbrix.Minigames;

/// <summary>Copies each unit that crosses it, once: one copy at once, the others a moment apart.</summary>
public sealed class CastleRaidMultiplierGate : Component, ICastleRaidInitializable, ITrigger, ICheckedContent
{
    /// <summary>The gate is made of the arena's models, at this scale.</summary>
    private const float ModelScale = 0.62f;

    /// <summary>Bodies on the very same point would not know which way to part.</summary>
    private const float Scatter = 0.02f;

    /// <summary>How wide a squad's number is with the posts, and how far above or below the gate it has room.</summary>
    private const float NumberWidth = 1.2f,
        Clearance = 0.85f;

    public int StartMultiplier = 5;
    public float SpawnDelay = 0.025f;
    public GateVisualType DefaultGateType;
    public bool MultiplyEnemiesToo;

    /// <summary>Metres between the posts.</summary>
    public float Width = 2.6f;
    public string MultipliedEffect = "dig-copy",
        SoundSmallGate = "gateSmall",
        SoundMediumGate = "gateMedium",
        SoundBigGate = "gateBig";

    [Inject]
    private EffectPools m_Effects = null!;

    private readonly HashSet<CastleRaidUnit> m_AlreadyDuplicatedUnits = [];
    private readonly CopyQueue<(CastleRaidUnitsSquad Squad, Vector2 Place)> m_SpawnQueue;
    private CastleRaidMinigameController m_Controller = null!;
    private TouchedModel m_Film = null!;
    private WorldLabel m_MultiplierText = null!;
    private int m_CurrentMultiplier;

    public CastleRaidMultiplierGate() => m_SpawnQueue = new(unit => Copy(unit.Squad, unit.Place), unit => unit.Squad.Debtors--);

    /// <summary>With the team of the unit that is copied.</summary>
    public event Action<int>? OnTouchedByUnitWithTeamId;

    public void Init(CastleRaidMinigameController controller)
    {
        m_Controller = controller;
        SetMultiplier(StartMultiplier);
    }

    public void SetMultiplier(int multiplier)
    {
        m_CurrentMultiplier = multiplier;
        m_MultiplierText.Show(multiplier, "x");
    }

    /// <summary>Puts a squad's number that would cover the gate's below it, or above.</summary>
    public Vector3 KeepClear(Vector3 number)
    {
        var aside = number - Position;
        return MathF.Abs(aside.X) > Width / 2 + NumberWidth / 2 || MathF.Abs(aside.Y) > Clearance
            ? number
            : number with
            {
                Y = Position.Y + (aside.Y < 0 ? -Clearance : Clearance),
            };
    }

    public void OnEnter(Thing other)
    {
        if (CastleRaidUnit.Of(other) is not { } unit || unit.TeamId != 0 && !MultiplyEnemiesToo || !Remember(unit))
            return;
        Copy(unit.Squad, unit.Place);
        if (m_CurrentMultiplier > 2)
        {
            unit.Squad.Debtors++;
            m_SpawnQueue.Add((unit.Squad, unit.Place), m_CurrentMultiplier - 2, SpawnDelay);
        }
        Sound.Post(
            m_CurrentMultiplier <= 2 ? SoundSmallGate
                : m_CurrentMultiplier <= 5 ? SoundMediumGate
                : SoundBigGate,
            this
        );
        m_Film.Touch();
        OnTouchedByUnitWithTeamId?.Invoke(unit.TeamId);
    }

    public IEnumerable<string> Validate()
    {
        if (StartMultiplier is < 2 or > 99)
            yield return $"a gate multiplies by 2 to 99, not by {StartMultiplier}";
    }

    protected override void Build(Builder b)
    {
        string kind = DefaultGateType switch
        {
            GateVisualType.Super => "super",
            GateVisualType.PowerUp => "power",
            _ => "normal",
        };
        b.Trigger(new(Width, 0.1f))
            .Child("Look", look =>
            {
                look.At(0, -0.55f, -1)
                    .Use(out m_Film, film =>
                    {
                        film.File = $"gate-film-{kind}";
                        film.Scale = new(Width, ModelScale, 0.3f);
                        film.Light = 0.6f;
                    });
                foreach (int side in (int[])[-1, 1])
                    look.Child("Post", post => post.At(side * Width / 2, 0).Scale(new Vector3(1, ModelScale + 0.06f, 1)).Model($"gate-post-{kind}"));
            })
            .Use(out m_MultiplierText, label =>
            {
                label.Style = "hero";
                label.Size = 0.66f;
                label.LocalPosition = new(0, 0, -1.3f);
            });
    }

    protected override void OnUpdate()
    {
        m_MultiplierText.Bump(m_Film.Swing);
        m_SpawnQueue.Tick();
    }

    private void Copy(CastleRaidUnitsSquad squad, Vector2 position)
    {
        Remember(m_Controller.AddUnitToSquad(squad, position + Rng.InDisc() * Scatter));
        m_Effects.Play(MultipliedEffect, new(position, -1.2f));
    }

    /// <summary>Only for this life: from the pool the same object comes back as another unit.</summary>
    private bool Remember(CastleRaidUnit unit)
    {
        if (!m_AlreadyDuplicatedUnits.Add(unit))
            return false;
        unit.OnDeathEvent += dead => m_AlreadyDuplicatedUnits.Remove(dead);
        return true;
    }
}
