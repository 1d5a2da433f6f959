using System.Text.RegularExpressions;
using Tumbrix.Core;

namespace Tumbrix.Tests;

public sealed partial class TranslationTests
{
    [Fact]
    public void Every_translation_belongs_to_an_English_text_and_has_the_same_places_for_numbers()
    {
        using var run = Headless.Start();
        foreach (string key in Localization.TranslationKeys)
        {
            string english = Localization.GetTranslation(key, "EN");
            Assert.True(english.Length > 0, $"{key} has no English text");
            foreach (string code in Localization.LanguageCodes)
                Assert.True(Places(english).SequenceEqual(Places(Localization.GetTranslation(key, code))), $"{key} differs in {code}");
        }
    }

    private static IEnumerable<string> Places(string text) => Place().Matches(text).Select(m => m.Value).Order();

    [GeneratedRegex(@"\{\d+\}")]
    private static partial Regex Place();
}
