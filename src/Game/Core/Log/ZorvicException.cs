namespace Tumbrix.Core;

/// <summary>Carries a logged error to the log of exceptions. It is never thrown.</summary>
public sealed class ZorvicException : Exception
{
    public ZorvicException(string message)
        : base(message) { }

    public ZorvicException(string message, Exception inner)
        : base(message, inner) { }
}
