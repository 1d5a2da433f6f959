namespace Tumbrix.UI;

/// <summary>Where in the window an entry comes to stand: at the end where the list begins, in the middle, or at the other end.</summary>
public enum EFocusType
{
    Min = 0,
    Center = 1,
    Max = 2,
}

/// <summary>A list of any length on a handful of slots: one that leaves the window comes back at the other end with another entry.</summary>
public class InfiniteScrollContent<T> : Component
    where T : Component
{
    private const int SlotsBuffer = 1;

    public ITemplate<T> SlotPrefab = new Template<T>();
    public Axes Axis = Axes.Vertical;

    /// <summary>The first entry stands at the bottom, or at the right.</summary>
    public bool FromEnd;
    public Edges ContentOffset = new(FeatureFrame.Margin, FeatureFrame.Gap + 8);
    public float SlotsSpacing = 25;

    /// <summary>Later entries are drawn over earlier ones, for slots that overlap.</summary>
    public bool ReorderChildren;

    private readonly List<T> m_Slots = [];
    private Scroll m_Scroll = null!;
    private Action<T, int>? m_SetContentDelegate;
    private Action<T>? m_ClearContentDelegate;
    private int m_CollectionCount,
        m_CurrentMinIndex,
        m_CurrentMaxIndex;
    private float m_ViewPortSize;

    public Scroll Scroll => m_Scroll;

    /// <summary>From one entry to the next; known after <see cref="Init"/>.</summary>
    public float SlotSize { get; private set; }

    private int Along => Axis == Axes.Vertical ? 1 : 0;

    private (float Start, float End) Margins =>
        (Along, FromEnd) switch
        {
            (1, false) => (ContentOffset.Top, ContentOffset.Bottom),
            (1, true) => (ContentOffset.Bottom, ContentOffset.Top),
            (_, false) => (ContentOffset.Left, ContentOffset.Right),
            _ => (ContentOffset.Right, ContentOffset.Left),
        };

    private float Length => MathF.Max(m_ViewPortSize, Margins.Start + SlotSize * m_CollectionCount - SlotsSpacing + Margins.End);

    /// <summary>How far the window has moved from where the list begins.</summary>
    private float Travel
    {
        get => FromEnd ? Length - m_ViewPortSize - m_Scroll.Offset[Along] : m_Scroll.Offset[Along];
        set
        {
            float most = Length - m_ViewPortSize;
            m_Scroll.Offset = new(Math.Clamp(FromEnd ? most - value : value, 0, most));
            m_Scroll.Velocity = default;
        }
    }

    protected override void Build(Builder b)
    {
        b.Scroll(out m_Scroll, _ => { }, Axis);
        m_Scroll.Content.Rect.Fit = Axes.None;
        m_Scroll.Changed += Refresh;
    }

    protected override void OnLateUpdate()
    {
        if (m_SetContentDelegate is not null && m_Scroll.Rect.Size[Along] != m_ViewPortSize)
            Arrange(Travel);
    }

    /// <summary>May be called again with other entries: the slots stay, and so does the place in the list.</summary>
    public void Init(int collectionCount, Action<T, int> setContentAction, Action<T>? clearContentAction = null)
    {
        float travel = m_Slots.Count > 0 ? Travel : 0;
        m_CollectionCount = collectionCount;
        m_SetContentDelegate = setContentAction;
        m_ClearContentDelegate = clearContentAction;
        if (m_Slots.Count == 0)
            SlotSize = MathF.Max(1, AddSlot().Rect.Size[Along] + SlotsSpacing);
        Arrange(travel);
    }

    public void Deinit()
    {
        foreach (var slot in m_Slots)
            m_ClearContentDelegate?.Invoke(slot);
        m_SetContentDelegate = null;
    }

    /// <summary>Fills the entries that have come near the window.</summary>
    public void Refresh()
    {
        if (m_SetContentDelegate is null)
            return;
        int first = (int)MathF.Floor((Travel - Margins.Start) / SlotSize) - SlotsBuffer;
        var (oldMin, oldMax) = (m_CurrentMinIndex, m_CurrentMaxIndex);
        m_CurrentMinIndex = Math.Clamp(first, 0, Math.Max(0, m_CollectionCount - m_Slots.Count));
        m_CurrentMaxIndex = Math.Min(m_CurrentMinIndex + m_Slots.Count, m_CollectionCount);
        if ((oldMin, oldMax) == (m_CurrentMinIndex, m_CurrentMaxIndex))
            return;
        for (int i = m_CurrentMinIndex; i < m_CurrentMaxIndex; i++)
        {
            if (i < oldMin || i >= oldMax)
                Fill(i);
            if (ReorderChildren)
                GetSlotFromIndex(i).ToFront();
        }
    }

    public void FocusTo(int index, EFocusType focusType)
    {
        if (m_SetContentDelegate is null)
            return;
        float spare = m_ViewPortSize - (SlotSize - SlotsSpacing);
        float before = focusType switch
        {
            EFocusType.Min => SlotsSpacing,
            EFocusType.Center => spare / 2,
            _ => spare - SlotsSpacing,
        };
        Travel = Margins.Start + SlotSize * index - before;
        Refresh();
    }

    /// <summary>Glides on by so many entries.</summary>
    public Tween Move(int slots, float time) =>
        Tween.Value(Travel, Travel + SlotSize * slots, time, travel => Travel = travel, owner: this).Ease(Ease.OutQuad);

    /// <summary>The slot that shows this entry whenever it is near the window.</summary>
    public T GetSlotFromIndex(int index) => m_Slots[index % m_Slots.Count];

    private T AddSlot()
    {
        m_Slots.Add(Create(SlotPrefab, m_Scroll.Content, slot => slot.Active = false));
        return m_Slots[^1];
    }

    /// <summary>For new entries, or a window of another size.</summary>
    private void Arrange(float travel)
    {
        m_ViewPortSize = m_Scroll.Rect.Size[Along];
        while (m_Slots.Count < MathF.Ceiling(m_ViewPortSize / SlotSize) + 2 * SlotsBuffer)
            AddSlot();
        for (int i = m_CollectionCount; i < m_Slots.Count; i++)
            m_Slots[i].Active = false;
        m_Scroll.Content.Rect.SizeDelta = Along == 1 ? new(0, Length) : new(Length, 0);
        Travel = travel;
        m_CurrentMinIndex = m_CurrentMaxIndex = 0;
        Refresh();
    }

    private void Fill(int index)
    {
        var slot = GetSlotFromIndex(index);
        var rect = slot.Rect;
        float distance = Margins.Start + SlotSize * index;
        var start = Along == 1 ? (FromEnd ? Align.Bottom : Align.Top) : (FromEnd ? Align.Right : Align.Left);
        bool isWide = Along == 1 && rect.AnchorMin.X != rect.AnchorMax.X;
        if (isWide)
            rect.Strip(start, SlotSize - SlotsSpacing, ContentOffset.Left, ContentOffset.Right);
        else
            rect.Pin(start);
        float across = isWide ? (ContentOffset.Left - ContentOffset.Right) / 2 : 0;
        rect.Anchored = Along == 1 ? new(across, FromEnd ? distance : -distance) : new(FromEnd ? -distance : distance, 0);
        slot.Active = true;
        m_ClearContentDelegate?.Invoke(slot);
        m_SetContentDelegate!(slot, index);
    }
}
