/*
 * Draws the card of one account, of which MergeAccountsPopup places two side by side. Build
 * creates the texts and the button, Show fills in the numbers, and the owner attaches its own
 * click handler to KeepButton.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Backend;

/// <summary>How far one account has come, and the button that keeps it.</summary>
public sealed class AccountSummary : Component
{
    /// <summary>
    /// Shared with MergeAccountsPopup, which sizes its row and its error plate by them.
    /// </summary>
    public const float Width = 420,
        Height = 680;

    /// <summary>
    /// Build reads both, so they must be set before it runs, as the popup's templates do.
    /// </summary>
    public string TitleKey = "",
        Picture = "";

    private Text m_Level = null!;
    private IconAmount m_Coins = null!,
        m_Stars = null!;
    private Button m_Keep = null!;

    public Button KeepButton => m_Keep;

    protected override void Build(Builder b) =>
        b.Size(Width, Height)
            .Panel("plate")
            .Label("paper-heading", TitleKey, size: new(380, 60), at: new(0, -24), pin: Align.Top)
            .Image(Picture, size: new(170), at: new(0, -92), pin: Align.Top)
            .Label(out m_Level, "paper-title", "", size: new(380, 76), at: new(0, -272), pin: Align.Top)
            .Column(
                c => c.IconAmount(out m_Stars, "icons/star").IconAmount(out m_Coins, "icons/coin"),
                gap: 12,
                size: new(380, 150),
                at: new(0, -356),
                pin: Align.Top
            )
            .Button(out m_Keep, "confirm", Localization.GetTranslation("Account_Keep"), size: new(350, 120), at: new(0, 34), pin: Align.Bottom);

    /// <summary>
    /// Writes the numbers as they are at this moment; call it again to show later progress.
    /// </summary>
    public void Show(PlayerData player)
    {
        m_Level.Value = Localization.GetFormattedTranslation("MultipleProdilesPopup_Level", player.Level);
        m_Coins.Value = player.Coins;
        m_Stars.Value = player.Stars;
    }
}
