using Tumbrix.Armory;

namespace Tumbrix.UI;

/// <summary>The lower part of the home page: the four cards that go into battle, and above the play button the widgets of events.</summary>
public sealed class Footer : Component
{
    private DecksController m_Decks = null!;
    private Column m_WidgetTransform = null!;

    /// <summary>Where features put widgets of their own.</summary>
    public Thing WidgetTransform => m_WidgetTransform;

    protected override void Build(Builder b) => b.Fill()
        .Column(out m_WidgetTransform, _ => { }, gap: 16, align: Align.Bottom, size: new(620, 300), at: new(0, 650), pin: Align.Bottom)
        .Use(out m_Decks, x => { x.Rect.Pin(Align.Bottom); x.Rect.Anchored = new(0, 250); });

    public void SetCardPressed(Action<Progression.CardType> onPressed) => m_Decks.CardPressed = onPressed;
}
