/*
 * Spends season points on tiers, with points, reached tier and stars tier kept in SeasonsData.
 * Points first buy tiers of the track in AddSeasonPoints; once it is complete, they collect until
 * IncreaseStarsTier spends them.
 */
namespace Tumbrix.Events;

/// <summary>Turns points into tiers: by themselves on the track, and at the player's tap beyond it.</summary>
public sealed class SeasonTiersManager(SeasonConfig season, SeasonsData data, SeasonsTracker tracker, SeasonsEventsCommunicator communicator)
{
    public int NextTierSeasonPoints => GetSeasonPointsForTier(data.CurrentTier + 1);

    private bool IsTrackComplete => data.CurrentTier >= season.SeasonStepDefinitions.Count;

    public int GetSeasonPointsForTier(int tier) => season.GetSeasonPoints(tier) + SeasonConfig.StarsTierIncrement * data.StarsTier;

    public void AddSeasonPoints(int amount)
    {
        data.SeasonPoints = Sum(data.SeasonPoints, amount);
        data.TotalPoints = Sum(data.TotalPoints, amount);
        // With tiers that cost 100 and 150, a gain of 300 at tier 0 buys both and leaves 50.
        while (!IsTrackComplete && SpendOneTier())
            data.CurrentTier++;
        if (IsTrackComplete)
            communicator.SeasonWon(new(data.StartingTime.Month, data.StartingTime.Year));
        tracker.TrackEventProgression(amount);
    }

    public bool IncreaseStarsTier()
    {
        if (!IsTrackComplete || !SpendOneTier())
            return false;
        // Comes after the payment, because the price depends on it: the next one costs
        // StarsTierIncrement more.
        data.StarsTier++;
        return true;
    }

    /// <summary>
    /// Adds as long, so that a sum past int.MaxValue stops there instead of wrapping round to a
    /// negative number.
    /// </summary>
    private static int Sum(int points, int amount) => (int)Math.Clamp((long)points + amount, 0, int.MaxValue);

    private bool SpendOneTier()
    {
        if (data.SeasonPoints < NextTierSeasonPoints)
            return false;
        data.SeasonPoints -= NextTierSeasonPoints;
        return true;
    }
}
