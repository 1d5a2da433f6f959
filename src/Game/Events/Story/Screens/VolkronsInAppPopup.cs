/*
 * Sells the product that doubles a story's resource, or shows a countdown while such a boost runs.
 * OnOpening reads the text, price and boost state afresh from the story, and ShowBoost switches
 * between the two looks. A purchase that goes through closes the popup, and OnClosed then runs the
 * caller's callback.
 */
using Tumbrix.Core;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class VolkronsInAppPopupProperties(StoryModeEvent storyEvent, Action? closeCallback) : ScreenPropertiesBase
{
    public StoryModeEvent StoryEvent => storyEvent;
    public Action? CloseCallback => closeCallback;
}

/// <summary>Offers to double the story's resource for some days, or tells how long that still lasts.</summary>
public sealed class VolkronsInAppPopup : UIScreen<VolkronsInAppPopupProperties>
{
    [Inject]
    private ProductsManager m_Products = null!;

    private EventPopup m_Popup = null!;
    private Text m_Description = null!,
        m_PlayMoney = null!;
    private Button m_Buy = null!;

    private StoryModeEvent Story => Properties!.StoryEvent;

    protected override void Build(Builder b) =>
        b.EventPopup(
            out m_Popup,
            this,
            "story",
            "StoryMode_Boost_Title",
            head: h =>
                h.Image("icons/lantern", size: new(300, 300), at: new(-190, -50))
                    .Image("icons/lantern", size: new(300, 300), at: new(-10, -70))
                    .Text("ribbon", "x2", size: new(260, 170), at: new(230, -70)),
            body: c =>
                c.Label(out m_Description, "story-note", "")
                    .Button(out m_Buy, "confirm", " ", size: new(440, 130))
                    .Label(out m_PlayMoney, "quiet", "StandIn_PlayMoney")
        );

    protected override void OnCreated()
    {
        m_Popup.Hero.Active = false;
        m_Buy.OnClick(Buy);
    }

    protected override void OnOpening()
    {
        m_Description.Value = Localization.GetFormattedTranslation("StoryMode_Boost_Text", Story.Settings.BoosterDurationInDays);
        // The button was built with a blank text; its price is known only through the story's
        // product.
        m_Buy.ShowPrice(m_Products.GetLocalizedPrice(Story.Settings.DoubleResourcesProduct));
        ShowBoost(Story.HasDoubleResources);
    }

    protected override void OnClosed() => Properties!.CloseCallback?.Invoke();

    /// <summary>
    /// The button and the label below it are visible only while no boost runs. The timer gets the
    /// method for the remaining time, not a fixed value, and calls back here at its end, so the
    /// offer returns while the popup is still open.
    /// </summary>
    private void ShowBoost(bool isRunning)
    {
        m_Buy.Active = m_PlayMoney.Active = !isRunning;
        if (isRunning)
            m_Popup.Timer.CountDown(Story.DoubleResourcesRemainingTime, finished: () => ShowBoost(false));
        else
            m_Popup.Timer.Say("");
    }

    private void Buy()
    {
        // On false the popup stays open and the offer stands. The boost itself is not set here.
        if (!m_Products.Buy(Story.Settings.DoubleResourcesProduct))
            return;
        UI_Close();
    }
}
