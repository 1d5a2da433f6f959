/*
 * Announces a card that has been discovered but not unlocked, in a popup with the card in its head
 * and a single confirm button. The fixed parts are arranged once in OnCreated, and the card's name
 * and picture are filled in on each opening from the properties.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

public sealed class CardDiscoverScreenProperties(CardData cardData, Action? closeCallback) : ScreenPropertiesBase(BackgroundVisibility.Hide)
{
    public CardData CardData => cardData;
    public Action? CloseCallback => closeCallback;
}

/// <summary>A card that the player knows of now, and whose blueprints he can gather.</summary>
public sealed class CardDiscoverScreen : UIScreen<CardDiscoverScreenProperties>
{
    private EventPopup m_Popup = null!;
    private CardController m_Card = null!;
    private Button m_CloseButton = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(
            out m_Popup,
            this,
            "blue",
            "",
            headHeight: 660,
            head: h => h.Piece(out m_Card, x => x.Scale = new(1.45f), at: new(0, -70)),
            body: c =>
                c.Label("paper-title", "Blueprint_Discovered")
                    .Label("note", "Blueprint_Gather")
                    .Button(out m_CloseButton, "confirm", Localization.GetTranslation("Common_Ok"), size: new(400, 124))
        );

    protected override void OnCreated()
    {
        m_Popup.StandAbovePlayButton();
        // The popup's own hero and close button are switched off, so the confirm button is the one
        // this screen offers.
        m_Card.Visual.ShowsName = m_Card.Visual.HasFoot = m_Popup.Hero.Active = m_Popup.CloseButton.Active = false;
        m_CloseButton.OnClick(UI_Close);
    }

    protected override void OnOpening()
    {
        m_Popup.Title.Value = Localization.GetTranslation(Properties!.CardData.CardNameKey);
        // Drawn without a level and as not unlocked, because the player only knows of the card so
        // far.
        m_Card.InitDeck(Properties.CardData, showLevel: false, forceTier: null, forceIsUnlocked: false, clickCallback: null);
        Sound.Post("packReady", this);
    }

    /// <summary>
    /// CardsPresenter waits for this callback before it shows the next card, so it belongs to
    /// closing itself and not to the button.
    /// </summary>
    protected override void OnClosed() => Properties!.CloseCallback?.Invoke();
}
