namespace Tumbrix.Progression;

/// <summary>Where the player stands among others: rivals are made up around it.</summary>
public interface IPlayerStanding
{
    /// <summary>0 while the league is not known.</summary>
    int LeagueId { get; }

    int LeaguesCount { get; }

    /// <summary>Index of the base that he is building.</summary>
    int BaseProgressIndex { get; }
}
