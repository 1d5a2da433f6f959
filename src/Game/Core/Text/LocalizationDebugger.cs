namespace Tumbrix.Core;

/// <summary>L shows the next language, O the longest translation of each text: to see whether the layouts hold.</summary>
public sealed class LocalizationDebugger(CheatsManager cheats) : IInitialize
{
    private int m_ForcedIndex = -1;

    public void Initialize()
    {
        cheats.AddShortcut(Key.L, NextLanguage);
        cheats.AddShortcut(Key.O, ShowLongest);
    }

    private void NextLanguage()
    {
        string[] codes = [.. Localization.LanguageCodes];
        if (codes.Length == 0)
            return;
        m_ForcedIndex = (m_ForcedIndex + 1) % codes.Length;
        Translate(() => (Localization.LongestMode, Localization.ForcedLanguage) = (false, codes[m_ForcedIndex]));
    }

    private void ShowLongest() => Translate(() => Localization.LongestMode = true);

    /// <summary>Most texts are written once, when their screen is built: those are known by what they say now.</summary>
    private static void Translate(Action change)
    {
        var keys = new Dictionary<string, string>();
        foreach (string key in Localization.TranslationKeys)
            keys.TryAdd(Localization.GetTranslation(key), key);
        change();
        foreach (var text in Scenes.All(new List<Text>(), inactive: true))
            if (keys.TryGetValue(text.Value, out string? key))
                text.Value = Localization.GetTranslation(key);
        Localization.TranslateAll();
    }
}
