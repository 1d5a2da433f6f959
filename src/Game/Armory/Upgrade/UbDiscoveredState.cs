/*
 * Shows how many blueprints of a discovered card are owned and required, as a bare bar or, when
 * wide, in a panel with a caption and an info button. CardUpgradeButton passes the counts to
 * SetBlueprints, which hands them to the bar.
 */
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>On a card that is still a plan: its blueprints.</summary>
public sealed class UbDiscoveredState : Component
{
    public bool IsWide;

    [Inject]
    private UIFrame m_UIFrame = null!;

    private AmountOfCardsProgressController m_Progress = null!;
    /// <summary>
    /// Null in the small form, which builds no such button; OnCreate then attaches nothing.
    /// </summary>
    private Button? m_BlueprintsInfo;

    protected override void Build(Builder b)
    {
        b.Fill();
        if (IsWide)
            b.Panel("well")
                .Label("note", "Blueprint_Gather", size: new(820, 90), at: new(0, 46))
                .Child("Bar", c => c.Size(660, 52).At(-30, -48).Use(out m_Progress, x => x.Icon = "icons/blueprint"))
                .Button(out m_BlueprintsInfo, "square", "i", size: new(84, 84), at: new(372, -48));
        else
            b.Use(out m_Progress);
    }

    protected override void OnCreate() => m_BlueprintsInfo?.OnClick(() => m_UIFrame.Open<BlueprintsSystemInfoScreen>());

    public void SetBlueprints(int owned, int required) => m_Progress.SetProgress(owned, required);
}
