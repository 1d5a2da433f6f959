/*
 * Lists the received attacks under headings by age, newest first. OnOpening builds the column anew
 * from the properties: it removes the old rows, sorts and groups the attacks, and creates a
 * heading for each group and a TruePvpReceivedAttackCell for each attack. On the way it adds up
 * the height that the list needs. The set of new attacks only decides which rows are marked as
 * new.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Social;

public sealed class TruePvpReceivedAttacksPopupProperties(ReceivedAttackData[] allReceivedAttacks, IReadOnlySet<string> newReceivedAttacks)
    : ScreenPropertiesBase
{
    public ReceivedAttackData[] AllReceivedAttacks => allReceivedAttacks;
    public IReadOnlySet<string> NewReceivedAttacks => newReceivedAttacks;
}

/// <summary>The attacks on the player, newest first, each with its answer.</summary>
public sealed class TruePvpReceivedAttacksPopup : UIScreen<TruePvpReceivedAttacksPopupProperties>
{
    private const float MostHeight = 900,
        HeadingHeight = 44;

    [Inject]
    private IDateTimeProvider m_Clock = null!;

    private Scroll m_List = null!;
    private Node m_Cells = null!;

    /// <summary>By the player's own calendar. One from a clock that is ahead of his counts as today's.</summary>
    public static string GroupKeyOf(DateTime attackUtc, DateTime today, TimeZoneInfo zone) =>
        (today - TimeZoneInfo.ConvertTimeFromUtc(attackUtc, zone).Date).Days switch
        {
            <= 0 => "Pvp_Today",
            <= 7 => "Pvp_LastWeek",
            _ => "Pvp_Previous",
        };

    protected override void Build(Builder b) =>
        b.EventPopup(out _, this, "attacks", "Pvp_Title", headHeight: 460, body: c =>
            c.ScrollColumn(out m_List, s => m_Cells = s.Node, height: MostHeight).Label("note", "Pvp_ListHint")
        );

    protected override void OnOpening()
    {
        // The children are copied to an array first, because destroying one may change the
        // collection that the loop walks through.
        foreach (var old in m_Cells.Children.ToArray())
            old.Destroy();
        var attacks = Properties!.AllReceivedAttacks.OrderByDescending(x => x.AttackDate);
        float height = FeatureFrame.Gap + 16;
        // GroupBy keeps the order in which keys first appear, so the sorting above also puts the
        // headings in order. An attack 7 calendar days ago is still in the last week, one 8 days
        // ago is not.
        foreach (var group in attacks.GroupBy(x => GroupKeyOf(x.AttackDate, m_Clock.Today, TimeZoneInfo.Local)))
        {
            Create<ReceivedAttackHeaderInfo>(m_Cells).Show(group.Key);
            // Each heading and each row brings one gap: a group of two adds 44 + 2 * 184 = 412 and
            // three gaps.
            height += HeadingHeight + FeatureFrame.Gap + group.Count() * (TruePvpReceivedAttackCell.Height + FeatureFrame.Gap);
            foreach (var attack in group)
                Create<TruePvpReceivedAttackCell>(m_Cells).Init(attack, Properties.NewReceivedAttacks.Contains(attack.AttackId));
        }
        // A short list leaves no empty well.
        m_List.Parent!.Rect.Height = MathF.Min(MostHeight, height);
        m_List.Fraction = new(0, 1);
    }

    private sealed class ReceivedAttackHeaderInfo : Component
    {
        private Text m_Label = null!;

        protected override void Build(Builder b) => b.Strip(Align.Top, HeadingHeight).Label(out m_Label, "paper-heading", "", Align.Left);

        public void Show(string key) => m_Label.Value = Localization.GetTranslation(key);
    }
}
