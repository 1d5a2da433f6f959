namespace Tumbrix.Engine;

public sealed partial class Builder
{
    // The node in hand

    /// <summary>Its size in canvas units.</summary>
    public Builder Size(float width, float height)
    {
        Node.Rect.Size = new(width, height);
        return this;
    }

    /// <summary>Covers the parent but for a margin.</summary>
    public Builder Fill(Edges margin = default)
    {
        Node.Rect.Fill(margin);
        return this;
    }

    /// <summary>Along the top or bottom of the parent as wide as it, or at its left, middle or right as high.</summary>
    public Builder Strip(Align at, float thickness, float start = 0, float end = 0)
    {
        Node.Rect.Strip(at, thickness, start, end);
        return this;
    }

    /// <summary>As large as its contents.</summary>
    public Builder Fit(Axes axes = Axes.Both)
    {
        Node.Rect.Fit = axes;
        return this;
    }

    /// <summary>Holds on to a corner, an edge or the middle of the parent; <see cref="At(float, float, float)"/> counts from there.</summary>
    public Builder Pin(Align to)
    {
        Node.Rect.Pin(to);
        return this;
    }

    /// <summary>Its share of the room that a row or column has left over.</summary>
    public Builder Flex(float x = 1, float y = 0)
    {
        Node.Rect.Flexible = new(x, y);
        return this;
    }

    /// <summary>The layout of the parent leaves it where it is.</summary>
    public Builder Ignore()
    {
        Node.Rect.Ignore = true;
        return this;
    }

    /// <summary>A plain child, for controls that keep it.</summary>
    internal Node Add(string name, Action<Builder> contents)
    {
        Child(name, contents);
        return Node.ChildNodes[^1];
    }

    /// <summary>A child of the interface with one component, placed by the options that all visible components share.</summary>
    internal T AddPlaced<T>(string variable, Action<T>? values, Vector2? size, Vector2? at, Align? pin)
        where T : Component, new()
    {
        var child = new Node(NameOf(variable, typeof(T).Name), Node) { Layer = Node.Layer };
        var rect = Rect.Of(child);
        if (pin is { } to)
            rect.Pin(to);
        if (size is { } s)
            rect.Size = s;
        if (at is { } place)
            rect.Anchored = place;
        return Making.Add(child, values);
    }
}
