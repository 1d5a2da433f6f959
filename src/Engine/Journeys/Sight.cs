using System.Text;

namespace Tumbrix.Engine;

/// <summary>Looks for nodes as a player would: by name, and only what shows.</summary>
public static class Sight
{
    private static readonly List<Graphic> s_Hits = [];

    /// <summary>Nodes of this name or with a component of this class, the topmost first. "Popup/Ok" is an Ok somewhere below a Popup.</summary>
    public static List<Node> FindAll(string name)
    {
        var found = new List<Node>();
        string[] path = name.Split('/');
        foreach (var root in Roots())
            Collect(root, path, 0, found);
        found.Reverse();
        return found;
    }

    public static bool Shows(string name) => FindAll(name).Exists(IsVisible);

    /// <summary>Where to press the topmost node of this name that can be pressed.</summary>
    public static Vector2? PressPoint(string name) => FindAll(name).Select(PressPoint).FirstOrDefault(p => p is not null);

    /// <summary>Everything of the interface that would hear a press right now, the topmost first.</summary>
    public static List<(Node Node, Vector2 Pixel)> Targets()
    {
        var parts = new List<Component>();
        foreach (var root in Roots())
            root.AllBelow(parts);
        var found = new List<(Node, Vector2)>();
        foreach (var node in parts.Where(part => part is IClick or IPointerDown).Select(part => part.Node).Distinct().Reverse())
            if (node.Placement is Rect && IsVisible(node) && PressPoint(node) is { } pixel)
                found.Add((node, pixel));
        return found;
    }

    /// <summary>The window pixel at which the node can be pressed right now; null while something covers it or it is greyed.</summary>
    public static Vector2? PressPoint(Node node)
    {
        if (MiddleOf(node) is not { } point || point.X < 0 || point.Y < 0 || point.X >= Screen.Width || point.Y >= Screen.Height)
            return null;
        if (node.Above<Button>() is { } button && !(button.Interactable && button.Enabled))
            return null;
        s_Hits.Clear();
        var top = Ui.Hits(point, s_Hits).FirstOrDefault();
        if (Ui.IsHasty(point))
            return null;
        if (node.Placement is not Rect)
            return top is null ? point : null;
        // A label or an icon lets the finger through to the button that it stands on.
        return top is not null && (IsIn(top.Node, node) || top.Node.Above<IClick>() is Component taker && IsIn(node, taker.Node)) ? point : null;
    }

    /// <summary>Who looks for something in a long list moves the list.</summary>
    public static void ScrollTo(Node node)
    {
        var list = node.Above<Scroll>();
        while (list is { Axes: not Axes.Vertical })
            list = list.Parent?.Above<Scroll>();
        if (list is null || MiddleOf(node) is not { } place || MiddleOf(list.Node) is not { } middle)
            return;
        float offset = list.Offset.Y + (middle.Y - place.Y) / list.WorldScale.Y;
        list.Offset = new(list.Offset.X, Math.Clamp(offset, 0, Math.Max(0, list.Content.Rect.Height - list.Rect.Height)));
    }

    public static string TextOf(Node node) => node.Below<Text>()?.Value ?? node.Below<Button>()?.Caption ?? "";

    /// <summary>The names that a journey could use now, with their texts.</summary>
    public static string Describe()
    {
        var text = new StringBuilder();
        foreach (var root in Roots())
            Describe(root, text, 0);
        return text.ToString();
    }

    private static void Describe(Node node, StringBuilder text, int depth)
    {
        if (!node.OwnActive || text.Length > 12_000)
            return;
        string classes = string.Join(" ", node.Parts.Select(p => p.GetType().Name).Where(n => n != node.OwnName));
        string says = node.Get<Text>() is { } t ? $" \"{t.Value}\"" : "";
        text.Append(' ', depth * 2).Append(node.OwnName).Append(classes.Length > 0 ? $" ({classes})" : "").AppendLine(says);
        foreach (var child in node.ChildNodes)
            Describe(child, text, depth + 1);
    }

    private static IEnumerable<Node> Roots()
    {
        if (Scenes.ProcessRoot is { } process)
            yield return process;
        for (int i = 0; Scenes.At(i) is { } scene; i++)
            yield return scene.Root;
    }

    private static void Collect(Node node, string[] path, int step, List<Node> found)
    {
        if (!node.OwnActive || !node.IsAlive)
            return;
        if (node.OwnName == path[step] || node.Parts.Exists(p => p.GetType().Name == path[step]))
        {
            if (step == path.Length - 1)
                found.Add(node);
            else
                step++;
        }
        foreach (var child in node.ChildNodes)
            Collect(child, path, step, found);
    }

    /// <summary>Shown at all: an element of the interface also needs a size and must not be faded out.</summary>
    private static bool IsVisible(Node node)
    {
        if (!node.IsActiveInTree)
            return false;
        if (node.Placement is not Rect)
            return true;
        for (var n = node; n is not null; n = n.ParentNode)
            if (n.Get<Group>() is { Alpha: <= 0.01f } || n.OwnScale.X == 0)
                return false;
        return true;
    }

    private static Vector2? MiddleOf(Node node)
    {
        var place = node.WorldPosition;
        if (node.Placement is Rect rect)
        {
            var (min, max) = rect.Bounds;
            place = node.ToWorld(new((min + max) / 2, 0));
            if (rect.Root is { InWorld: false })
                return new(place.X, place.Y);
        }
        if (Camera.Main is not { } camera)
            return null;
        var seen = camera.ToScreen(place);
        return seen.Z > 0 ? new(seen.X, seen.Y) : null;
    }

    private static bool IsIn(Node node, Node other) => node == other || node.IsBelow(other);
}
