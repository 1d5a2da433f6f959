/*
 * Lays out the shop's page from the elements that the shop manager lists. OnEnable creates a view
 * for each, with the sections made on the way, and OnDisable destroys them again.
 * UpdateShopElements, handed to each element as a callback, drops what is no longer listed and
 * refreshes the rest. To open at a section, FocusOnOpening must be set before the page is enabled;
 * the page then stays transparent until FocusSection has scrolled there.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>The shop's page. Its wares are put out anew each time it opens.</summary>
public sealed class ShopScreen : Component, INavBarScreenWithFocus<EShopSection>
{
    /// <summary>The width of everything that stands on the page.</summary>
    public const float Width = 1008;

    [Inject]
    private ShopManager m_ShopManager = null!;

    private readonly List<IShopElement> m_ShopElements = [];
    private readonly List<ShopSectionView> m_ShopHeaders = [];
    private SpendCurrencyDisplay m_CoinsCounter = null!;
    private NoAdsBanner m_NoAdsBanner = null!;
    private Column m_ProductsRoot = null!;
    private Scroll m_ScrollRect = null!;
    private Group m_CanvasGroup = null!;
    /// <summary>
    /// Good for one opening: OnEnable sets it back to None.
    /// </summary>
    private EShopSection m_FocusSectionOnOpening = EShopSection.None;

    public SpendCurrencyDisplay SpendCurrencyDisplay => m_CoinsCounter;

    public bool IsReadyToBeShown { get; private set; }

    public EShopSection FocusOnOpening
    {
        set => m_FocusSectionOnOpening = value;
    }

    protected override void Build(Builder b) =>
        b.Fill()
            .Group(out m_CanvasGroup)
            .Use<ShopWall>()
            .Scroll(out m_ScrollRect, s =>
                s.Column(out m_ProductsRoot, c => c.Use(out m_NoAdsBanner), gap: 34, pad: new Edges(36, 70, 36, 140), align: Align.Top)
            )
            .Use<ShopAwning>()
            .Child("Counters", BuildCounters);

    private void BuildCounters(Builder b) =>
        b.FillMiddle(KitLayout.PageWidth)
            .Child("Tickets", c =>
                c.Size(190, 76)
                    .Pin(Align.TopRight)
                    .At(-352, -76)
                    .Use<SkipetsCollector>(new Template<SkipetsCollector>(x => x.Width = 190))
                    .Use<SkipetsPauseIndicator>()
            )
            .Piece(out m_CoinsCounter, at: new(-36, -76), pin: Align.TopRight);

    /// <summary>
    /// Keeps the scrolled area between the nav bar, or the lower edge where there is none, and the
    /// part that the awning covers.
    /// </summary>
    protected override void OnCreate() =>
        m_ScrollRect.Rect.Fill(new Edges(0, Above<NavBarScreensController>()?.BarHeight ?? 0, 0, ShopAwning.Covered));

    public void SetActive(bool isActive)
    {
        Active = isActive;
        // FocusSection waits a frame before it scrolls, so a wanted section still wins over this
        // reset.
        if (isActive)
            m_ScrollRect.Fraction = new(0, 1);
    }

    protected override void OnEnable()
    {
        m_CoinsCounter.Init();
        m_NoAdsBanner.Refresh();
        foreach (var element in m_ShopManager.GetShopElements())
            AddShopElement(element);
        IsReadyToBeShown = m_FocusSectionOnOpening == EShopSection.None;
        m_CanvasGroup.Alpha = IsReadyToBeShown ? 1 : 0;
        if (!IsReadyToBeShown)
            Run(FocusSection(m_FocusSectionOnOpening));
        m_FocusSectionOnOpening = EShopSection.None;
    }

    protected override void OnDisable()
    {
        m_ShopElements.ForEach(element => element.DestroyView());
        m_ShopElements.Clear();
        // The sections must go too, or CreateOrGetSectionView would find destroyed ones on the
        // next visit.
        m_ShopHeaders.ForEach(section => section.Destroy());
        m_ShopHeaders.Clear();
    }

    private void AddShopElement(IShopElement element)
    {
        // An element whose section has no look stands directly in the page's column.
        var section = CreateOrGetSectionView(element.ShopSection);
        element.CreateView(Instantiator, this, section?.Root ?? m_ProductsRoot, section, UpdateShopElements);
        m_ShopElements.Add(element);
    }

    /// <summary>
    /// A section is made with its first element, so sections stand in the order in which the list
    /// first names them: Skipets, Coins, Skipets gives Skipets, then Coins.
    /// </summary>
    private ShopSectionView? CreateOrGetSectionView(EShopSection type)
    {
        if (m_ShopHeaders.Find(section => section.Type == type) is { } known)
            return known;
        if (m_ShopManager.GetSectionView(type) is not { } look)
            return null;
        var view = Create(look.View, m_ProductsRoot);
        view.Initialize(look);
        m_ShopHeaders.Add(view);
        return view;
    }

    /// <summary>After a purchase. What is new in the list waits for the next visit.</summary>
    private void UpdateShopElements()
    {
        var listed = m_ShopManager.GetShopElements();
        // Except compares by equality, so an element that stays must equal the one listed now.
        // ToArray takes a copy, because removing from m_ShopElements while it is being read would
        // throw.
        foreach (var gone in m_ShopElements.Except(listed).ToArray())
        {
            gone.DestroyView();
            m_ShopElements.Remove(gone);
        }
        // Elements come before sections, since a section by default hides when none of its views
        // is active.
        m_ShopElements.ForEach(element => element.RefreshView());
        m_ShopHeaders.ForEach(section => section.Refresh());
        m_NoAdsBanner.Refresh();
    }

    /// <summary>The sections need a frame to find their places.</summary>
    private IEnumerator<Wait> FocusSection(EShopSection type)
    {
        yield return Wait.Frame;
        yield return Wait.EndOfFrame;
        if (m_ShopHeaders.Find(section => section.Type == type) is { } block)
            m_ScrollRect.FocusTo(block);
        else
            ZorvicLogger.LogError($"ShopScreen::FocusSection trying to focus a section that is not initialized: {type}");
        // Reached without the section as well, so a missing one does not leave the page invisible.
        m_CanvasGroup.Alpha = 1;
        IsReadyToBeShown = true;
    }
}
