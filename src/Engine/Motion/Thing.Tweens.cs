/*
 * Starts tweens on a node or component by wrapping a Change in a new Tween. Lead serves the
 * properties that fit a Vector3, while rotations pass all four quaternion components to
 * PropertyChange themselves. No start is given here, so a change reads the present value in its
 * Begin.
 */
namespace Tumbrix.Engine;

public abstract partial class Thing
{
    /// <summary>To a place in the world.</summary>
    public Tween MoveTo(Vector3 to, float seconds) => Lead(Property.Position, to, seconds);

    /// <summary>
    /// The other axes are read again at each step, so another tween may move them at the same time.
    /// </summary>
    public Tween MoveTo(float to, float seconds, Axis axis) => Lead(Property.Position, new(to), seconds, axis);

    public Tween LocalMoveTo(Vector3 to, float seconds) => Lead(Property.LocalPosition, to, seconds);

    public Tween LocalMoveTo(float to, float seconds, Axis axis) => Lead(Property.LocalPosition, new(to), seconds, axis);

    public Tween TurnTo(Quaternion to, float seconds) => new(new PropertyChange(this, Property.Rotation, to.AsVector4()), seconds);

    /// <summary>
    /// As a quaternion it goes the shortest way, so angles of 360 turn nothing.
    /// </summary>
    public Tween LocalTurnTo(Vector3 angles, float seconds) => LocalTurnTo(Maths.Euler.ToRotation(angles), seconds);

    public Tween LocalTurnTo(Quaternion to, float seconds) => new(new PropertyChange(this, Property.LocalRotation, to.AsVector4()), seconds);

    /// <summary>
    /// Here the angle counts as a number: 360 is a whole turn. The start is brought near 0 first,
    /// so from 350 to 90 it goes from -10, through 100 degrees. The other two angles are held as
    /// they were at the start.
    /// </summary>
    public Tween LocalTurnTo(float angle, float seconds, Axis axis = Axis.Y) => Lead(Property.LocalAngles, new(angle), seconds, axis);

    public Tween ScaleTo(float to, float seconds, Axis axis = Axis.All) => Lead(Property.Scale, new(to), seconds, axis);

    public Tween ScaleTo(Vector3 to, float seconds) => Lead(Property.Scale, to, seconds);

    /// <summary>Up and down again, in place.</summary>
    public Tween Jump(float height, int count, float seconds) =>
        new(new OffsetChange(this, Property.LocalPosition, OffsetChange.Jump(height, count)), seconds);

    /// <summary>Swings about the present scale and ends there.</summary>
    public Tween PunchScale(Vector3 by, float seconds, int vibrato = 10, float elasticity = 1) =>
        new(new PunchChange(this, Property.Scale, by, vibrato, elasticity), seconds);

    public Tween PunchRotation(Vector3 by, float seconds, int vibrato = 10, float elasticity = 1) =>
        new(new PunchChange(this, Property.LocalAngles, by, vibrato, elasticity), seconds);

    /// <summary>A tween moves this node or one of its components.</summary>
    public bool IsTweening => Tweens.AnyOf(Node);

    /// <summary>Leaves everything as it is.</summary>
    public void StopTweens() => Tweens.StopOf(Node);

    /// <summary>
    /// The fourth component is 0, which is why no quaternion may come this way.
    /// </summary>
    private Tween Lead(Property property, Vector3 to, float seconds, Axis axis = Axis.All) =>
        new(new PropertyChange(this, property, new(to, 0), axis), seconds);
}
