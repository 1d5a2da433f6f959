/*
 * Lets the player pick a race category from a row of cards, one for each value of the enum. Build
 * makes the cards and collects them in m_Cards, and OnCreate then needs that list to write the
 * notes, wire the plates and select the first category. A press goes through Choose, which turns
 * locked categories away, to Select, which stores the choice in SelectedCategory for the launch
 * screen to pass on when the player joins.
 */
using BackendHttp;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Three cards: the stronger the rivals, the larger the pot.</summary>
public sealed class PiggyRaceCategorySelector : Component
{
    [Inject]
    private PiggyRaceManager m_Manager = null!;

    [Inject]
    private ChampionsLeagueManager m_League = null!;
    private readonly List<Card> m_Cards = [];

    public PiggyRaceCategory SelectedCategory { get; private set; }

    protected override void Build(Builder b) =>
        b.Strip(Align.Top, 280)
            .Row(
                r =>
                {
                    foreach (var category in Enum.GetValues<PiggyRaceCategory>())
                        r.Child(category.ToString(), c => BuildCard(c, category));
                },
                gap: 30
            );

    protected override void OnCreate()
    {
        foreach (var card in m_Cards)
        {
            card.Plate.EnableWith(() => Choose(card));
            // A locked card names the league that opens it instead of the multiplier of its
            // reward.
            card.Note.Value = m_Manager.IsLocked(card.Category)
                ? Localization.GetTranslation(m_League.GetLeagueRankConfig(m_Manager.Settings.MinLeagueIdForPro).NameKey)
                : Localization.GetFormattedTranslation("Piggy_Launch_RewardMult", m_Manager.Settings.GetMultiplier(card.Category));
            if (m_Manager.IsLocked(card.Category))
                card.Icon.Sprite = Content.Sprite("icons/lock");
        }
        // The manager's stored category may be locked, and then LOCAL is selected. This goes
        // straight to Select, so no icon bounces before the player has pressed anything.
        Select(m_Manager.IsLocked(m_Manager.SelectedCategory) ? PiggyRaceCategory.LOCAL : m_Manager.SelectedCategory);
    }

    /// <summary>
    /// Icons count from one, so the category with value 0 shows icons/coins-1. The press handler
    /// given here does nothing, and OnCreate passes the one that calls Choose.
    /// </summary>
    private void BuildCard(Builder b, PiggyRaceCategory category)
    {
        b.Size(276, 264)
            .PressablePlate(out var plate, _ => { })
            .ReadyRing(out var ring, 36)
            .Image(out var icon, $"icons/coins-{(int)category + 1}", size: new(140), at: new(0, 52))
            .Text("paper-heading", RaceCategoryIndicator.NameOf(category), size: new(250, 50), at: new(0, -40))
            .Text(out var note, "strong", size: new(256, 44), at: new(0, -88));
        m_Cards.Add(new(category, plate, ring, icon, note));
    }

    private void Choose(Card card)
    {
        if (m_Manager.IsLocked(card.Category))
        {
            card.Plate.Deny();
            return;
        }
        Select(card.Category);
        card.Icon.Bounce();
    }

    private void Select(PiggyRaceCategory category)
    {
        SelectedCategory = category;
        foreach (var card in m_Cards)
        {
            // Set before the style, which reads it. Gold is tested first, so a selected card shows
            // gold whatever its lock says.
            card.Ring.Active = card.Category == category;
            card.Plate.Panel!.Style =
                card.Ring.Active ? "plate-gold"
                : m_Manager.IsLocked(card.Category) ? "plate-off"
                : "plate";
        }
    }

    private sealed record Card(PiggyRaceCategory Category, Button Plate, Node Ring, Image Icon, Text Note);
}
