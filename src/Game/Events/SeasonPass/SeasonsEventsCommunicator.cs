namespace Tumbrix.Events;

/// <summary>Tells tasks that a season was won, so that they need not know the season pass.</summary>
public sealed class SeasonsEventsCommunicator
{
    public Signal<OnSeasonWonData> OnSeasonWon { get; } = new();

    public void SeasonWon(OnSeasonWonData season) => OnSeasonWon.Invoke(season);
}

/// <summary>When the season began.</summary>
public record struct OnSeasonWonData(int Month, int Year);
