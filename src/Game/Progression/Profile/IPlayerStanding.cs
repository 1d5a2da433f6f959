namespace Tumbrix.Progression;

/// <summary>Where the player stands among others: rivals are made up around it.</summary>
public interface IPlayerStanding
{
    /// <summary>0 while the league is not known.</summary>
    int LeagueId { get; }

    int LeaguesCount { get; }

    /// <summary>Index of the base that he is building, or of the last one that he built before his city.</summary>
    int BaseProgressIndex { get; }
}
