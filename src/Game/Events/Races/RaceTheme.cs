/*
 * Holds one fixed set of looks, texts and screen types for each kind of race. Code that has to
 * open a screen or show an icon asks Of for the set that matches the manager's current race type,
 * and need not branch on the type itself.
 */
using BackendHttp;

namespace Tumbrix.Events;

/// <summary>What the screens and widgets of the two kinds of race differ in.</summary>
public sealed record RaceTheme(
    PiggyRaceType Type,
    string Look,
    string Icon,
    string PointsIcon,
    string TitleKey,
    string InvitationKey,
    string PointsKey,
    Type LaunchScreen,
    Type InfoScreen,
    Type MainScreen,
    Type ResultScreen
)
{
    /// <summary>
    /// The arguments go by position, and six neighbours are plain strings, so two swapped ones
    /// would still compile.
    /// </summary>
    public static readonly RaceTheme Bricks = new(
        PiggyRaceType.ORIGINAL,
        "race",
        "icons/flag",
        "icons/brick",
        "Race_Title",
        "Piggy_Launch_Info",
        "Race_InfoPoints",
        typeof(PiggyRaceLaunchScreen),
        typeof(PiggyRaceInfoScreen),
        typeof(PiggyRaceMainScreen),
        typeof(PiggyRaceResultScreen)
    );

    public static readonly RaceTheme Space = new(
        PiggyRaceType.SPACE,
        "space-race",
        "icons/rocket",
        "icons/rocket",
        "SpaceRace_Title",
        "SpaceRace_Launch_Info",
        "SpaceRace_InfoPoints",
        typeof(SpaceRaceLaunchScreen),
        typeof(SpaceRaceInfoScreen),
        typeof(SpaceRaceMainScreen),
        typeof(SpaceRaceResultScreen)
    );

    public bool IsSpace => Type == PiggyRaceType.SPACE;

    /// <summary>
    /// Every type but SPACE gets the Bricks set.
    /// </summary>
    public static RaceTheme Of(IPiggyRaceManager manager) => manager.PiggyRaceType == PiggyRaceType.SPACE ? Space : Bricks;
}
