/*
 * Works out simulated players from a number between 0 and 4999, so that none has to be stored. At
 * leads from a place in an event to a number, and Id from the number to an id. Entry goes back
 * from an id to the number, and from there to name, avatar, country and badge; points and position
 * come from the caller.
 */
using System.Globalization;
using BackendHttp;

namespace Tumbrix.Server;

/// <summary>The 5000 players that nobody plays. Every id has one face on all routes.</summary>
internal sealed class SimulatedPlayers(int avatars)
{
    /// <summary>
    /// The product of 100 beginnings and 50 endings, so each number has its own pair; change the
    /// three together. It must also share no factor with the 1237 in At, which keeps 5000
    /// successive places apart. If an event's roll gives 4500, place 1 is (4500 + 1237) % 5000 =
    /// 737.
    /// </summary>
    public const int Count = 5000;

    /// <summary>
    /// Numbers 0 to 49 have a badge. Number 7, for example, gets best position 8 and counter 1 + 7
    /// % 5 = 3.
    /// </summary>
    private const int Badged = 50;
    private const string Prefix = "sim-";

    /// <summary>
    /// Chosen by the last two digits of the number, the ending by the digits before them: 1234
    /// takes entries 34 and 12, "JunoToad". A change of order in either list renames players.
    /// </summary>
    private static readonly string[] s_Beginnings =
    [
        "Mira",
        "Leo",
        "Nova",
        "Kai",
        "Luna",
        "Max",
        "Zoe",
        "Finn",
        "Ivy",
        "Rex",
        "Mia",
        "Jax",
        "Ella",
        "Otto",
        "Ruby",
        "Hugo",
        "Lila",
        "Theo",
        "Nina",
        "Axel",
        "Cleo",
        "Milo",
        "Vera",
        "Enzo",
        "Tara",
        "Gus",
        "Romy",
        "Nico",
        "Lola",
        "Ben",
        "Yara",
        "Sam",
        "Elsa",
        "Tom",
        "Juno",
        "Bo",
        "Dana",
        "Ravi",
        "Hana",
        "Kenji",
        "Aiko",
        "Omar",
        "Leila",
        "Igor",
        "Olga",
        "Pia",
        "Lars",
        "Freya",
        "Sven",
        "Inga",
        "Paco",
        "Rosa",
        "Diego",
        "Carla",
        "Luis",
        "Ana",
        "Joao",
        "Bia",
        "Rui",
        "Ines",
        "Marco",
        "Gina",
        "Luca",
        "Sofia",
        "Remi",
        "Chloe",
        "Jules",
        "Manon",
        "Felix",
        "Greta",
        "Emil",
        "Frida",
        "Oskar",
        "Lotta",
        "Piotr",
        "Kasia",
        "Jan",
        "Ewa",
        "Mehmet",
        "Elif",
        "Can",
        "Defne",
        "Arjun",
        "Priya",
        "Dev",
        "Asha",
        "Minh",
        "Linh",
        "Bao",
        "Mai",
        "Sky",
        "Ace",
        "Duke",
        "Pip",
        "Ziggy",
        "Turbo",
        "Captain",
        "Lady",
        "Mister",
        "Tiny",
    ];

    private static readonly string[] s_Endings =
    [
        "Fox",
        "Wolf",
        "Bear",
        "Owl",
        "Hawk",
        "Lynx",
        "Otter",
        "Panda",
        "Tiger",
        "Shark",
        "Moose",
        "Bee",
        "Toad",
        "Crab",
        "Yak",
        "Star",
        "Moon",
        "Storm",
        "Spark",
        "Blaze",
        "Frost",
        "Rock",
        "Bolt",
        "Wave",
        "Leaf",
        "Pixel",
        "Rocket",
        "Boots",
        "Hat",
        "Cake",
        "Waffle",
        "Noodle",
        "Pickle",
        "Mango",
        "Peach",
        "Kiwi",
        "Bean",
        "Nut",
        "Taco",
        "Bun",
        "77",
        "99",
        "42",
        "2000",
        "XL",
        "Pro",
        "Jr",
        "Zen",
        "Ninja",
        "Boss",
    ];

    /// <summary>
    /// Picked by a roll times the length, so the list may have any length above 0; a roll of 0.37
    /// gives 7.4 and thus entry 7, "MX". Another length moves players to other countries.
    /// </summary>
    private static readonly string[] s_Countries =
    [
        "US",
        "GB",
        "DE",
        "FR",
        "ES",
        "IT",
        "BR",
        "MX",
        "CA",
        "AU",
        "JP",
        "KR",
        "IN",
        "TR",
        "PL",
        "NL",
        "SE",
        "PT",
        "ID",
        "AR",
    ];

    /// <summary>Who stands at a place of an event; nobody stands there twice.</summary>
    public static int At(string eventId, int place) => ((int)(Count * Dice.Roll(eventId)) + 1237 * place) % Count;

    public static string Id(int number) => Prefix + number;

    /// <summary>The face of any id that belongs to no account; one from elsewhere borrows a player's.</summary>
    public PlayerData Entry(string id, int points = 0, int position = 0)
    {
        // The single & makes all three tests run, so that number is assigned even without the
        // prefix; && would not compile with its use below. Math.Min keeps the slice inside an id
        // shorter than the prefix. NumberStyles.None admits digits only, so "sim--1" cannot give a
        // negative index, and "sim-5000" fails the last test.
        bool isOwn =
            id.StartsWith(Prefix, StringComparison.Ordinal)
            & int.TryParse(id.AsSpan(Math.Min(Prefix.Length, id.Length)), NumberStyles.None, CultureInfo.InvariantCulture, out int number)
            & number < Count;
        if (!isOwn)
            number = (int)(Count * Dice.Roll(id));
        // Avatar and country are rolled from this id and not from the one given, so that a
        // borrowed face agrees with its name in every part. "sim-007" likewise looks like "sim-7".
        string self = Id(number);
        return new()
        {
            Badge = number < Badged ? new() { BestPosition = number + 1, Counter = 1 + number % 5 } : new(),
            UserId = id,
            DisplayName = s_Beginnings[number % 100] + s_Endings[number / 100],
            AvatarUrl = "",
            AvatarId = $"ProfileAvatars_{FaceOf(self)}",
            Points = points,
            PositionInRanking = position,
            CountryCode = s_Countries[(int)(s_Countries.Length * Dice.Roll(self + ":country"))],
        };
    }

    /// <summary>Not the first: an account begins with it, and most players would meet themselves.</summary>
    private int FaceOf(string self) => (int)(avatars * Dice.Roll(self + ":avatar")) is > 0 and var face ? face : avatars / 2;
}
