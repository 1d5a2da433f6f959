/*
 * Draws the heading of a section: the name on the left, a counter pill on the right and a line
 * filling the space between. Init sets the kind and lays out the line, and Refresh only counts
 * again.
 */
using System.Globalization;
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>Stands above the cards of one kind: its name, and how many of them the player has.</summary>
public sealed class CardsHeader : Component
{
    [Inject]
    private ArmoryManager m_Armory = null!;

    private Text m_SectionName = null!,
        m_Counter = null!;
    private Node m_Line = null!;
    /// <summary>
    /// Refresh counts the cards of this kind, so Init sets it before calling Refresh.
    /// </summary>
    private CardType m_CardType = CardType.None;

    protected override void Build(Builder b) =>
        b.Size(1008, 60)
            .Child(out m_Line, c => c.Strip(Align.Center, 6).Panel("bare", p => (p.Face, p.Radius) = (new(1, 1, 1, 0.35f), 3)))
            .Text(
                out m_SectionName,
                "heading",
                t =>
                {
                    t.Align = Align.Left;
                    t.Size = 46;
                    t.Wrap = false;
                },
                size: new(500, 60),
                pin: Align.Left
            )
            .Child("Count", c => c.Size(94, 54).Pin(Align.Right).Panel("pill", p => p.Radius = 27).Text(out m_Counter, "badge", size: new(84, 44)));

    public void Init(CardType cardType)
    {
        m_CardType = cardType;
        m_SectionName.Value = cardType switch
        {
            CardType.Cannon => Localization.GetTranslation("ArmoryCannonsHead"),
            CardType.Mob => Localization.GetTranslation("ArmoryMobsHead"),
            CardType.Champion => Localization.GetTranslation("ArmoryChampionsHead"),
            CardType.Ultimate => Localization.GetTranslation("ArmoryUltimatesHead"),
            _ => "",
        };
        // The anchors span the full width, so SizeDelta below is what the line lacks of the
        // header's 1008.
        m_Line.Rect.AnchorMin = new(0, 0.5f);
        m_Line.Rect.AnchorMax = new(1, 0.5f);
        // Takes off the name, the pill of 94 and two gaps of 24. With a name 300 wide the line is
        // 1008 - 442 = 566 long and its centre moves by (300 - 94) / 2 = 103, so it runs from 324
        // to 890, with 24 free on either side. The name must be set first, as its width is
        // measured here.
        m_Line.Rect.SizeDelta = new(-m_SectionName.PreferredSize.X - 94 - 48, 6);
        m_Line.Rect.Anchored = new((m_SectionName.PreferredSize.X - 94) / 2, 0);
        Refresh();
    }

    public void Refresh()
    {
        int usable = 0,
            shown = 0;
        foreach (var card in m_Armory.GetCards(m_CardType))
        {
            // The two counts are independent. Of 12 cards with 2 hidden and 5 usable, the pill
            // reads 5/10.
            if (card.IsUsable)
                usable++;
            if (!card.IsHidden)
                shown++;
        }
        m_Counter.Value = string.Create(CultureInfo.InvariantCulture, $"{usable}/{shown}");
    }
}
