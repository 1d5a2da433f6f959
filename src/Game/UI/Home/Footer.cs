using Tumbrix.Armory;
using Tumbrix.Events;
using Tumbrix.Progression;

namespace Tumbrix.UI;

/// <summary>The lower part of the home page: the four cards that go into battle, and above the play button the widgets of events.</summary>
public sealed class Footer : Component
{
    /// <summary>The play button's lower edge; its neighbours stand on the same line.</summary>
    public const float PlayLine = 430;

    /// <summary>The lower edge of an event's widget.</summary>
    public const float WidgetLine = PlayLine + 238;

    public const float AboveWidget = WidgetLine + 136;

    /// <summary>How far from the play button's middle a widget stands at its side.</summary>
    public const float Beside = 830;

    /// <summary>Between play button and cards; only the small bar needs it.</summary>
    public const float StreakRoom = 34;

    /// <summary>How much lower everything but the cards stands above the small bar.</summary>
    public const float SmallDrop = NavBarController.Height - NavBarController.SmallHeight - StreakRoom;

    private const float SmallDecks = 0.86f,
        LeftOfPlay = -436;

    [Inject]
    private NewFooterConfiguration m_NewFooter = null!;

    [Inject]
    private IGodTierManager m_GodTierManager = null!;

    private DecksController m_Decks = null!;
    private Button m_GodTierButton = null!;
    private Column m_WidgetTransform = null!,
        m_Journey = null!;

    public Thing JourneyPlace => m_Journey;

    /// <summary>Where features put widgets of their own.</summary>
    public Thing WidgetTransform => m_WidgetTransform;

    /// <summary>One that is there but keeps out of sight doesn't count.</summary>
    public bool ShowsWidget
    {
        get
        {
            for (int i = 0; i < m_WidgetTransform.Children.Count; i++)
                if (m_WidgetTransform.Children[i] is var child && child.Get<PowerUpsCollector>() is null && child.Below<Graphic>() is not null)
                    return true;
            return false;
        }
    }

    protected override void Build(Builder b) =>
        b.Fill()
            // Power-ups fly in above the widgets, or right above the play button when there is none.
            .Column(
                out m_WidgetTransform,
                c => c.Use<PowerUpsCollector>(),
                gap: 44,
                align: Align.Bottom,
                size: new(620, 300),
                at: new(0, WidgetLine),
                pin: Align.Bottom
            )
            .Column(out m_Journey, _ => { }, size: new(SideButton.Width, SideButton.Height), at: new(LeftOfPlay, PlayLine + 14), pin: Align.Bottom)
            .Piece(out m_Decks, at: new(0, 250), pin: Align.Bottom)
            .Button(out m_GodTierButton, "square", icon: "icons/league-god", at: new(LeftOfPlay, PlayLine + 210), pin: Align.Bottom, values: x =>
                x.Active = false
            );

    protected override void OnCreate()
    {
        if (!m_NewFooter.Enabled)
            return;
        m_Decks.Scale = new(SmallDecks);
        m_Decks.Rect.Anchored -= new Vector2(0, StreakRoom);
    }

    /// <summary>Above the play button, or at its right.</summary>
    public void PlaceWidgets(bool isBeside) => m_WidgetTransform.Rect.Anchored = isBeside ? new(Beside, PlayLine) : new(0, WidgetLine);

    public void SetGodTierPressed(Action onPressed) => m_GodTierButton.OnClick(onPressed);

    /// <summary>The way up to the top league; without the small bar it is a button above the base.</summary>
    public void UpdateGodTierButtonVisibility(bool shouldShow) =>
        m_GodTierButton.Active = shouldShow && m_GodTierManager.IsUserParticipating && m_NewFooter.Enabled;

    public void SetCardPressed(Action<CardType> onPressed) => m_Decks.CardPressed = onPressed;
}
