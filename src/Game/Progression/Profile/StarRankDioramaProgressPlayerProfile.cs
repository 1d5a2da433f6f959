namespace Tumbrix.Progression;

/// <summary>Another player: who he is, his league, his base and his cards.</summary>
public readonly record struct StarRankDioramaProgressPlayerProfile(
    UserProfile UserProfile,
    int LeagueId,
    MetaProgressPlayerProfile MetaProgress,
    GameplayArmoryData GameplayArmoryData
);
