/*
 * Turns raw drags into at most one swipe callback each. The constructor subscribes to the relay:
 * the start of a drag stores a record under the pointer's id, and each move and the release run
 * Evaluate on it. Once the record is gone, because the swipe fired or changed its axis, the rest
 * of that drag is ignored.
 */
namespace Tumbrix.UI;

public sealed class SwipeTriggerConfig
{
    /// <summary>A shorter drag is no swipe.</summary>
    public float MinDistanceInCm = 0.4f;

    /// <summary>It fires once it has gone so far, or lasted so many seconds.</summary>
    public float MaxDistanceInCm = 1.2f,
        MaxTime = 0.15f;
}

/// <summary>Hears the drags of a control, and tells of those that keep to one axis: once for each.</summary>
public sealed class SwipeTrigger
{
    private const float CmPerInch = 2.54f;

    private sealed record Swipe(Vector2 StartPosition, double StartTime)
    {
        /// <summary>
        /// Null until the drag has gone the least distance; from then on the axis is fixed.
        /// </summary>
        public bool? IsHorizontal;
    }

    private readonly Dictionary<int, Swipe> m_Swipes = [];
    private readonly SwipeTriggerConfig m_Config;
    private readonly Action? m_OnSwipeLeft,
        m_OnSwipeRight,
        m_OnSwipeUp,
        m_OnSwipeDown;

    public SwipeTrigger(
        SwipeTriggerConfig swipeTriggerConfig,
        PointerRelay eventTrigger,
        Action? onSwipeLeft = null,
        Action? onSwipeRight = null,
        Action? onSwipeUp = null,
        Action? onSwipeDown = null
    )
    {
        m_Config = swipeTriggerConfig;
        m_OnSwipeLeft = onSwipeLeft;
        m_OnSwipeRight = onSwipeRight;
        m_OnSwipeUp = onSwipeUp;
        m_OnSwipeDown = onSwipeDown;
        eventTrigger.DragStarted += pointer => m_Swipes[pointer.Id] = new(pointer.Position, Engine.Time.RealNow);
        eventTrigger.Dragged += Evaluate;
        eventTrigger.DragEnded += pointer =>
        {
            Evaluate(pointer);
            m_Swipes.Remove(pointer.Id);
        };
    }

    private void Evaluate(Pointer pointer)
    {
        if (!m_Swipes.TryGetValue(pointer.Id, out var swipe))
            return;
        var way = pointer.Position - swipe.StartPosition;
        // Pixels to centimetres: 80 pixels at 160 dpi are half an inch, or 1.27 cm, enough to fire
        // at once under the default limits.
        float distance = way.Length() / Screen.Dpi * CmPerInch;
        if (distance < m_Config.MinDistanceInCm)
            return;
        bool isHorizontal = MathF.Abs(way.X) > MathF.Abs(way.Y);
        if ((swipe.IsHorizontal ??= isHorizontal) != isHorizontal)
            m_Swipes.Remove(pointer.Id);
        else if (distance > m_Config.MaxDistanceInCm || Engine.Time.RealNow - swipe.StartTime > m_Config.MaxTime)
        {
            // Removed before the callback, so that later moves of this drag can't fire again.
            m_Swipes.Remove(pointer.Id);
            (isHorizontal ? (way.X > 0 ? m_OnSwipeRight : m_OnSwipeLeft) : (way.Y > 0 ? m_OnSwipeUp : m_OnSwipeDown))?.Invoke();
        }
    }
}
