/*
 * Animates the player's progress along one tier's road, with rivals as pins and the next goal at
 * its end. OnEnable sets the height from the points already announced and lays out the tier;
 * OnUpdate lets m_Height follow Target and recomputes the rank. When the height reaches the tier's
 * end, CompleteTier takes over, and OnUpdate pauses until that routine is done. A null race must
 * be caught before most of these methods, as Race does not check it.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>
/// The player's tier in small, at home and over the base while he builds. His pin follows his points, and his place
/// changes with each rival that it passes; at the finishing line the next tier slides in.
/// </summary>
public sealed class PiggyRaceProgressWidgetAnimation : Component
{
    /// <summary>
    /// The road is cut into this many stretches with one rival pin each: progress 0.30 and 0.40
    /// both fall into stretch 2, 0.45 into stretch 3.
    /// </summary>
    private const int MostRivals = 7;
    private const float RoadLength = 396,
        RoadX = -44,
        PinsY = -26,
        RivalSize = 0.56f,
        PlayerSize = 0.72f,
        Slide = 0.22f;

    [Inject]
    private IPiggyRaceManager m_Manager = null!;

    [Inject]
    private PlayerProfileManager m_Profiles = null!;
    private readonly List<PiggyRaceParticipantView> m_Pins = [];
    private Node m_Lane = null!,
        m_Rivals = null!,
        m_Goal = null!,
        m_Tile = null!;
    private Group m_LaneGroup = null!;
    private Text m_Tier = null!,
        m_Distance = null!;
    private Image m_Planet = null!;
    private PiggyRaceParticipantView m_Player = null!;
    private Particles m_Sparks = null!;
    private Routine? m_TierChange;
    /// <summary>
    /// m_TierIndex is the tier on display, which can lag behind the player's real one. A rank of 0
    /// means that none was shown yet.
    /// </summary>
    private int m_TierIndex,
        m_Rank;
    /// <summary>
    /// Tier index plus the part of that tier already done: 3.25 is a quarter of the way through
    /// index 3.
    /// </summary>
    private float m_Height,
        m_Velocity;

    /// <summary>The pin is where the player's points are.</summary>
    public bool IsAtRest => m_Height == Target && m_TierChange is not { IsRunning: true };

    private PiggyRaceRace Race => m_Manager.Race!;

    /// <summary>Points that were not announced yet are held back.</summary>
    private float Target =>
        Race.RacePlayerPointCollector is { PointsToNotify: > 0 } && m_Manager.IsPlayerOnEvent
            ? m_Height
            : Race.PlayerParticipant.CurrentProgress.Height();

    protected override void Build(Builder b) =>
        b.Size(HomeBanner.ProgressSize.X, HomeBanner.ProgressSize.Y)
            .Panel("plate")
            .Child(out m_Lane, c =>
                c.Size(0, 0)
                    .Group(out m_LaneGroup)
                    .Child("Road", r => r.Road(RoadLength, 32).At(RoadX, -20))
                    .Child(out m_Goal, BuildGoal)
                    .Child(out m_Rivals, r => r.Size(0, 0))
                    .Use(out m_Player, PiggyRaceParticipantView.For(isPlayer: true, saysYou: false), p => p.Scale = new(PlayerSize))
            )
            .Piece(out PiggyRaceOfflineIndicator offline, at: new(-58, 40), pin: Align.TopLeft);

    protected override void OnEnable()
    {
        if (m_Manager.Race is null)
            return;
        m_Profiles.OnPlayerProfileDataUpdated.Listen(WhileOn, ShowPlayer);
        m_Manager.SyncRace();
        // Starts the pin where it stood before the pending points: of 120 points with 20
        // unannounced, it begins at the height of 100.
        int unannounced = m_Manager.IsPlayerOnEvent ? Race.RacePlayerPointCollector?.PointsToNotify ?? 0 : 0;
        m_Height = m_Manager.Settings!.ProgressOf(Race.PlayerPoints - unannounced).Height();
        // A tier change that was cut short may have left the lane shifted and faded.
        m_Lane.StopTweens();
        m_Lane.Rect.Anchored = default;
        m_LaneGroup.Alpha = 1;
        // No rank is below 0, so the first placing does not sound like an overtaking.
        m_Rank = 0;
        ShowTier((int)m_Height);
    }

    protected override void OnUpdate()
    {
        if (m_Manager.Race is null || m_TierChange is { IsRunning: true })
            return;
        // Stops the pin from running through several tiers at once. At index 2 the target is at
        // most 3.1, just past the line at 3, so that the spring crosses it instead of settling
        // there.
        float target = MathF.Min(Target, m_TierIndex + 1.1f);
        // The snap within 0.002 makes height and target exactly equal, which IsAtRest relies on.
        m_Height = MathF.Abs(target - m_Height) < 0.002f ? target : Spring.Follow(m_Height, target, ref m_Velocity, 0.25f, Time.Delta);
        PlacePlayer();
        if (m_Height >= m_TierIndex + 1)
            m_TierChange = Run(CompleteTier());
    }

    /// <summary>
    /// Part 0 lies at x -214, 0.5 at -44 and 1 at 126; anything beyond is held at the ends.
    /// </summary>
    private static Vector2 PlaceOf(float part) => new(RoadX + (Num.Clamp01(part) - 0.5f) * (RoadLength - 56), PinsY);

    private void BuildGoal(Builder b) =>
        b.Size(0, 0)
            .At(214, 4)
            .Child(out m_Tile, c =>
                c.Size(76, 76)
                    .Panel("plate-gold", p => p.Radius = 20)
                    .Label("race-caption", "Race_Tier", size: new(72, 26), at: new(0, 24))
                    .Text(out m_Tier, "amount", size: new(72, 44), at: new(0, -6))
            )
            .Image(out m_Planet, size: new(104), at: new(0, 6))
            .Text(out m_Distance, "card-copies", size: new(110, 32), at: new(0, -30))
            .Particles(out m_Sparks, "fx/race-sparks");

    private void ShowTier(int tier)
    {
        m_TierIndex = tier;
        m_Tier.Number = tier + 1;
        m_Planet.Active = m_Distance.Active = RaceTheme.Of(m_Manager).IsSpace;
        m_Tile.Active = !m_Planet.Active;
        if (m_Planet.Active)
        {
            var visuals = SpaceRaceVisualConfig.Shipped.GetVisualsForTier(tier);
            m_Planet.Sprite = visuals.TierIcon;
            m_Distance.Value = visuals.AbbreviatedDistance;
            m_Distance.Gradient = visuals.TierTextColorGradient;
        }
        // Of rivals who are close together, the best stands for all.
        var rivals = Race
            .Participants.Where(racer => !racer.IsPlayer && racer.CurrentProgress.TierIndex == tier)
            .GroupBy(racer => (int)(racer.CurrentProgress.TierProgress * MostRivals))
            .Select(neighbours => neighbours.Max()!)
            .Order()
            .ToList();
        // Pins are reused: the list grows to the largest number needed, and the surplus is
        // switched off below.
        while (m_Pins.Count < rivals.Count)
            m_Pins.Add(Create(PiggyRaceParticipantView.For(isPlayer: false), m_Rivals, pin => pin.Scale = new(RivalSize)));
        for (int i = 0; i < m_Pins.Count; i++)
        {
            m_Pins[i].Active = i < rivals.Count;
            if (i >= rivals.Count)
                continue;
            m_Pins[i].Show(rivals[i].Avatar);
            m_Pins[i].Rank.Active = false;
            m_Pins[i].Rect.Anchored = PlaceOf(rivals[i].CurrentProgress.TierProgress);
        }
        ShowPlayer();
        PlacePlayer();
    }

    private void ShowPlayer() => m_Player.Show(m_Profiles.PlayerProfile.AvatarData);

    private void PlacePlayer()
    {
        m_Player.Rect.Anchored = PlaceOf(m_Height - m_TierIndex);
        // Ranked by the animated height, not the real points, so places change as the pin passes.
        // A tie goes to the rival: with rivals at 3.5, 3.2 and 2.9 and the pin at 3.2, the rank is
        // 3.
        int rank = 1;
        var racers = Race.Participants;
        for (int i = 0; i < racers.Count; i++)
            rank += !racers[i].IsPlayer && racers[i].CurrentProgress.Height() >= m_Height ? 1 : 0;
        if (rank < m_Rank)
        {
            Sound.Post("raceOvertake", this);
            m_Player.Rank.Bounce(0.6f);
        }
        m_Rank = rank;
        m_Player.Rank.Show(rank);
    }

    private IEnumerator<Wait> CompleteTier()
    {
        Sound.Post("raceTier", this);
        m_Sparks.Emit(14);
        m_Goal.Bounce(0.35f);
        yield return Wait.Seconds(Slide);
        // Not awaited, so the lane slides while it fades. It leaves towards -50 and comes in from
        // 50, which keeps one direction.
        m_Lane.AnchorTo(new(0, -50), Slide).Ease(Ease.InQuad);
        yield return m_Lane.FadeTo(0, Slide);
        // Goes straight to the start of the player's real tier, skipping those between: at 5.4 the
        // pin restarts from 5 and the spring covers the rest. The lane is invisible here, so the
        // exchange is not seen.
        m_Height = Race.PlayerTierIndex;
        m_Velocity = 0;
        ShowTier(Race.PlayerTierIndex);
        m_Lane.Rect.Anchored = new(0, 50);
        m_Lane.AnchorTo(default, Slide).Ease(Ease.OutQuad);
        yield return m_Lane.FadeTo(1, Slide);
    }
}
