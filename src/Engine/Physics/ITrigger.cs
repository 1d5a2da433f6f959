namespace Tumbrix.Engine;

/// <summary>Hears who enters, on the node of a body or shape that touches another. One of the two must not be solid.</summary>
public interface ITrigger
{
    void OnEnter(Thing other);
}
