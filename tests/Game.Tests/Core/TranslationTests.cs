/*
 * Holds texts and data together: a translation must have the same numbered places as its English
 * text, and numbers named in English texts must be those of the game's data. Places makes the
 * first comparison possible. The second test gathers pairs of key and number from the content and
 * then looks for each number in its text, as a digit or a word.
 */
using System.Text.RegularExpressions;
using Tumbrix.Armory;
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shop;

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

    [Fact]
    public void The_numbers_that_texts_name_are_those_of_the_data()
    {
        using var run = Headless.Start();
        // The index is the number, so the data checked here must stay within 0 to 10.
        string[] words = ["no", "one", "two", "three", "four", "five", "six", "seven", "eight", "nine", "ten"];
        var packs = Content.Get<BoosterPackConfigsContainerProvider>("packs/containers")!.DefaultContainer.Configs;
        var named = new List<(string Key, int Number)>
        {
            (
                "Card_rainbow_Description",
                Content
                    .Template<ChampionUltimateController>("ultimates/templates/rainbow")!
                    .Sample.Below<SummonGateUltimate>(inactive: true)!
                    .MultiplierValue
            ),
        };
        foreach (string cannon in new[] { "twin", "brass", "horn" })
            named.Add(($"Card_{cannon}_Description", Content.Get<CannonConfig>("cannons/" + cannon)!.ShootConfig.MagazineCapacity));
        named.Add(("Offer_Cannon_Text", Content.Get<CannonConfig>("cannons/brass")!.ShootConfig.MagazineCapacity));
        named.Add(
            ("Subscription_Pitch", Content.Get<VipClubSettings>("shop/vip")!.SubscriptionRewards.Count(x => x.RewardTypeDef is UnlockCardRewardType))
        );
        // The packs share one text, so it has to name the difference of each: a premium minimum of
        // 5 over a plain one of 3 must be told as 2.
        foreach (var pack in packs)
            named.Add(("Pack_OddsText", pack.PremiumAmountOfCardTypesRange.Min - pack.AmountOfCardTypesRange.Min));
        foreach (var (key, number) in named)
        {
            string text = Localization.GetTranslation(key, "EN");
            // For 3 this finds 3, x3 or Three, but not 13 or 30.
            Assert.True(Regex.IsMatch(text, $@"\b(x?{number}|{words[number]})\b", RegexOptions.IgnoreCase), $"{key} should name {number}: {text}");
        }
    }

    /// <summary>
    /// Sorted, because a translation may put {1} before {0}. Repeats stay, so {0} twice is not the
    /// same as {0} once.
    /// </summary>
    private static IEnumerable<string> Places(string text) => Place().Matches(text).Select(m => m.Value).Order();

    [GeneratedRegex(@"\{\d+\}")]
    private static partial Regex Place();
}
