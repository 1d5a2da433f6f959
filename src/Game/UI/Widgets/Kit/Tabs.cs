namespace Tumbrix.UI;

/// <summary>A row of tabs of which one is open.</summary>
public sealed class Tabs : Component
{
    public const float Height = 92;

    /// <summary>The row is cut off only below, where the tabs stand on a line; this much stays free for strokes and badges.</summary>
    private const float Free = 40;

    public string[] Keys = [];

    private readonly List<Tab> m_Tabs = [];
    private Thing[] m_Pages = [];
    private Rgba m_ClosedColor = Palette.Of("blueDark");
    private Rgba? m_OpenColor,
        m_OpenTextColor;

    /// <summary>The player has opened another tab.</summary>
    public event Action<int>? Changed;

    public int Selected { get; private set; }

    public Tab this[int index] => m_Tabs[index];

    public Rgba ClosedColor
    {
        set
        {
            m_ClosedColor = value;
            Select(Selected);
        }
    }

    protected override void Build(Builder b)
    {
        b.Strip(Align.Top, Height)
            .Child("Window", c => c.Fill(new Edges(-Free, 0, -Free, -Free)).With<Mask>().Row(BuildTabs, gap: 18, pad: new Edges(Free, 0, Free, Free)))
            .Child("Line", c => c.Strip(Align.Bottom, 6, -6, -6).Panel("frame", p => p.Radius = 0));
        Select(0);
    }

    /// <summary>One for each tab: only that of the open tab shows.</summary>
    public void SetPages(params Thing[] pages)
    {
        // The room that a scrolling column takes has to go with it.
        m_Pages = [.. pages.Select(page => page.Parent?.Get<ListRoom>() ?? page)];
        Select(Selected);
    }

    /// <summary>In place of the style's colours.</summary>
    public void PaintOpenTab(Rgba? face, Rgba? text)
    {
        m_OpenColor = face;
        m_OpenTextColor = text;
        Select(Selected);
    }

    /// <summary>Raises no event.</summary>
    public void Select(int index)
    {
        Selected = index;
        for (int i = 0; i < m_Tabs.Count; i++)
            m_Tabs[i].Show(i == index, i == index ? m_OpenColor : m_ClosedColor, i == index ? m_OpenTextColor : null);
        for (int i = 0; i < m_Pages.Length; i++)
            m_Pages[i].Active = i == index;
    }

    private void BuildTabs(Builder b)
    {
        foreach (string key in Keys)
        {
            int index = m_Tabs.Count;
            b.Use<Tab>(out var tab, x => x.Key = key, $"Tab{index}");
            tab.Button.OnClick(() => OnPressed(index));
            m_Tabs.Add(tab);
        }
    }

    private void OnPressed(int index)
    {
        if (m_Tabs[index].Locked)
            m_Tabs[index].Button.Deny();
        else if (index != Selected)
        {
            Select(index);
            Changed?.Invoke(index);
        }
    }
}
