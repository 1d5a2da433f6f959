namespace Tumbrix.Engine;

/// <summary>What is on the canvases: where everything stands, how it is drawn, and who is under the finger.</summary>
public static partial class Ui
{
    private static readonly List<Canvas> s_Canvases = [];
    private static readonly List<Rect> s_Roots = [];
    private static bool s_IsSorted = true,
        s_IsLaying;
    private static int s_Width,
        s_Height,
        s_Pictures,
        s_Glyphs;

    /// <summary>From the back to the front.</summary>
    internal static List<Canvas> Canvases
    {
        get
        {
            if (!s_IsSorted)
                s_Canvases.Sort(Canvas.Compare);
            s_IsSorted = true;
            return s_Canvases;
        }
    }

    internal static void Add(Canvas canvas)
    {
        s_Canvases.Add(canvas);
        s_IsSorted = false;
    }

    internal static void Remove(Canvas canvas)
    {
        s_Canvases.Remove(canvas);
        UiBatch.Forget(canvas.Quads);
    }

    internal static void SortCanvases() => s_IsSorted = false;

    /// <summary>Where a new tree goes that nobody gave a parent: interface stands on its scene's own canvas, the rest on top.</summary>
    internal static Node ParentFor(Node node, Node root)
    {
        if (node.Placement is not Rect { Canvas: null })
            return root;
        foreach (var child in root.ChildNodes)
            if (child.OwnName == "Interface" && child.Get<Canvas>() is not null)
                return child;
        var own = new Node("Interface", root);
        own.AddLate(new Canvas());
        return own;
    }

    // Layout

    internal static bool IsLayoutDue { get; private set; }

    internal static void AskForLayout(Rect? top = null)
    {
        IsLayoutDue = true;
        if (top is not null && !s_Roots.Contains(top))
            s_Roots.Add(top);
    }

    /// <summary>Called before anybody reads a place or a size.</summary>
    internal static void RefreshLayout()
    {
        if (IsLayoutDue && !s_IsLaying)
            Layout();
    }

    internal static void Layout()
    {
        if (s_Width != Screen.Width || s_Height != Screen.Height)
        {
            s_Width = Screen.Width;
            s_Height = Screen.Height;
            // Sorted now, or asking for a drawing would sort the list in the middle of this loop.
            foreach (var canvas in Canvases)
            {
                canvas.Rect.MarkDirty();
                canvas.AskForDrawing();
            }
        }
        if (!IsLayoutDue || s_IsLaying)
            return;
        s_IsLaying = true;
        try
        {
            IsLayoutDue = false;
            for (int i = 0; i < s_Roots.Count; i++)
                if (s_Roots[i] is { Parent: null, Node.IsAlive: true } top)
                    top.ArrangeTree();
            s_Roots.Clear();
        }
        finally
        {
            s_IsLaying = false;
        }
    }

    // Drawing

    /// <summary>Brings all draw lists up to date without drawing them, and tells how much is on them. Needs no window.</summary>
    public static int Prepare()
    {
        Paint();
        int quads = 0;
        foreach (var canvas in s_Canvases)
            quads += canvas.Quads.Count;
        return quads;
    }

    /// <summary>Writes the lists of all canvases that changed.</summary>
    private static void Paint()
    {
        Layout();
        foreach (var canvas in Canvases)
            if (canvas.NeedsDrawing)
                canvas.AskForLetters();
        GlyphAtlas.MakeAsked();
        foreach (var canvas in s_Canvases)
            canvas.Paint();
        if (s_Pictures == PictureAtlas.Version && s_Glyphs == GlyphAtlas.Version)
            return;
        // An atlas began anew while painting: what was painted before that is wrong.
        s_Pictures = PictureAtlas.Version;
        s_Glyphs = GlyphAtlas.Version;
        foreach (var canvas in s_Canvases)
        {
            canvas.AskForDrawing();
            canvas.Paint();
        }
    }

    /// <summary>Canvases on the screen, over everything else.</summary>
    internal static void Draw()
    {
        Paint();
        var window = Matrix4x4.CreateOrthographicOffCenter(0, Screen.Width, 0, Screen.Height, -1, 1);
        foreach (var canvas in s_Canvases)
            if (canvas.Rect.Root is { InWorld: false } root)
                UiBatch.Draw(canvas.Quads, root.Node.WorldMatrix * window, inWorld: false);
        Ripples.Draw(window);
    }

    /// <summary>Canvases that stand in the world: after everything solid, hidden by what is before them.</summary>
    internal static void DrawWorld(in Matrix4x4 viewProjection)
    {
        Paint();
        foreach (var canvas in s_Canvases)
            if (canvas.Rect.Root is { InWorld: true } root)
                UiBatch.Draw(canvas.Quads, root.Node.WorldMatrix * viewProjection, inWorld: true);
    }

    internal static void Reset()
    {
        s_Canvases.Clear();
        s_Roots.Clear();
        IsLayoutDue = false;
        s_IsLaying = false;
        s_IsSorted = true;
        s_Width = 0;
        s_Height = 0;
        ResetPointers();
        SortingLayers.Reset();
        UiBatch.Reset();
        GlyphAtlas.Reset();
        PictureAtlas.Reset();
    }
}
