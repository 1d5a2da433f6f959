/*
 * Builds a wheel of eight slots and turns it so that a chosen slot stops under the pointer. SpinTo
 * resets the wheel and starts a tween, which calls Turn with a falling angle; Turn sets the
 * rotation and flicks the pointer when a threshold is passed. The prizes are filled in from
 * outside, through Slots.
 */
namespace Tumbrix.Armory;

/// <summary>The wheel. It turns clockwise, and its pointer is flicked by each peg.</summary>
public sealed class RouletteView : Component
{
    public const int SlotCount = 8;

    private const float SlotAngle = 360f / SlotCount,
        Side = 820;

    public float Duration = 4.2f;
    public int MinSpins = 4;

    private readonly List<RouletteSlot> m_Slots = [];
    private Node m_Wheel = null!,
        m_Pointer = null!;
    private float m_NextTick;

    public IReadOnlyList<RouletteSlot> Slots => m_Slots;

    protected override void Build(Builder b) =>
        b.Size(Side, Side + 30)
            .Child("Rim", c => c.Size(Side - 6, Side - 6).Panel("frame", p => p.Radius = Side / 2))
            .Child(out m_Wheel, wheel =>
            {
                wheel.Image("pictures/packs/wheel", size: new(Side, Side));
                for (int i = 0; i < SlotCount; i++)
                    wheel.Child($"Slot{i}", spoke =>
                    {
                        spoke.Turn(new Vector3(0, 0, i * SlotAngle)).Use(out RouletteSlot slot, s => s.Rect.Anchored = new(0, 238));
                        m_Slots.Add(slot);
                    });
            })
            .Child(out m_Pointer, c => c.At(0, Side / 2 + 62).Image("pictures/packs/pointer", size: new(130, 160), at: new(0, -24)));

    public Tween SpinTo(int slotIndex)
    {
        Reset();
        // With slots of 45 degrees the first peg passes at -18.5, then -63.5, -108.5 and so on.
        m_NextTick = -SlotAngle / 2 + 4;
        // Slot i is built at i * 45 degrees, so turning back by as much brings it to the top. Slot
        // 3 with 4 full turns ends at -135 - 1440 = -1575.
        return Tween.Value(0, -SlotAngle * slotIndex - 360 * MinSpins, Duration, Turn, this).Ease(Ease.OutCubic);
    }

    public void Reset()
    {
        StopTweens();
        m_Wheel.LocalEuler = default;
    }

    private void Turn(float angle)
    {
        m_Wheel.LocalEuler = new(0, 0, angle);
        if (angle > m_NextTick)
            return;
        // One call flicks once at most; when a long frame passes several pegs, the next calls
        // catch up.
        m_NextTick -= SlotAngle;
        Sound.Post("notch", this);
        m_Pointer.StopTweens();
        m_Pointer.LocalEuler = new(0, 0, 24);
        m_Pointer.LocalTurnTo(Vector3.Zero, 0.18f).Ease(Ease.OutBack);
    }
}
