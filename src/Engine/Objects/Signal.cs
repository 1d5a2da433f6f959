namespace Tumbrix.Engine;

/// <summary>
/// An event whose listeners say until when they listen, so that nobody has to take himself off again:
/// <code>
/// m_Wallet.OnCoinsChanged.Listen(this, Refresh, now: true);   // a component, until it is destroyed; and at once, for the first value
/// m_Wallet.OnCoinsChanged.Listen(WhileOn, Refresh);           // said in its OnEnable: until it is switched off
/// wallet.OnCoinsChanged.Listen(lifetime, Save);               // a service, which is given its Lifetime: until its scene closes
/// wallet.OnCoinsChanged.Listen(m_Visit = new(lifetime), Save); // until m_Visit.Dispose(), and no longer than the scene
/// </code>
/// What a component tells only to the one that made it, as a button does, stays a plain event: both end together.
/// </summary>
public sealed class Signal : Listeners<Action>
{
    /// <param name="now">Also calls it now: so the first value is shown as the later ones are.</param>
    public void Listen(Lifetime until, Action heard, bool now = false)
    {
        Add(until, heard);
        if (now)
            heard();
    }

    public void Invoke() => All?.Invoke();
}

/// <summary>A <see cref="Signal"/> that brings a value.</summary>
public sealed class Signal<T> : Listeners<Action<T>>
{
    public void Listen(Lifetime until, Action<T> heard) => Add(until, heard);

    /// <summary>Also calls it now, with the value as it stands.</summary>
    public void Listen(Lifetime until, Action<T> heard, T first)
    {
        Add(until, heard);
        heard(first);
    }

    public void Invoke(T value) => All?.Invoke(value);
}

/// <summary>A <see cref="Signal"/> that brings two values.</summary>
public sealed class Signal<T1, T2> : Listeners<Action<T1, T2>>
{
    public void Listen(Lifetime until, Action<T1, T2> heard) => Add(until, heard);

    public void Invoke(T1 first, T2 second) => All?.Invoke(first, second);
}

/// <summary>They are called in the order in which they came, on the list as it stood when the call began.</summary>
public abstract class Listeners<TCall>
    where TCall : Delegate
{
    public bool IsHeard => All is not null;

    private protected TCall? All { get; private set; }

    private protected void Add(Lifetime until, TCall heard)
    {
        All = (TCall)Delegate.Combine(All, heard);
        until.Token.Register(() => All = (TCall?)Delegate.Remove(All, heard));
    }
}
