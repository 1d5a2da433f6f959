/*
 * Shows a chest on a screen of its own, in the look that the derived class passes. The properties
 * say what is in it: a list of rewards, a config to work them out from, or a list that was given
 * before. On opening, Give settles the rewards first, then Present runs the chest's sequence and
 * closes the screen. Closing calls the sender's callback, with which DailyRewardsProvider opens
 * the next chest of its queue.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class ChestOpeningSequenceProperties : ScreenPropertiesBase
{
    public ChestOpeningSequenceProperties(IReadOnlyList<RewardDefinition> rewards, EGameLocation location, Action? finishCallback = null)
        : this(location, finishCallback) => Rewards = rewards;

    public ChestOpeningSequenceProperties(ChestRewardsConfig dailyRewards, EGameLocation location, Action? finishCallback = null)
        : this(location, finishCallback) => DailyRewards = dailyRewards;

    private ChestOpeningSequenceProperties(EGameLocation location, Action? finishCallback)
        : base(BackgroundVisibility.Hide)
    {
        Location = location;
        FinishCallback = finishCallback;
    }

    /// <summary>
    /// Each public constructor fills either this or DailyRewards and leaves the other null, and
    /// Give chooses by that.
    /// </summary>
    public IReadOnlyList<RewardDefinition>? Rewards { get; }
    public ChestRewardsConfig? DailyRewards { get; }
    public EGameLocation Location { get; }
    public Action? FinishCallback { get; }
    /// <summary>
    /// When set, Give hands Rewards back as they are and does not read Location, which is why
    /// AlreadyGiven can pass a default one.
    /// </summary>
    public bool AreGiven { get; private init; }

    /// <summary>For a chest that only shows what its sender has given himself.</summary>
    public static ChestOpeningSequenceProperties AlreadyGiven(IReadOnlyList<RewardDefinition> rewards, Action? finishCallback) =>
        new(rewards, default, finishCallback) { AreGiven = true };
}

/// <summary>A chest of another feature. It gives its rewards in the call that opens it.</summary>
public abstract class ChestOpeningSequencePopupBase(Template<ChestOpeningSequencePopup> look) : UIScreen<ChestOpeningSequenceProperties>
{
    [Inject]
    private Chests m_Chests = null!;

    /// <summary>
    /// Kept after closing, so that the next opening can remove the old chest before it creates a
    /// new one.
    /// </summary>
    private ChestOpeningSequencePopup? m_Chest;

    protected override void Build(Builder b) => b.Fill().Group(out _).With<SimpleFadeTransition>(t => Transition = t);

    protected override void OnOpening()
    {
        m_Chest?.Destroy();
        m_Chest = Create(look, this);
        // Give is an argument here, so it has finished before the first step of the show runs.
        Run(Present(m_Chest, Give(Properties!)));
    }

    protected override void OnClosed() => Properties!.FinishCallback?.Invoke();

    /// <summary>
    /// The order of the cases matters: a chest with AreGiven set has Rewards too, and the second
    /// case would give them again.
    /// </summary>
    private IReadOnlyList<RewardDefinition> Give(ChestOpeningSequenceProperties chest) =>
        chest switch
        {
            { AreGiven: true } => chest.Rewards!,
            { Rewards: { } rewards } => m_Chests.Give(rewards, chest.Location),
            _ => m_Chests.Give(chest.DailyRewards!, chest.Location),
        };

    private IEnumerator<Wait> Present(ChestOpeningSequencePopup chest, IReadOnlyList<RewardDefinition> rewards)
    {
        yield return Wait.For(chest.ChestOpeningSequence(rewards));
        UI_Close();
    }
}

public sealed class BlueChestOpeningSequencePopup() : ChestOpeningSequencePopupBase(ChestOpeningSequencePopup.Blue);

public sealed class GoldChestOpeningSequencePopup() : ChestOpeningSequencePopupBase(ChestOpeningSequencePopup.Gold);
