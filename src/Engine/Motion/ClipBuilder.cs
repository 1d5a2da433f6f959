/*
 * Turns chained calls into entries of one Clip: keys that change nodes, calls at a moment, and
 * pieces on tracks. Steps that lead a property to an end value go through Lead, the other changes
 * straight to Add. Both hand over a factory, which the clip runs once it has found the node at the
 * path, so nothing moves while the clip is being described. For a key, seconds of 0 means up to
 * the clip's end.
 */
namespace Tumbrix.Engine;

/// <summary>
/// Describes a clip: the tweens by their names, each with the node (else this one), the end value, the ease, the start value (else the present one),
/// and its part of the time (else the whole clip).
/// </summary>
public sealed partial class ClipBuilder
{
    private readonly Clip m_Clip;
    /// <summary>
    /// Signal reads this node's parts when its moment comes, not when the clip is described.
    /// </summary>
    private readonly Node m_Node;

    internal ClipBuilder(Clip clip, Node node)
    {
        m_Clip = clip;
        m_Node = node;
    }

    public ClipBuilder Loop()
    {
        // The clip keeps this false when its length is 0, since such a clip has no time to repeat.
        m_Clip.IsLoop = true;
        return this;
    }

    public ClipBuilder On(Clock clock)
    {
        m_Clip.Clock = clock;
        return this;
    }

    /// <summary>Calls when the clip comes there, forwards.</summary>
    public ClipBuilder At(float time, Action call)
    {
        // Calls of the same time run in the order they were added.
        m_Clip.Add(time, call);
        return this;
    }

    /// <summary>Reaches every <see cref="ISignalReceiver"/> on the clip's node.</summary>
    public ClipBuilder Signal(float at, object data) => At(at, () =>
        {
            // By index, with the count read anew each round, so a receiver may add or remove parts
            // without breaking the loop.
            for (int i = 0; i < m_Node.Parts.Count; i++)
                (m_Node.Parts[i] as ISignalReceiver)?.OnSignal(data);
        });

    /// <summary>Lays something on a track of the game's own.</summary>
    public ClipBuilder Track(ITrack track, object clip, float at, float seconds)
    {
        m_Clip.Add(track, clip, at, seconds);
        return this;
    }

    /// <summary>
    /// AtOnce, not 0: a 0 would stretch the key to the clip's end. The switch is thrown as soon as
    /// the playhead reaches the time, and taken back when it moves before it.
    /// </summary>
    public ClipBuilder Active(string node, bool on, float at = 0) => Add(node, at, Clip.AtOnce, default, n => new SwitchChange(n, on));

    /// <summary>Plays a model's own animation.</summary>
    public ClipBuilder Animate(string node, string animation, float at = 0, float seconds = 0) =>
        Add(node, at, seconds, default, n => new AnimationChange(n, animation, seconds > 0 ? seconds : m_Clip.Length - at));

    // Places

    public ClipBuilder LocalMoveTo(string node, Vector3 to, Ease ease = default, Vector3? from = null, float at = 0, float seconds = 0) =>
        Lead(node, Property.LocalPosition, new(to, 0), ease, from is { } f ? new(f, 0) : null, at, seconds);

    /// <summary>
    /// The number fills every component, and the axis picks the one that is written; with Axis.All,
    /// x, y and z all go to it.
    /// </summary>
    public ClipBuilder LocalMoveTo(string node, float to, Axis axis, Ease ease = default, float? from = null, float at = 0, float seconds = 0) =>
        Lead(node, Property.LocalPosition, new(to), ease, from is { } f ? new(f) : null, at, seconds, axis);

    /// <summary>One angle, the way the number says: 360 is a whole turn.</summary>
    public ClipBuilder LocalTurnTo(
        string node,
        float angle,
        Axis axis = Axis.Y,
        Ease ease = default,
        float? from = null,
        float at = 0,
        float seconds = 0
    ) => Lead(node, Property.LocalAngles, new(angle), ease, from is { } f ? new(f) : null, at, seconds, axis);

    public ClipBuilder LocalTurnTo(float angle, Axis axis = Axis.Y, Ease ease = default, float? from = null, float at = 0, float seconds = 0) =>
        LocalTurnTo("", angle, axis, ease, from, at, seconds);

    public ClipBuilder ScaleTo(
        string node,
        float to,
        Ease ease = default,
        float? from = null,
        float at = 0,
        float seconds = 0,
        Axis axis = Axis.All
    ) => Lead(node, Property.Scale, new(to), ease, from is { } f ? new(f) : null, at, seconds, axis);

    public ClipBuilder ScaleTo(float to, Ease ease = default, float? from = null, float at = 0, float seconds = 0, Axis axis = Axis.All) =>
        ScaleTo("", to, ease, from, at, seconds, axis);

    /// <summary>
    /// Each jump is a parabola: with a count of 2, a quarter of the time is the middle of the first
    /// jump, 4 * 0.5 * 0.5 = 1, so the full height. Only the difference to the last offset is
    /// added, so another key can move the node meanwhile.
    /// </summary>
    public ClipBuilder Jump(string node, float height, int count = 1, float at = 0, float seconds = 0) =>
        Add(node, at, seconds, default, n => new OffsetChange(n, Property.LocalPosition, OffsetChange.Jump(height, count)));

    /// <summary>
    /// With a vibrato of 10, the swing at part 0.05 is 0.95 of the vector, and at 0.15 it is -0.85
    /// times the elasticity; an elasticity of 0 leaves out the swings to the other side.
    /// </summary>
    public ClipBuilder PunchScale(string node, Vector3 by, int vibrato = 10, float elasticity = 1, float at = 0, float seconds = 0) =>
        Add(node, at, seconds, default, n => new PunchChange(n, Property.Scale, by, vibrato, elasticity));

    /// <summary>For something that is not below the clip's node.</summary>
    public ClipBuilder PunchScale(Thing target, Vector3 by, int vibrato = 10, float elasticity = 1) =>
        Add("", 0, 0, default, _ => new PunchChange(target, Property.Scale, by, vibrato, elasticity));

    public ClipBuilder PunchPosition(string node, Vector3 by, int vibrato = 10, float elasticity = 1, float at = 0, float seconds = 0) =>
        Add(node, at, seconds, default, n => new PunchChange(n, Property.LocalPosition, by, vibrato, elasticity));

    public ClipBuilder PunchRotation(string node, Vector3 by, int vibrato = 10, float elasticity = 1, float at = 0, float seconds = 0) =>
        Add(node, at, seconds, default, n => new PunchChange(n, Property.LocalAngles, by, vibrato, elasticity));

    /// <summary>
    /// A given start passes property and axis as the key's value. The first key added with that
    /// pair on that path shows its start from the clip's beginning; without a start, nothing is
    /// touched before the key is due.
    /// </summary>
    private ClipBuilder Lead(string node, Property property, Vector4 to, Ease ease, Vector4? from, float at, float seconds, Axis axis = Axis.All) =>
        Add(node, at, seconds, ease, n => new PropertyChange(n, property, to, axis, from), from is null ? null : (property, axis));

    /// <summary>
    /// In a clip of 2 seconds, a key at 0.5 with 0 seconds lasts 1.5.
    /// </summary>
    private ClipBuilder Add(string node, float at, float seconds, Ease ease, Func<Node, Change> make, object? value = null)
    {
        m_Clip.Add(node, at, seconds, ease, make, value);
        return this;
    }
}
