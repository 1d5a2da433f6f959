/*
 * Shows one card's description, stat rows and skill tiles, and is redrawn whole by each call of
 * PopulateCardStats. Stats come from the helper for the card's present level; skills come from the
 * cannon or champion config that the card's ReferenceId names. Both pass through Fill, which keeps
 * a growing list of views for each container. IsUnlockSequence is read only during that call, so
 * it must be set before it.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>What a card tells about itself, on paper: its description, its numbers and its skills.</summary>
public sealed class ArmoryCardDetailCardDetail : Component
{
    private const float Gap = 14;

    [Inject]
    private ArmoryManager m_ArmoryManager = null!;

    [Inject]
    private ArmoryCardStatDataCreationHelper m_StatData = null!;

    [Inject]
    private CannonConfigs m_CannonConfigs = null!;

    [Inject]
    private ChampionsConfigs m_ChampionsConfigs = null!;

    private readonly List<ArmoryCardDetailStatElementController> m_StatElements = [];
    private readonly List<AmoryCardDetailSkillElement> m_SkillElements = [];
    private Text m_Description = null!;
    private Column m_Stats = null!;
    private Row m_Skills = null!;

    /// <summary>A card that is presented as new doesn't speak of its next level.</summary>
    public bool IsUnlockSequence;

    protected override void Build(Builder b) =>
        b.Flex()
            .With<Column>(column => column.Gap = Gap)
            .Label(out m_Description, "note", "")
            .Column(out m_Stats, c => c.Flex(), Gap)
            .Row(out m_Skills, r => r.Strip(Align.Top, AmoryCardDetailSkillElement.Height), Gap);

    public void PopulateCardStats(CardData card)
    {
        m_Description.Value = Localization.GetTranslation(card.CardDescriptionKey);
        // With showsNext false, as for a card that isn't usable, a stat row gets null as its next
        // value and prints the present number alone.
        bool canBeUpgraded = m_ArmoryManager.IsCardUpgradeable(card),
            showsNext = !IsUnlockSequence && card.IsUsable;
        Fill(m_StatElements, m_Stats, m_StatData.Of(card, card.Level, canBeUpgraded), (row, stat) => row.Show(stat, showsNext));
        if (card.CardType == CardType.Cannon)
            Fill(m_SkillElements, m_Skills, m_CannonConfigs.GetConfig(card.ReferenceId).Skills, (tile, skill) => tile.Show(skill));
        else if (card.CardType == CardType.Champion)
            Fill(m_SkillElements, m_Skills, m_ChampionsConfigs.GetConfig(card.ReferenceId).Skills, (tile, skill) =>
                tile.Show(skill, card, showsNext, canBeUpgraded)
            );
        else
            m_Skills.Active = false;
    }

    /// <summary>Views are made as they are needed, and used again for the next card.</summary>
    private void Fill<TView, TItem>(List<TView> views, Thing parent, List<TItem> items, Action<TView, TItem> show)
        where TView : Component, new()
    {
        // An empty list hides the container, and the loop below still switches off the views left
        // from the last card.
        parent.Active = items.Count > 0;
        // Only the shortfall is created, and older views stay under the parent they were made in,
        // so a list must be paired with the same container on each call.
        while (views.Count < items.Count)
            views.Add(Create<TView>(parent));
        // Runs over the views, not the items: with five views and three items, the first three are
        // filled and the last two are switched off.
        for (int i = 0; i < views.Count; i++)
        {
            views[i].Active = i < items.Count;
            if (i < items.Count)
                show(views[i], items[i]);
        }
    }
}
