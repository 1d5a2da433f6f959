namespace Tumbrix.Progression;

/// <summary>How the leagues look.</summary>
public interface ILeagueRanks
{
    /// <summary>None for -1, which stands for a league that is not known.</summary>
    Sprite? GetBigIcon(int leagueId);
}
