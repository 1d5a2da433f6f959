/*
 * Notes where the living targets stand, mixes the positions and the rotations separately, then
 * writes them back by index. With ShuffleOnEnable this happens again at each enabling.
 */
using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>Deals out the places of a set of things in random order.</summary>
public sealed class TransformShuffle : Component
{
    public List<Node> Targets = [];
    public bool ShuffleOnEnable = true,
        ShufflePosition = true,
        ShuffleRotation;

    public void Shuffle()
    {
        // Dead nodes drop out before the places are noted, so all three lists keep the same
        // length.
        var targets = Targets.FindAll(target => target.IsAlive());
        var positions = targets.ConvertAll(target => target.Position);
        var rotations = targets.ConvertAll(target => target.Rotation);
        if (ShufflePosition)
            positions.Shuffle();
        if (ShuffleRotation)
            rotations.Shuffle();
        for (int i = 0; i < targets.Count; i++)
        {
            targets[i].Position = positions[i];
            targets[i].Rotation = rotations[i];
        }
    }

    protected override void OnEnable()
    {
        if (ShuffleOnEnable)
            Shuffle();
    }
}
