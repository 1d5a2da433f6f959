/*
 * Tells the player what packs can hold, one row for each configured kind. The popup makes its rows
 * once, in OnCreated, and each KindRow reads its numbers from the BoosterPackConfig that opening a
 * pack also draws from. BoosterCategoryHeader is the small button that opens the popup, and
 * BoosterPackSectionHeader sets that button into a shop heading.
 */
using Tumbrix.Core;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>What each kind of pack holds, from the very numbers by which packs are rolled.</summary>
public sealed class BoosterProbabilitiesPopup : UIScreen
{
    [Inject]
    private BoosterPackConfigsContainer m_Kinds = null!;

    private Column m_Rows = null!;
    private Button m_Ok = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(out _, this, "pack", "Pack_Odds", headHeight: EventPopup.LowBanner, body: c =>
            c.Column(out m_Rows, rows => rows.Flex(), gap: 18)
                .Label("note", "Pack_OddsText")
                .Button(out m_Ok, "confirm", Localization.GetTranslation("Common_Ok"), size: new(400, 124))
        );

    protected override void OnCreated()
    {
        m_Ok.OnClick(UI_Close);
        // Rows follow the order of the configs and depend on nothing about the player, so they
        // needn't be filled again.
        foreach (var kind in m_Kinds.Configs)
            Create<KindRow>(m_Rows).Show(kind);
    }

    private sealed class KindRow : Component
    {
        private Image m_Icon = null!;
        private Text m_Name = null!,
            m_Contents = null!;

        protected override void Build(Builder b) =>
            b.Strip(Align.Top, 190)
                .Panel("well")
                .Image(out m_Icon, size: new(160, 160), at: new(16, 0), pin: Align.Left)
                .Label(out m_Name, "paper-heading", "", Align.Left, new(680, 52), new(190, 50), Align.Left)
                .Label(out m_Contents, "note", "", Align.Left, new(690, 100), new(190, -28), Align.Left);

        /// <summary>
        /// Amounts are taken at the tier from which the kind drops: with intervals starting at
        /// tiers 1, 3 and 5, a kind that drops from tier 3 shows the second. A range of 2 to 4
        /// reads "2–4", one of 3 to 3 just "3", and a chance of 0.25 becomes 25.
        /// </summary>
        public void Show(BoosterPackConfig kind)
        {
            m_Icon.Sprite = kind.SmallIcon;
            m_Name.Value = Localization.GetTranslation(kind.NameKey);
            m_Contents.Value = Localization.GetFormattedTranslation(
                "Pack_OddsLine",
                kind.AmountOfCardTypesRange,
                kind.AmountOfCardsRange(kind.MinCardTierToDrop),
                Num.Round(kind.BlueprintsChance * 100),
                kind.AmountOfBlueprintsRange(kind.MinCardTierToDrop)
            );
        }
    }
}

/// <summary>The "i" beside a heading over packs.</summary>
public sealed class BoosterCategoryHeader : Component
{
    [Inject]
    private UIFrame m_UIFrame = null!;

    private Button m_PackInfo = null!;

    protected override void Build(Builder b) => b.Size(72, 72).Button(out m_PackInfo, "square", "i", size: new(72, 72));

    /// <summary>
    /// Opens the popup without properties, as the list is the same wherever the button stands.
    /// </summary>
    protected override void OnCreate() => m_PackInfo.OnClick(() => m_UIFrame.Open<BoosterProbabilitiesPopup>());
}

/// <summary>The shop's heading over packs.</summary>
public sealed class BoosterPackSectionHeader : ShopSectionHeaderView
{
    /// <summary>
    /// Adds the same button that the armory's video banner carries, so both places lead to one
    /// popup.
    /// </summary>
    protected override void BuildEnd(Builder b) => b.Piece(out BoosterCategoryHeader _, name: "Odds");
}
