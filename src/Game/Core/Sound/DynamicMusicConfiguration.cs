namespace Tumbrix.Core;

/// <summary>How the music answers what happens between the levels. The menu's intensity goes from 0 to 100.</summary>
public sealed class DynamicMusicConfiguration : Asset
{
    public string MusicStart = "",
        MusicStop = "";
    public float IntensityDecreaseValue = 5,
        IntensityDecreaseOverTimeInSeconds = 5;
    public float FinishDioramaSegment = 20,
        CompleteDiorama = 60,
        UpgradeCard = 20,
        OpenCardPack = 20,
        CollectMissions = 20;
    public float LeaderboardPositionRankUp = 20,
        LeaderboardLeagueRankUp = 60;
}
