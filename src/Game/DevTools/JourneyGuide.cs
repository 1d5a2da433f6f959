/*
 * Answers an automatic journey's questions about where the game stands, which buttons lead out,
 * and which errors do not count. The state is read afresh at each question through the core
 * scene's Instantiator. While that scene is missing, the answers fall back to "Scene", false or
 * empty instead of failing.
 */
using Tumbrix.Backend;
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>What a journey must know of this game to find home by itself.</summary>
public sealed class JourneyGuide : IJourneyGuide
{
    public string HomeButton => "NavBarController/HomeScreen";

    public IReadOnlyList<string> WaysOut { get; } =
    ["Close", "Continue", "Skip", "NoThanks", "Later", "Cancel", "Back", "Home", "Claim", "Collect", "Ok", "TapToBuild", "Accept"];

    public IReadOnlyCollection<string> Languages => Localization.LanguageCodes;

    public string Language
    {
        get => Localization.LanguageCode;
        set => Localization.SetLanguage(value);
    }

    /// <summary>
    /// A toast wins over a popup and a popup over a screen, so the name is that of the topmost one.
    /// </summary>
    public string TopScreen => (Frame?.GetTopToast() ?? Frame?.GetTopPopup() ?? Frame?.GetTopScreen())?.GetType().Name ?? "Scene";

    /// <summary>
    /// The pattern is false for a missing screen too. Both the menu and its home page must be
    /// active.
    /// </summary>
    public bool IsOnHomePage => Frame?.GetScreen<MainMenuScreen>() is { ActiveInTree: true, HomeScreen.ActiveInTree: true };

    /// <summary>
    /// Comparing with true turns the null of a missing core into false.
    /// </summary>
    public bool IsQuiet => Core?.Resolve<HomeScreenSequenceRunner>().IsQuiet == true;

    /// <summary>
    /// Null anywhere but on the game screen, popups and toasts over it included, because TopScreen
    /// then names those.
    /// </summary>
    public (Key Win, Key Lose)? FightKeys => TopScreen == nameof(GameScreen) ? (Key.N, Key.D) : null;

    public IReadOnlyList<string> Favours { get; } =
    [
        "GiveCoins",
        "AddBricks",
        "GoAlmostToNextDiorama",
        "MakeNextDropCertain",
        "MakeWheelReady",
        "NextLevelCanBeRevived",
        "SendGift",
        "AddInvite",
        "AddPlayerWin",
    ];

    public IReadOnlyList<string> Links { get; } =
    [
        "tumbrix://home",
        "tumbrix://shop",
        "tumbrix://armory",
        "tumbrix://season",
        "tumbrix://champions-league",
        "tumbrix://home/widgets/treasure-hunt",
    ];

    public IReadOnlyDictionary<string, long> Possessions => Core?.New<Possessions>().Count() ?? [];

    /// <summary>
    /// Looked up each time and not kept, so no Instantiator of an unloaded scene is held on to.
    /// </summary>
    private static Instantiator? Core => Scenes.Find(SceneNumbers.Core)?.Instantiator;

    private static UIFrame? Frame => Core?.Resolve<UIFrame>();

    /// <summary>
    /// The "and" binds tighter than the "or": backend errors are excused only while offline is
    /// forced, the others at any time. The literal texts must match the reported messages to the
    /// letter, case included.
    /// </summary>
    public bool Excuses(string error) =>
        Device.ForceOffline && error.Contains(BackendLog.Tag, StringComparison.Ordinal)
        || error.Contains(HttpTransport.NoCable, StringComparison.Ordinal)
        || error.Contains("The session is unknown or over.", StringComparison.Ordinal)
        // The hunt reports a server's clock that has gone back. A journey moves that one too.
        || error.Contains("has bad remaining time", StringComparison.Ordinal);
}
