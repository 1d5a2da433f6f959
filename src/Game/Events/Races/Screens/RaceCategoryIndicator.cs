using BackendHttp;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The category of the race and what it multiplies the pot by, for a player who had the choice.</summary>
public sealed class RaceCategoryIndicator : Chip
{
    [Inject]
    private PiggyRaceManager m_Manager = null!;

    public static string NameOf(PiggyRaceCategory category) =>
        Localization.GetTranslation(
            category switch
            {
                PiggyRaceCategory.PRO => "Race_Pro",
                PiggyRaceCategory.COMPETITIVE => "Race_Competitive",
                _ => "Race_Casual",
            }
        );

    protected override void OnCreate()
    {
        var category = m_Manager.SelectedCategory;
        string factor = category == PiggyRaceCategory.LOCAL ? "" : " x" + m_Manager.Settings.GetMultiplier(category).ToString(Localization.Culture);
        Face = "violetDark";
        Text = m_Manager.ShowCategorySelection ? Localization.Compose(() => NameOf(category) + factor) : "";
    }
}
