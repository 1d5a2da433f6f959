namespace Tumbrix.Core;

/// <summary>On the keypad, plus and minus make the game faster and slower, and the period brings its pace back.</summary>
public static class TimeShorcuts
{
    private const float Step = 0.1f;

    public static void AddShortcuts(CheatsManager cheats, TimeScaleManager time)
    {
        cheats.AddShortcut(Key.KeypadPlus, () => time.Pace += Step);
        cheats.AddShortcut(Key.KeypadMinus, () => time.Pace -= Step);
        cheats.AddShortcut(Key.KeypadPeriod, () => time.Pace = 1);
    }
}
