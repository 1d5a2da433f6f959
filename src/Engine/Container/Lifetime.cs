namespace Tumbrix.Engine;

/// <summary>
/// Ends once, and with it the tasks and the listening that were begun for its time. A service is given that of its container;
/// a component is one itself, and has another in <see cref="Component.WhileOn"/>.
/// </summary>
public sealed class Lifetime : IDisposable
{
    private readonly CancellationTokenSource m_Source = new();
    private readonly CancellationTokenRegistration m_Place;

    public Lifetime() { }

    /// <summary>A shorter one, as that of a visit or a round: it ends when it is disposed, and at the latest with the other.</summary>
    public Lifetime(Lifetime within) => m_Place = within.Token.Register(Dispose);

    /// <summary>One that is over already.</summary>
    internal static Lifetime Past { get; } = MakePast();

    public CancellationToken Token => m_Source.Token;

    public void Dispose()
    {
        m_Place.Dispose();
        m_Source.Cancel();
    }

    private static Lifetime MakePast()
    {
        var past = new Lifetime();
        past.Dispose();
        return past;
    }
}
