/*
 * Lays out one row of the season track: the tier's number in the middle, a reward slot at each
 * side, and a bar that runs down to the next number. Init has to come first, since it sets the
 * tier on which the number's look, the bar and the later proportions depend. After that the bar
 * moves through FillProportion, directly or by AnimateFillBar, while RefreshIndicator and
 * RefreshRewards redraw the number and the slots separately.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>One tier of the track: its number between its two rewards, and the way down to the next.</summary>
public sealed class SeasonRewardStep : Component
{
    /// <summary>The distance from one tier to the next.</summary>
    public const float Pitch = 228;

    private const float NumberSize = 112,
        WayWidth = 32;

    [Inject]
    private ISeasonsManager m_SeasonsManager = null!;

    private Node m_Way = null!,
        m_Fill = null!;
    private Image m_WayPicture = null!,
        m_OffPicture = null!;
    private Milestone m_Number = null!;
    private SeasonRewardSlot m_Free = null!,
        m_Premium = null!;

    public int Tier { get; private set; }

    /// <summary>Where the player's mark stands.</summary>
    public Thing Middle => m_Number;

    /// <summary>How much of the way to the next tier is gone.</summary>
    public float FillProportion
    {
        get;
        set
        {
            // At 0 the bar is switched off. In between it starts with half a number and grows over
            // the 116 units that show: 0.5 gives 56 + 58 = 114. At 1 it takes all 228 and ends at
            // the middle of the next number.
            field = Num.Clamp01(value);
            // The numbers hide both ends of the way.
            m_Fill.Rect.Height = field < 1 ? NumberSize / 2 + field * (Pitch - NumberSize) : Pitch;
            m_Fill.Active = field > 0;
        }
    }

    /// <summary>
    /// The number's middle lies 114 above the bottom edge, half a pitch. The way is moved down by
    /// the same half, so it hangs over into the next row and links the two middles.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Strip(Align.Top, Pitch)
            .Child(out m_Way, c =>
                c.Size(WayWidth, Pitch)
                    .Pin(Align.Bottom)
                    .At(0, -Pitch / 2)
                    .Panel("bare")
                    .With<SeasonColorSelector>()
                    .Image(out m_WayPicture, values: i => i.KeepsShape = false, size: new(WayWidth, Pitch))
                    .Child(out m_Fill, f => f.Strip(Align.Top, 0).Panel("bare", p => p.Face = Palette.Of("sun")))
            )
            .Image(out m_OffPicture, size: new(NumberSize), at: new(0, (Pitch - NumberSize) / 2), pin: Align.Bottom)
            .Milestone(out m_Number, height: NumberSize, at: new(0, (Pitch - NumberSize) / 2), pin: Align.Bottom)
            .Piece(out m_Free, pin: Align.Left)
            .Piece(out m_Premium, x => x.IsPremium = true, pin: Align.Right);

    /// <param name="stepConfig">None for the start of the track.</param>
    public void Init(int targetTier, int targetPoints, SeasonStepDefinition? stepConfig, Action? premiumButtonCallback, bool barVisible)
    {
        Tier = stepConfig?.Tier ?? 0;
        // From the bottom edge up the number ends at 58 + 112 = 170, so the start of the track
        // needs only 178, with 8 to spare.
        Rect.Height = stepConfig is null ? (Pitch + NumberSize) / 2 + 8 : Pitch;
        m_Number.Get<Panel>()!.Radius = 38;
        RefreshIndicator(targetTier);
        m_Way.Active = barVisible;
        m_WayPicture.Sprite = m_SeasonsManager.SeasonVisualConfig.RewardStepFillBackground;
        m_WayPicture.Active = m_WayPicture.Sprite is not null;
        FillProportion =
            Tier == targetTier ? ProportionOf(targetPoints)
            : Tier < targetTier ? 1
            : 0;
        m_Free.Init(stepConfig, premiumButtonCallback);
        m_Premium.Init(stepConfig, premiumButtonCallback);
    }

    public void RefreshIndicator(int targetTier)
    {
        var skin = m_SeasonsManager.SeasonVisualConfig;
        m_Number.Show(Tier, reached: Tier <= targetTier);
        m_OffPicture.Sprite = skin.RewardStepOff;
        m_OffPicture.Active = Tier > targetTier && skin.RewardStepOff is not null;
        // The picture stands in for the number's panel, so just one of the two shows. Without a
        // picture in the season's look, a tier still ahead keeps the panel.
        m_Number.Get<Panel>()!.Enabled = !m_OffPicture.Active;
        m_Number.Below<Text>(inactive: true)!.Color = (Tier <= targetTier ? skin.RewardStepReachedNumberColor : skin.RewardStepPendingNumberColor)
            ?? Rgba.White;
    }

    public void RefreshRewards()
    {
        m_Free.Refresh();
        m_Premium.Refresh();
    }

    /// <summary>
    /// The points count from this tier on, not from the start of the season. The cast keeps the
    /// fraction: 30 of 120 gives 0.25, not 0. A result above 1 is clamped by FillProportion.
    /// </summary>
    public float ProportionOf(int points) => points / (float)m_SeasonsManager.GetSeasonPointsForTier(Tier + 1);

    public Tween AnimateFillBar(float proportion, float seconds) =>
        Tween.Value(FillProportion, proportion, seconds, part => FillProportion = part, owner: this);
}
