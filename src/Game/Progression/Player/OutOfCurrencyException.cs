namespace Tumbrix.Progression;

/// <summary>Logged, never thrown, when somebody spends what isn't there.</summary>
public sealed class OutOfCurrencyException : Exception
{
    public OutOfCurrencyException() { }

    public OutOfCurrencyException(string message)
        : base(message) { }

    public OutOfCurrencyException(string message, Exception innerException)
        : base(message, innerException) { }
}
