/*
 * Goes to the preferences on each access and caches nothing.
 */
namespace Tumbrix.Core;

public sealed class PlayerPrefInteger(string key)
{
    public int Value
    {
        get => Prefs.Int(key);
        set => Prefs.Set(key, value);
    }
}
