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
    private Text m_CardName = null!;
    private CardController m_Card = null!;
    private Button m_CloseButton = null!;

    protected override void Build(Builder b) =>
        b.Sheet(this, 760, 860, canClose: false)
            .Text(out m_CardName, "paper-title", size: new(680, 90), at: new(0, -60), pin: Align.Top)
            .Use(out m_Card, c => (c.LocalPosition, c.Scale) = (new(0, 20, 0), new(1.4f)))
            .Button(out m_CloseButton, "confirm", Localization.GetTranslation("Common_Ok"), at: new(0, 62), pin: Align.Bottom);

    protected override void OnCreated()
    {
        m_Card.Visual.ShowsName = false;
        m_CloseButton.OnClick(UI_Close);
    }

    protected override void OnOpening()
    {
        m_CardName.Value = Localization.GetTranslation(Properties!.CardData.CardNameKey);
        m_Card.InitDeck(Properties.CardData, showLevel: false, forceTier: null, forceIsUnlocked: false, clickCallback: null);
    }

    protected override void OnClosed() => Properties!.CloseCallback?.Invoke();
}
