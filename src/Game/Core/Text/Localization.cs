using System.Globalization;
using System.Runtime.CompilerServices;

namespace Tumbrix.Core;

/// <summary>
/// Every text that the player reads, by key, from the tables under content/texts: one for each feature, with a column for each language.
/// A text that was handed out is known again by its identity, so a label that shows it follows the language without its screen's help.
/// </summary>
public static class Localization
{
    private const string English = "EN",
        EnglishOfEurope = "en-150";

    private static readonly ConditionalWeakTable<string, Func<string>> s_Recipes = [];
    private static Dictionary<string, Dictionary<string, string>>? s_Set;
    private static HashSet<string> s_Keys = [];
    private static string s_LanguageCode = English;
    private static (string Language, CultureInfo Culture)? s_Numbers;

    static Localization() =>
        App.Ended += () =>
        {
            s_Set = null;
            s_Numbers = null;
            ForcedLanguage = null;
            LongestMode = false;
        };

    /// <summary>Raised when the labels have been translated: for what else depends on the language.</summary>
    public static Signal LanguageChanged { get; } = new();

    /// <summary>Overrides the player's language, for developers who look at layouts.</summary>
    public static string? ForcedLanguage { get; set; }

    /// <summary>Shows the longest translation of each text.</summary>
    public static bool LongestMode { get; set; }

    public static string LanguageCode
    {
        get
        {
            Mount();
            return ForcedLanguage ?? s_LanguageCode;
        }
    }

    /// <summary>For all that is shown: 15,000 and 0.99, or 15.000 and 0,99. Logs and what is sent use the invariant culture.</summary>
    public static CultureInfo Culture
    {
        get
        {
            string language = LanguageCode;
            if (s_Numbers?.Language != language)
                s_Numbers = (language, CultureOf(language));
            return s_Numbers.Value.Culture;
        }
    }

    public static bool IsRightToLeftLanguage => LanguageCode == "HE";

    public static IReadOnlyCollection<string> LanguageCodes => Mount().Keys;

    public static IReadOnlyCollection<string> TranslationKeys
    {
        get
        {
            Mount();
            return s_Keys;
        }
    }

    public static void SetLanguage(string code)
    {
        Mount();
        s_LanguageCode = code;
        TranslateAll();
    }

    public static void TranslateAll()
    {
        foreach (var label in Scenes.All(new List<Text>(), inactive: true))
            if (s_Recipes.TryGetValue(label.Value, out var write))
                label.Value = write();
        LanguageChanged.Invoke();
    }

    /// <summary>For a text that is put together in code, as in <c>Compose(() => $"{GetTranslation(key)}: {count}")</c>: it follows the language too.</summary>
    public static string Compose(Func<string> write)
    {
        // A copy, because the function may answer with a text that has a recipe of its own.
        string text = new(write());
        if (text.Length > 0)
            s_Recipes.Add(text, () => Compose(write));
        return text;
    }

    public static bool KeyExist(string key)
    {
        Mount();
        return s_Keys.Contains(key);
    }

    /// <summary>Empty, with an error in the log, when nobody wrote the text.</summary>
    public static string GetTranslation(string key, string? languageCode = null)
    {
        var set = Mount();
        if (!s_Keys.Contains(key))
        {
            Log.Error($"Key: <color=cyan>{key}</color> doesn't exist.");
            return "";
        }
        if (LongestMode)
            return Longest(key);
        // A text that is not translated yet shows in English.
        if (set.TryGetValue(languageCode ?? LanguageCode, out var texts) && texts.TryGetValue(key, out string? found) && found.Length > 0)
            return found;
        return set.TryGetValue(English, out var english) ? english.GetValueOrDefault(key, "") : "";
    }

    /// <summary>Arguments that are translations themselves follow the language with it.</summary>
    public static string GetFormattedTranslation(string key, params object?[] args) => Compose(() => Format(key, args));

    /// <summary>Translations anew, and amounts as they are written elsewhere.</summary>
    private static object? Translated(object? argument) =>
        argument switch
        {
            string text when s_Recipes.TryGetValue(text, out var write) => write(),
            int number => number.ToString("N0", Culture),
            _ => argument,
        };

    private static string Format(string key, object?[] args)
    {
        string translation = GetTranslation(key);
        try
        {
            return string.Format(Culture, translation, Array.ConvertAll(args, Translated));
        }
        catch (FormatException e)
        {
            ZorvicLogger.LogException($"Localization::GetFormattedTranslation format exception for key {key} and localized key {translation}", e);
            return translation;
        }
    }

    private static CultureInfo CultureOf(string language)
    {
        var numbers = (NumberFormatInfo)NumberFormatInfo.InvariantInfo.Clone();
        (numbers.NumberDecimalSeparator, numbers.NumberGroupSeparator) = language switch
        {
            "DE" or "ES" or "ID" or "IT" or "PT" => (",", "."),
            "FR" or "RU" => (",", "\u00a0"),
            _ => (".", ","),
        };
        (numbers.PercentDecimalSeparator, numbers.PercentGroupSeparator) = (numbers.NumberDecimalSeparator, numbers.NumberGroupSeparator);
        // 50 %, or 50%.
        numbers.PercentPositivePattern = numbers.PercentNegativePattern = language is "DE" or "ES" or "FR" or "RU" ? 0 : 1;
        var culture = (CultureInfo)CultureOfDates(language).Clone();
        culture.NumberFormat = numbers;
        return culture;
    }

    /// <summary>The system's, if it speaks the same language.</summary>
    private static CultureInfo CultureOfDates(string language)
    {
        var system = CultureInfo.CurrentCulture;
        return system.TwoLetterISOLanguageName.Equals(language, StringComparison.OrdinalIgnoreCase) ? system
            : language == English ? CultureInfo.GetCultureInfo(EnglishOfEurope)
            : CultureInfo.GetCultureInfo(language.ToLowerInvariant());
    }

    private static Dictionary<string, Dictionary<string, string>> Mount()
    {
        if (s_Set is not null)
            return s_Set;
        s_Set = [];
        s_Keys = [];
        foreach (var table in TextTable.All())
            Add(table);
        if (s_Set.Count == 0)
            Log.Error("No valid Localization dataset could be load.");

        string wanted = CodeOf(Device.Language);
        s_LanguageCode = s_Set.ContainsKey(wanted) ? wanted : English;
        if (s_LanguageCode != wanted)
            Log.Warn($"{wanted} is not defined in the localization registry. Switching to English as default.");
        return s_Set;
    }

    private static void Add(TextTable table)
    {
        foreach (var (key, texts) in table.Rows)
        {
            s_Keys.Add(key);
            Func<string> write = () => GetTranslation(key);
            for (int i = 0; i < Math.Min(texts.Count, table.LanguageCodes.Count); i++)
            {
                if (!s_Set!.TryGetValue(table.LanguageCodes[i], out var registry))
                    s_Set[table.LanguageCodes[i]] = registry = [];
                if (!registry.TryAdd(key, texts[i]))
                    Log.Error($"content/{table.File}: the key '{key}' is there already");
                else if (texts[i].Length > 0)
                    s_Recipes.Add(texts[i], write);
            }
        }
    }

    /// <summary>The code of a language as the system names it, such as "pt-BR".</summary>
    public static string CodeOf(string systemLanguage)
    {
        string[] parts = systemLanguage.ToUpperInvariant().Split('-');
        return parts[0] switch
        {
            "ZH" => parts.Any(p => p is "TW" or "HK" or "MO" or "HANT") ? "ZH-TW" : "ZH-CN",
            "IW" => "HE",
            "IN" => "ID",
            "AR" or "FR" or "DE" or "HE" or "ID" or "IT" or "JA" or "KO" or "PT" or "RU" or "ES" or "TH" => parts[0],
            _ => English,
        };
    }

    private static string Longest(string key) =>
        Mount().Values.Select(t => t.GetValueOrDefault(key, "")).Aggregate("", (kept, text) => RoughLength(text) > RoughLength(kept) ? text : kept);

    /// <summary>Wide letters count twice as much as others, thin ones half.</summary>
    private static int RoughLength(string text)
    {
        int length = 0;
        foreach (char c in text)
            length += c switch
            {
                'M' or 'W' or 'm' or 'w' => 4,
                'I' or 'i' or 'l' => 1,
                _ => 2,
            };
        return length;
    }
}
