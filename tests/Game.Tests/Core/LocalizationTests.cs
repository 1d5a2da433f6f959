/*
 * Tests how texts are looked up, formatted and kept up to date when the language changes. The
 * constructor swaps the static content folder for a temporary one with two small tables and sends
 * log lines to m_Errors; Dispose puts the real folder back. Tests that read texts choose the
 * language first, and labels are created in the Headless run that the fixture holds.
 */
using System.Globalization;
using Tumbrix.Core;

namespace Tumbrix.Tests;

public sealed class LocalizationTests : IDisposable
{
    private readonly string m_Real = Content.Folder;
    private readonly string m_Folder = Directory.CreateTempSubdirectory("tumbrix-").FullName;
    private readonly Headless m_Run = Headless.Start();
    private readonly List<string> m_Errors = [];

    public LocalizationTests()
    {
        // The handler comes before the new folder, so that faults told while the tables are read
        // land in the list.
        Log.Handler = line => m_Errors.Add(line.Text);
        Directory.CreateDirectory(Path.Combine(m_Folder, "texts"));
        // Hello is in both tables, and the first one counts. Missing has no French text and names
        // a place that its test does not fill.
        File.WriteAllText(
            Path.Combine(m_Folder, "texts/a.csv"),
            "key,EN,FR\nHello,\"Hello, {0}\",\"Bonjour \"\"{0}\"\"\"\nWide,mmm,iiiii\nMissing,{2},\n"
        );
        File.WriteAllText(Path.Combine(m_Folder, "texts/b.csv"), "key,EN\nHello,again\nOther,Other\n");
        Content.Folder = m_Folder;
    }

    public void Dispose()
    {
        m_Run.Dispose();
        Content.Folder = m_Real;
        Directory.Delete(m_Folder, recursive: true);
    }

    [Fact]
    public void Texts_follow_the_language_and_fall_back_to_English()
    {
        Localization.SetLanguage("EN");
        Assert.Equal("Hello, Bob", Localization.GetFormattedTranslation("Hello", "Bob"));
        Assert.Equal("Hello, 2,280", Localization.GetFormattedTranslation("Hello", 2280));
        var label = m_Run.Create<Label>();
        Assert.Equal("mmm", label.Value);
        Localization.SetLanguage("FR");
        Assert.Equal("iiiii", label.Value);
        Assert.Equal("Bonjour \"Bob\"", Localization.GetFormattedTranslation("Hello", "Bob"));
        // This table has no French column, so the English text is given.
        Assert.Equal("Other", Localization.GetTranslation("Other"));
        // Width decides and not the number of letters: mmm wins over the five letters of iiiii.
        Localization.LongestMode = true;
        Assert.Equal("mmm", Localization.GetTranslation("Wide"));
    }

    [Fact]
    public void A_label_follows_the_language_with_its_arguments_but_a_name_that_only_looks_like_a_text_stays()
    {
        Localization.SetLanguage("EN");
        // The last label has the letters of the English Wide but did not come from Localization,
        // so it must stay as it is. Joining strings makes a new one, so Compose gets a function
        // that can be called again in the next language.
        var labels = new[]
        {
            Localization.GetTranslation("Wide"),
            Localization.GetFormattedTranslation("Hello", Localization.GetTranslation("Wide")),
            Localization.Compose(() => Localization.GetTranslation("Wide") + " 3"),
            "mmm",
        }
            .Select(text => m_Run.Create<Text>(values: label => label.Value = text))
            .ToArray();
        Localization.SetLanguage("FR");
        Assert.Equal(["iiiii", "Bonjour \"iiiii\"", "iiiii 3", "mmm"], labels.Select(label => label.Value));
        Localization.SetLanguage("EN");
        Assert.Equal(["mmm", "Hello, mmm", "mmm 3", "mmm"], labels.Select(label => label.Value));
    }

    [Theory]
    [InlineData("fr-CH", "FR", "31.12.2026 17:00 0,5")]
    [InlineData("fr-CH", "EN", "31/12/2026 17:00 0.5")]
    [InlineData("en-US", "DE", "31.12.2026 17:00 0,5")]
    [InlineData("fa-IR", "EN", "31/12/2026 17:00 0.5")]
    public void Dates_and_prices_are_written_in_the_games_language(string system, string language, string expected)
    {
        Localization.ForcedLanguage = language;
        var before = CultureInfo.CurrentCulture;
        try
        {
            // French on fr-CH writes the date with dots, as in Switzerland. English comes with the
            // day first and 24 hours on both systems, and fa-IR must not bring in the year of the
            // Persian calendar.
            CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(system);
            Assert.Equal(expected, string.Format(Localization.Culture, "{0:d} {0:t} {1}", new DateTime(2026, 12, 31, 17, 0, 0), 0.5));
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void Faults_in_texts_are_told_and_harm_nobody()
    {
        Localization.SetLanguage("EN");
        // Keys are told apart by case, and an unknown one gives an empty text.
        Assert.Equal("", Localization.GetTranslation("hello"));
        // Two arguments fill {0} and {1}, so {2} has no value and the text comes back unformatted.
        Assert.Equal("{2}", Localization.GetFormattedTranslation("Missing", 1, 2));
        Assert.Contains("content/texts/b.csv: the key 'Hello' is there already", m_Errors);
        Assert.Contains("Key: <color=cyan>hello</color> doesn't exist.", m_Errors);
        Assert.Contains(m_Errors, e => e.Contains("format exception for key Missing and localized key {2}"));
    }

    /// <summary>
    /// The script decides for zh-Hant-HK, a bare zh gives ZH-CN, and Swedish falls back to English.
    /// </summary>
    [Theory]
    [InlineData("de-AT", "DE")]
    [InlineData("zh-Hant-HK", "ZH-TW")]
    [InlineData("zh", "ZH-CN")]
    [InlineData("sv-SE", "EN")]
    public void The_system_names_the_language(string system, string expected) => Assert.Equal(expected, Localization.CodeOf(system));

    private sealed class Label : Component
    {
        private Text m_Text = null!;
        public string Value => m_Text.Value;

        protected override void Build(Builder b) => b.Child("Text", c => c.With(out m_Text).With<Translator>(t => t.Key = "Wide"));
    }
}
