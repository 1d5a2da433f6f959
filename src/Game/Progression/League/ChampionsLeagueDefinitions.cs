using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>When the league opens, how many neighbours are asked for, and how each league looks.</summary>
public sealed class ChampionsLeagueDefinitions : Asset, ILeagueRanks
{
    /// <summary>The base must be built beyond this segment of this diorama; both count from 1.</summary>
    public int MinDioramaUnlock = 1,
        MinDioramaSegmentUnlock = 3;

    public int SyncAheadPlayersCount = 15,
        SyncBehindPlayersCount = 15;

    /// <summary>By league id, from the lowest.</summary>
    public List<ChampionsLeagueRankConfig> ChampionsLeagueRankConfigs = [];

    /// <summary>How the tier above all leagues looks among them.</summary>
    public ChampionsLeagueRankConfig GodTierRankConfig = new();

    /// <summary>The server may know more leagues than the game: those look like the highest.</summary>
    public ChampionsLeagueRankConfig GetLeagueRankConfig(int league) =>
        ChampionsLeagueRankConfigs[Math.Clamp(league, 0, ChampionsLeagueRankConfigs.Count - 1)];

    public Sprite? GetBigIcon(int leagueId) => leagueId < 0 ? null : GetLeagueRankConfig(leagueId).IconBig;

    public override IEnumerable<string> Validate()
    {
        if (ChampionsLeagueRankConfigs.Count == 0)
            yield return "has no league";
        if (ChampionsLeagueRankConfigs.Exists(rank => rank.IconBig is null || rank.Look is null))
            yield return "a league has no badge or no look";
    }
}

public sealed class ChampionsLeagueRankConfig
{
    /// <summary>The whole name, for titles and sentences: "Jade League".</summary>
    public string NameKey = "";

    /// <summary>The one word: "Jade".</summary>
    public string RankTranslationKey = "";
    public Sprite? IconBig;

    /// <summary>The colours of its page, of its name, and of the frame around the player's picture.</summary>
    public FeatureLook Look = null!;
}
