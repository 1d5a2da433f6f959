/*
 * Opens the premium storage popup and carries a badge with the number of skipped boxes. The badge
 * is read from the event when the component is enabled and again when a flying reward lands, and
 * keeps its last number in between.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Opens the storage, and counts the boxes in it.</summary>
public sealed class PiggyBankButton : Component
{
    [Inject]
    private IPresentHuntEvent m_Hunt = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private Button m_Button = null!;
    private NotificationBadge m_Count = null!;

    protected override void Build(Builder b) =>
        b.Size(136, 132)
            .Button(out m_Button, "tile", values: x => x.Contents = c => c.Image("icons/piggy", size: new(104, 104), at: new(0, 4)))
            .Badge(out m_Count);

    protected override void OnCreate() => m_Button.OnClick(OpenPiggyBankPopup);

    protected override void OnEnable() => m_Count.Show(m_Hunt.IndexesOfSkippedRewardBoxes.Count);

    public void OpenPiggyBankPopup() => m_Frame.Open<PresentsHuntsPremiumStoragePopup>(new PresentsHuntsPremiumStoragePopupProperties());

    /// <summary>
    /// The slot of a skipped box passes this as the landing callback of its rewards, so it runs
    /// once per reward although the badge counts boxes.
    /// </summary>
    public void PlayReceiveItemAnimation()
    {
        m_Count.Show(m_Hunt.IndexesOfSkippedRewardBoxes.Count);
        m_Button.PunchScale(new(0.18f), 0.2f, 1);
        Sound.Post("coin", this);
    }
}
