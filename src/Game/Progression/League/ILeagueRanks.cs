namespace Tumbrix.Progression;

/// <summary>How the leagues look.</summary>
public interface ILeagueRanks
{
    /// <summary>None for a league that isn't there.</summary>
    Sprite? GetBigIcon(int leagueId);
}

/// <summary>There are no leagues yet.</summary>
public sealed class NullLeagueRanks : ILeagueRanks
{
    public Sprite? GetBigIcon(int leagueId) => null;
}
