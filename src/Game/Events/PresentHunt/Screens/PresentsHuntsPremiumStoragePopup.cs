/*
 * Shows the rewards held in skipped premium boxes, offers the pass that releases them and plays
 * the claim. Opening adds the stored and the coming rewards up into two rows, then sets the
 * buttons by whether the player has the pass. A purchase comes back through OnPassGranted, which
 * sets the buttons again. Claiming asks the hunt for the rewards first, and only then animates the
 * stored elements one by one and closes.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>
/// Both values may be left out: an empty key hides the note, and without a slot only the skipped
/// boxes count as stored.
/// </summary>
public sealed class PresentsHuntsPremiumStoragePopupProperties(string noteKey = "", PresentHuntRewardSlot? currentSlot = null) : ScreenPropertiesBase
{
    /// <summary>Of a text above the presents.</summary>
    public string NoteKey => noteKey;

    /// <summary>The premium box whose button has opened the storage: it is claimed with the others.</summary>
    public PresentHuntRewardSlot? CurrentSlot => currentSlot;
}

/// <summary>The piggy bank: what the skipped premium boxes hold, what the coming ones will, and the pass that opens them all.</summary>
public sealed class PresentsHuntsPremiumStoragePopup : UIScreen<PresentsHuntsPremiumStoragePopupProperties>
{
    private const float AfterAllRewardsClaimAnimationDelay = 0.5f;
    /// <summary>
    /// Used both in the locked text and in the filter of FillRewards, so that the words and the row
    /// agree.
    /// </summary>
    private const int MaxPremiumStepDisplayed = 30;

    [Inject]
    private IPresentHuntEvent m_Hunt = null!;

    [Inject]
    private ProductsManager m_Products = null!;

    /// <summary>
    /// Belongs to the stored row alone; ClaimingSequence walks it.
    /// </summary>
    private readonly List<PresentHuntRewardElement> m_Elements = [];
    private EventPopup m_Popup = null!;
    private Text m_Note = null!,
        m_PassText = null!,
        m_LockedText = null!,
        m_PlayMoney = null!;
    private Row m_Stored = null!,
        m_Locked = null!;
    private Button m_Buy = null!,
        m_ClaimAll = null!;
    private bool m_IsClaiming;

    protected override void Build(Builder b) =>
        b.EventPopup(out m_Popup, this, "hunt", "", headHeight: 420, body: c =>
            c.Label(out m_Note, "note", "")
                .Plate("plate-gold", p => p.Row(out m_Stored, r => r.Strip(Align.Top, 150), gap: 24))
                .Plate("well", p => p.Label(out m_LockedText, "strong", "").Row(out m_Locked, r => r.Strip(Align.Top, 150), gap: 24))
                .Label(out m_PassText, "hunt-note", "")
                .Button(out m_Buy, "confirm", " ", "icons/season-pass", size: new(460, 130))
                .Label(out m_PlayMoney, "quiet", "StandIn_PlayMoney")
                .Button(out m_ClaimAll, "confirm", Localization.GetTranslation("Holiday_ClaimAll"), size: new(520, 130))
        );

    protected override void OnCreated()
    {
        m_Popup.Hero.Sprite = Content.Sprite("icons/piggy");
        m_Buy.OnClick(() => m_Hunt.GrantPremiumPass(OnPassGranted));
        m_ClaimAll.OnClick(ClaimAllRewards);
    }

    protected override void OnOpening()
    {
        // Nothing else clears the flag, and left set it would keep OnUpdate from closing the popup
        // when the event ends.
        m_IsClaiming = false;
        var table = m_Hunt.RewardsConfig!;
        m_PassText.Value = Localization.GetFormattedTranslation("Holiday_Piggybank_Desc", table.PremiumTimeReduction);
        m_LockedText.Value = Localization.GetFormattedTranslation("Holiday_Piggybank_locked_Desc", MaxPremiumStepDisplayed);
        m_Buy.ShowPrice(m_Products.GetLocalizedPrice(table.ProductConfig));
        if (Properties!.NoteKey.Length > 0)
            m_Note.Value = Localization.GetTranslation(Properties.NoteKey);
        FillRewards();
        ShowButtons();
    }

    /// <summary>
    /// The event may end while the popup is open. A claim under way is left to finish, since
    /// ClaimingSequence closes the popup itself.
    /// </summary>
    protected override void OnUpdate()
    {
        if (!m_Hunt.IsPlayerOnEvent && !m_IsClaiming && State == ScreenState.Opened)
            UI_Close();
    }

    /// <summary>All of a kind in one, in the order in which the kinds first come.</summary>
    private static List<RewardDefinition> Summarise(IEnumerable<PresentHuntRewardStep> steps) =>
        [
            .. steps
                .SelectMany(step => step.RewardDefinitions)
                .GroupBy(reward => reward.RewardTypeDef, (type, all) => new RewardDefinition(type, all.Sum(reward => reward.Amount))),
        ];

    private void FillRewards()
    {
        // The box that opened the popup goes last; without one the null is dropped by OfType.
        var stored = m_Hunt
            .IndexesOfSkippedRewardBoxes.Select(m_Hunt.GetRewardStep)
            .Append(Properties!.CurrentSlot?.RewardStep)
            .OfType<PresentHuntRewardStep>()
            .ToList();
        m_Popup.Title.Value = Localization.GetFormattedTranslation("Holiday_Piggybank_Title", m_Hunt.IndexesOfSkippedRewardBoxes.Count);
        // With stored steps 3, 6 and 9 this is 9, and the locked row sums steps 10 to 30. With
        // nothing stored it is 0, and the locked row starts from the first step.
        int lastSkippedStep = stored.LastOrDefault()?.Step ?? 0;
        var locked = Summarise(m_Hunt.GetPremiumRewardSteps().Where(step => step.Step > lastSkippedStep && step.Step <= MaxPremiumStepDisplayed));
        PresentHuntRewardElement.Fill(m_Stored, m_Elements, Summarise(stored));
        // The list is a throwaway, so locked rewards stay out of the claim animation.
        PresentHuntRewardElement.Fill(m_Locked, [], locked);
        // Hides the parent and not just the row, so that no heading stands over an empty row.
        m_Locked.Parent!.Active = locked.Count > 0;
    }

    private void ShowButtons()
    {
        // With the pass the close button goes too, which leaves claiming as the way on.
        m_Buy.Active = m_PassText.Active = m_PlayMoney.Active = m_Popup.CloseButton.Active = !m_Hunt.HasPremium;
        m_ClaimAll.Active = m_Hunt.HasPremium;
        // It speaks to who has no pass.
        m_Note.Active = Properties!.NoteKey.Length > 0 && !m_Hunt.HasPremium;
    }

    private void OnPassGranted()
    {
        Sound.Post("unlock", this);
        ShowButtons();
    }

    private void ClaimAllRewards()
    {
        // Hidden at once, so that a second tap can't claim again.
        m_ClaimAll.Active = false;
        m_IsClaiming = true;
        // Skipped before the claim, so that this box is stored like the others when the hunt hands
        // them out.
        Properties!.CurrentSlot?.Skip();
        m_Hunt.ClaimStoredPremiumRewards(null);
        Run(ClaimingSequence());
    }

    private IEnumerator<Wait> ClaimingSequence()
    {
        foreach (var element in m_Elements)
            yield return Wait.For(element.SetClaim(skipBoosters: false));
        yield return Wait.Seconds(AfterAllRewardsClaimAnimationDelay);
        // The popup may have left the opened state during the waits.
        if (State == ScreenState.Opened)
            UI_Close();
    }
}
