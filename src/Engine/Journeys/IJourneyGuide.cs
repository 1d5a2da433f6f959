namespace Tumbrix.Engine;

/// <summary>What only the game can tell a journey. It is a service of the process, and is asked whether the game runs or not.</summary>
public interface IJourneyGuide
{
    /// <summary>The button that leads to the home page. While it can be pressed, nothing stands in the way.</summary>
    string HomeButton { get; }

    /// <summary>Names of what ends a screen, the most harmless first. Each also stands for the name with "Button" behind it.</summary>
    IReadOnlyList<string> WaysOut { get; }

    IReadOnlyCollection<string> Languages { get; }

    /// <summary>Labels that show follow it at once.</summary>
    string Language { get; set; }

    /// <summary>The name of the screen or popup in front.</summary>
    string TopScreen { get; }

    bool IsOnHomePage { get; }

    /// <summary>Nothing is shown, and nothing waits to be.</summary>
    bool IsQuiet { get; }

    /// <summary>While a fight is on and nothing covers it: the cheat keys that win and lose a part of it.</summary>
    (Key Win, Key Lose)? FightKeys { get; }

    /// <summary>Options of the debug panel that only bring sooner what play would bring.</summary>
    IReadOnlyList<string> Favours { get; }

    /// <summary>Addresses that lead somewhere in the game.</summary>
    IReadOnlyList<string> Links { get; }

    /// <summary>How much the player has of each thing that can be won or bought.</summary>
    IReadOnlyDictionary<string, long> Possessions { get; }

    /// <summary>An error that a sound game logs too, such as the backend's while the server is off. Asked from any thread.</summary>
    bool Excuses(string error);
}
