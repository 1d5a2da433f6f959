namespace Tumbrix.Core;

/// <summary>Keys that are held together, the last one pressed last, and what they do.</summary>
public sealed class ShortCut(IReadOnlyList<Key> keys, Action action)
{
    public void TryExecute()
    {
        if (Keys.Down(keys[^1]) && keys.All(k => k == keys[^1] || Keys.Held(k)))
            action();
    }

    public void TryExecute(IReadOnlyCollection<Key> pressed)
    {
        if (pressed.Count == keys.Count && keys.All(pressed.Contains))
            action();
    }

    /// <summary>The same callback on the same keys, in whatever order.</summary>
    public bool IsShortcut(ShortCut other) => other.IsFor(action) && other.HasKeys(keys);

    private bool IsFor(Action what) => action == what;

    private bool HasKeys(IReadOnlyList<Key> others) => others.Count == keys.Count && keys.All(others.Contains);
}
