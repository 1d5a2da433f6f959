/*
 * Gives the sheets of all buildings their common frame: header, contents of the subclass, and the
 * upgrade foot. OnOpening listens to the building, and Refresh then passes each change to the
 * header, the foot and RefreshContents. Every way out goes through Leave, and OnClosing hands the
 * claimed job, or null, to the caller. An upgrade opens its own popup on top, which closes this
 * sheet when it is done.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <param name="showUpgrade">The upgrade's popup opens at once.</param>
/// <param name="showInnerView">So does the choice of cards.</param>
/// <param name="closeCallback">Gets the job that the player has claimed, if any.</param>
public sealed class BuildingViewProperties(Building building, bool showUpgrade, bool showInnerView, Action<Job?> closeCallback) : ScreenPropertiesBase
{
    public Building Building => building;
    public bool ShowUpgrade => showUpgrade;
    /// <summary>
    /// The base sheet does not read this; BuildingViewPopup does, once it is open.
    /// </summary>
    public bool ShowInnerView => showInnerView;
    public Action<Job?> CloseCallback => closeCallback;
}

/// <summary>What a building has to say, on paper in the lower half of the screen; the building itself stays in view above it.</summary>
public abstract class BuildingSheet : UIScreen<BuildingViewProperties>
{
    [Inject]
    protected UIFrame m_UiFrame = null!;

    private EventPopup m_Sheet = null!;
    private PointerRelay m_Outside = null!;
    private BuildingPanelHeader m_Header = null!;
    private BuildingViewUpgrade m_ViewUpgrade = null!;
    /// <summary>
    /// Stays null unless the player claims, which tells the caller that there is nothing to
    /// collect.
    /// </summary>
    private Job? m_Claimed;

    protected Building Building => Properties!.Building;

    protected abstract void BuildContents(Builder b);

    protected abstract void RefreshContents();

    /// <summary>
    /// Sealed, because OnCreated and Refresh need the nodes made here; a subclass adds its own in
    /// BuildContents.
    /// </summary>
    protected sealed override void Build(Builder b) =>
        b.Fill()
            .Group(out _)
            .With<SimpleFadeTransition>(t => Transition = t)
            .Child("Outside", c => c.Fill().HitArea().With(out m_Outside))
            .Child("Corners", c =>
                c.FillMiddle(KitLayout.PageWidth)
                    .Piece<SpendCurrencyDisplay>(out _, x => x.FollowsWallet = true, at: new(-36, -92), pin: Align.TopRight, name: "Coins")
            )
            .Child("Sheet", c => c.EventPopup(out m_Sheet, null, "city", "", BuildBody, EventPopup.LowBanner).Pin(Align.Bottom).At(0, 44));

    private void BuildBody(Builder b)
    {
        BuildContents(b.Use(out m_Header));
        b.Use(out m_ViewUpgrade);
    }

    protected override void OnCreated()
    {
        m_Sheet.CloseButton.Active = true;
        m_Sheet.CloseButton.OnClick(Leave);
        m_Outside.Pressed += _ => Leave();
        m_ViewUpgrade.Init(OpenUpgrade, Claim);
    }

    protected override void OnOpening()
    {
        m_Sheet.Title.Value = Building.BuildingConfig.BuildingName;
        m_Sheet.ComeFrom(0, -500);
        // Asks for a first Refresh at once, as nothing else fills the sheet while it opens.
        Building.OnChanged.Listen(WhileOn, Refresh, now: true);
    }

    protected override void OnOpened()
    {
        if (Properties!.ShowUpgrade)
            OpenUpgrade();
    }

    protected internal override void OnBackKey() => Leave();

    protected override void OnClosing() => Properties!.CloseCallback(m_Claimed);

    /// <summary>
    /// GetType gives the concrete sheet, which is the one that is open; this class is abstract.
    /// </summary>
    protected void Leave() => m_UiFrame.TryClose(GetType());

    protected void Claim(Job job)
    {
        // Must be set before Leave, because OnClosing reads it.
        m_Claimed = job;
        Leave();
    }

    private void OpenUpgrade()
    {
        // Leave runs only after an upgrade has started; if the popup is merely closed, this sheet
        // stays.
        var properties = new BuildingUpgradeProperties(Building, Leave);
        // The town hall's popup compares brick capacity, the other one compares job rewards. Both
        // take the same properties.
        if (Building.Id == EBuildingId.TownHall)
            m_UiFrame.Open<MainBuildingUpgradePopup>(properties);
        else
            m_UiFrame.Open<BuildingUpgradePopup>(properties);
    }

    private void Refresh()
    {
        m_Header.Show(Building);
        m_ViewUpgrade.Show(Building);
        RefreshContents();
    }
}
