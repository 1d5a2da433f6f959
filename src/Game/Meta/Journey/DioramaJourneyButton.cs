using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>Leads from the home page to the other bases, also while an event hides the base's progress widget.</summary>
public sealed class DioramaJourneyButton : HomeScreenWidget
{
    [Inject]
    private DioramaNavigation m_Navigation = null!;

    [Inject]
    private MetaProgress m_Progress = null!;

    private SideButton m_Side = null!;

    public override bool IsVisible => !m_Progress.IsInCityMeta;

    protected override void Build(Builder b) => b.With(out m_Side, x => x.Icon = "icons/island");

    protected override void OnCreate() => m_Side.Clicked += m_Navigation.OnOpenDioramaViewerButtonPressed;

    protected override void ShowInternal() => m_Side.Caption = Localization.GetTranslation("Journey_Title");
}
