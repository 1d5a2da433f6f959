namespace Tumbrix.Core;

public interface ITimedElement
{
    /// <summary>Stays registered as long as it answers true.</summary>
    bool UpdateForTime(float deltaTime);
}
