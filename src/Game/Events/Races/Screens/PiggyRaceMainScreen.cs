/*
 * Shows the running brick race as a list of tiers with a pin for each racer, below a bowl that
 * fills with the pot. The base class drives the replay and calls back into this one: BuildTiers
 * for the ladder, PlaceOf and Pose for the pins, and OnTierCompleted when a racer finishes a tier.
 * A runner's height carries both places at once: its whole part is the tier and its fraction the
 * way along that tier's road. OnUpdate keeps the bowl and the mark on the player's tier in step
 * with the replay.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The brick race: a ladder of roads below the prize bowl.</summary>
public sealed class PiggyRaceMainScreen : RaceScreenBase<PiggyRaceTierProgressElement, PiggyRaceParticipantView>
{
    /// <summary>Over this part of a road's ends a pin dives out of one tier and pops up in the next.</summary>
    private const float Dive = 0.05f;

    private FeaturePage m_Page = null!;
    private PiggyRaceBowl m_Bowl = null!;
    private Button m_Results = null!;
    private int m_TopTier,
        m_PlayerTier;

    protected override RaceTheme Theme => RaceTheme.Bricks;
    protected override TimerChip Timer => m_Page.Timer;
    protected override float DelayPerRank => 0.1f;
    protected override float HeightOfAdded => PiggyRaceTierProgressElement.HeightOfAdded;

    protected override void Build(Builder b) =>
        b.FeaturePage(out m_Page, this, Theme.Look, Theme.TitleKey, BuildBody, headHeight: 726, head: BuildHead);

    protected override void OnCreated()
    {
        m_Page.Hero.Active = false;
        m_Page.OnInfo(OpenInfoScreen);
        m_Results.OnClick(OpenRaceResults);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Called in each frame with the pot as shown at the moment. Fill only ever adds coins to
        // the heap, so an unchanged pot costs no new animation.
        m_Bowl.Fill(m_Pot.Shown.Coins, m_Manager.ExpectedPrize);
        // Only the whole part counts: going from 2.2 to 2.9 changes nothing, and reaching 3 moves
        // the mark from tier 2 to tier 3.
        if (m_PlayerTier == (int)m_Replay.Player.Height)
            return;
        m_Tiers.GetSlotFromIndex(m_PlayerTier).HoldsPlayer = false;
        m_PlayerTier = (int)m_Replay.Player.Height;
        m_Tiers.GetSlotFromIndex(m_PlayerTier).HoldsPlayer = true;
    }

    protected override void BuildTiers()
    {
        // A short race is padded with further tiers: a top tier of 2 would need three slots and
        // still gets five. With a top tier of 6 there are seven.
        const int TiersThatFillTheWindow = 5;
        m_TopTier = m_Replay.TopTier;
        m_PlayerTier = (int)m_Replay.Player.Height;
        m_Tiers.Init(Math.Max(m_TopTier + 1, TiersThatFillTheWindow), (element, tier) =>
        {
            element.Init(tier, m_TopTier);
            element.HoldsPlayer = tier == m_PlayerTier;
        });
    }

    protected override ITemplate<PiggyRaceParticipantView> ViewFor(bool isPlayer) => PiggyRaceParticipantView.For(isPlayer);

    protected override float FocusOf(float height) => m_Tiers.MiddleOf(height - 0.5f);

    /// <summary>At rest a pin stands in the middle of one of a road's slots, so that close rivals hide each other whole or not at all.</summary>
    protected override Vector2 PlaceOf(RaceReplay.Runner runner)
    {
        int tier = (int)runner.Height;
        // The shift moves a pin from its true height to the middle of its slot. It is blended from
        // the start's shift to the goal's, so the pin runs smoothly and is centred at both ends.
        float shift = Num.Lerp(ToSlot(runner.From), ToSlot(runner.To), runner.Done);
        return PiggyRaceTierProgressElement.PlaceOf(runner.Height - tier + shift) + new Vector2(0, m_Tiers.MiddleOf(tier));

        // With four slots, a height of 2.3 lies in slot 1, whose middle is 1.5 / 4 = 0.375, so the
        // shift is 0.075.
        static float ToSlot(float height) =>
            (MathF.Floor(height % 1 * PiggyRaceConfiguration.SlotsPerTier) + 0.5f) / PiggyRaceConfiguration.SlotsPerTier - height % 1;
    }

    protected override void Pose(PiggyRaceParticipantView view, RaceReplay.Runner runner)
    {
        int tier = (int)runner.Height;
        float part = runner.Height - tier,
            size = 1;
        // In a tier above the one it started from, a pin has just come up through the lower end.
        // At a part of 0.025 the size is 0.5, which gives a scale of 0.75.
        if (runner.IsRunning && tier > (int)runner.From)
            size = MathF.Min(size, part / Dive);
        // The same at the upper end, while a higher tier is still ahead. At the very end the size
        // is 0 and the scale 0.5, so a pin never vanishes.
        if (runner.IsRunning && tier < (int)runner.To)
            size = MathF.Min(size, (1 - part) / Dive);
        view.Scale = new(Num.Lerp(0.5f, 1, size));
        // The tilt is 0 at the start and the end of a run and peaks at 12 degrees halfway, so a
        // pin comes to rest upright without a jump.
        view.LocalEuler = new(0, 0, runner.IsRunning ? 12 * MathF.Sin(MathF.PI * runner.Done) : 0);
    }

    protected override void OnTierCompleted(RaceReplay.Runner runner, int tier)
    {
        base.OnTierCompleted(runner, tier);
        m_Bowl.SpawnCoins(runner.IsPlayer);
    }

    protected override Vector2 PlaceOfAdded(int tier) => PiggyRaceTierProgressElement.PlaceOfAdded + new Vector2(0, m_Tiers.MiddleOf(tier));

    protected override void AnimateTierCompletion(int tier) => m_Tiers.GetSlotFromIndex(tier).AnimateTierCompletion();

    /// <summary>
    /// The results button has the same place and pin as the pot, so a press on the pot opens the
    /// results.
    /// </summary>
    private void BuildHead(Builder b) =>
        b.Piece(out m_Bowl, at: new(0, 20), pin: Align.Bottom)
            .FinishBand()
            .Piece(out m_Pot, at: new(0, -78), pin: Align.Bottom)
            .Button(out m_Results, "bare", size: new(570, 520), at: new(0, -78), pin: Align.Bottom)
            .Piece(out PiggyRaceOfflineIndicator offline, at: new(40, -220), pin: Align.TopLeft)
            .Piece(out RaceCategoryIndicator category, at: new(-36, -204), pin: Align.TopRight);

    private void BuildBody(Builder b) =>
        b.Child("BelowBand", c => c.Size(0, 40))
            .List(out m_Tiers, x =>
            {
                x.FromEnd = true;
                x.SlotsSpacing = 30;
            });
}
