namespace Tumbrix.Meta;

/// <summary>A piece of interface that is fixed to a point of the world.</summary>
public abstract class CityBubble : Component
{
    private Canvas? m_Canvas;

    /// <summary>In the world.</summary>
    public Vector3 Target { get; set; }

    /// <summary>Its own point that lies on the target: it hangs by its upper edge, unless it says otherwise.</summary>
    protected virtual Vector2 Pivot => new(0.5f, 1);

    /// <summary>In the canvas's units.</summary>
    protected float CanvasHeight => Screen.Height / m_Canvas!.PixelsPerUnit;

    protected override void OnLateUpdate()
    {
        if (Camera.Main is not { } camera)
            return;
        m_Canvas ??= Above<Canvas>()!;
        var point = camera.ToScreen(Target);
        var place = Keep(new Vector2(point.X - Screen.Width / 2f, point.Y - Screen.Height / 2f) / m_Canvas.PixelsPerUnit);
        Rect.Pivot = Pivot;
        if (Rect.Anchored != place)
            Rect.Anchored = place;
    }

    /// <summary>May move it aside. Places count from the middle of the canvas.</summary>
    protected virtual Vector2 Keep(Vector2 place) => place;
}
