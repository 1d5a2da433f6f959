namespace Tumbrix.Engine;

/// <summary>What an element would like to be on one axis: at least, at best, and its share of what is left over.</summary>
internal readonly record struct Want(float Min, float Best, float Flexible = 0);

/// <summary>A component whose contents have a size of their own, as a text has.</summary>
internal interface IMeasured
{
    /// <summary>The height may depend on the width, which is final when the height is asked for.</summary>
    Want Measure(int axis);
}
