namespace Tumbrix.Engine;

/// <summary>A line of a journey did not hold.</summary>
internal sealed class JourneyException(string message) : Exception(message);
