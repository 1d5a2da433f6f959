/*
 * Presents a newly unlocked kind of pack and opens one at the player's press. OnOpening dresses
 * the popup for the pack in its properties, Claim shrinks it away, and OpenPack then hands the
 * reward to the emitter. The screen closes when the emitter reports that its particles have ended,
 * so whoever waits for the closing also waits for the pack.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

public sealed class BoosterPackPresentationPopupProperties(BoosterPackConfig boosterPackConfig, RewardDefinition reward) : ScreenPropertiesBase
{
    public BoosterPackConfig BoosterPackConfig => boosterPackConfig;
    public RewardDefinition Reward => reward;
}

/// <summary>A better kind of pack can be won from now on. The first one was a gift, and is opened here.</summary>
public sealed class BoosterPackPresentationPopup : UIScreen<BoosterPackPresentationPopupProperties>
{
    private const string TitleKey = "TieredCard_PacksPopup_Title";

    [Inject]
    private RewardsEmitter m_Emitter = null!;

    private EventPopup m_Popup = null!;
    private Button m_Claim = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(
            out m_Popup,
            this,
            "pack",
            "",
            c => c.Label("note", "TieredCard_PacksPopup_Text").ActionButton(out m_Claim, "Pack_Open"),
            headHeight: 720
        );

    protected override void OnCreated()
    {
        // The way on is the claim button, so that the gift is not passed over.
        m_Popup.CloseButton.Active = false;
        m_Claim.OnClick(Claim);
    }

    protected override void OnOpening()
    {
        var kind = Properties!.BoosterPackConfig;
        // Claim and OpenPack leave the popup scaled to zero, inactive and with its button
        // disabled; all three are restored for the next opening.
        m_Popup.Active = true;
        m_Popup.Scale = Vector3.One;
        m_Popup.SetLook(FeatureLook.Named(kind.Look));
        m_Popup.Hero.Sprite = kind.BoosterImage;
        m_Popup.Hero.Active = m_Claim.Enabled = true;
        m_Popup.Title.Value = Localization.GetFormattedTranslation(TitleKey, Localization.GetTranslation(kind.NameKey));
    }

    private void Claim()
    {
        // A second press during the shrinking would emit the reward twice.
        m_Claim.Enabled = false;
        // It is gone before the pack opens, so that it doesn't come back after it.
        m_Popup.ScaleTo(0, 0.15f).Ease(Ease.InBack).Then(OpenPack);
    }

    private void OpenPack()
    {
        m_Popup.Active = false;
        m_Emitter.EmitParticles(Properties!.Reward, default, onAllParticlesEnd: UI_Close);
    }
}
