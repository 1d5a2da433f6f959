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
        Localization.LongestMode = false;
        Localization.ForcedLanguage = codes[m_ForcedIndex];
        Localization.TranslateAll();
    }

    private void ShowLongest()
    {
        Localization.LongestMode = true;
        Localization.TranslateAll();
    }
}
