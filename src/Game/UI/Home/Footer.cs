using Tumbrix.Armory;
using Tumbrix.Events;

namespace Tumbrix.UI;

/// <summary>The lower part of the home page: the four cards that go into battle, and above the play button the widgets of events.</summary>
public sealed class Footer : Component
{
    private const float SmallDecks = 0.86f;

    [Inject]
    private NewFooterConfiguration m_NewFooter = null!;

    [Inject]
    private IGodTierManager m_GodTierManager = null!;

    private DecksController m_Decks = null!;
    private Button m_GodTierButton = null!;
    private Column m_WidgetTransform = null!;

    /// <summary>Where features put widgets of their own.</summary>
    public Thing WidgetTransform => m_WidgetTransform;

    protected override void Build(Builder b) =>
        b.Fill()
            .Column(out m_WidgetTransform, _ => { }, gap: 16, align: Align.Bottom, size: new(620, 300), at: new(0, 650), pin: Align.Bottom)
            .Use(out m_Decks, x =>
            {
                x.Rect.Pin(Align.Bottom);
                x.Rect.Anchored = new(0, 250);
            })
            .Button(out m_GodTierButton, "square", icon: "icons/league-god", at: new(60, 470), pin: Align.BottomLeft, values: x => x.Active = false);

    protected override void OnCreate()
    {
        if (m_NewFooter.Enabled)
            m_Decks.Scale = new(SmallDecks);
    }

    public void SetGodTierPressed(Action onPressed) => m_GodTierButton.OnClick(onPressed);

    /// <summary>The way up to the top league; without the small bar it is a button above the base.</summary>
    public void UpdateGodTierButtonVisibility(bool shouldShow) =>
        m_GodTierButton.Active = shouldShow && m_GodTierManager.IsUserParticipating && m_NewFooter.Enabled;

    public void SetCardPressed(Action<Progression.CardType> onPressed) => m_Decks.CardPressed = onPressed;
}
