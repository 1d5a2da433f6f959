namespace Tumbrix.Events;

/// <summary>The rules of a duel, the rewards of a war, and how its teams look.</summary>
public sealed class MobWarsSettings : Asset
{
    public float DuelTimeInMinutes = 60;

    /// <summary>Half the length of the duel's bar, in steps.</summary>
    public int DuelMaxConsecutiveWins = 3;

    /// <summary>Bricks for the next move, by the moves that this building has brought already. The last serves all further ones.</summary>
    public List<int> MovesByResources = [];

    /// <summary>So many seem to have signed up when the war starts.</summary>
    public int JoinersInAnticipation;
    public BotConfigList BotConfigs = new();
    public MobWarsRewardsConfig RewardsConfig = new();

    /// <summary>The pairs that take turns, week by week, unless the server names the teams.</summary>
    public List<MobWardsVisualConfig> BackOffDuelVisualSettings = [];
    public List<MobWarsVisualTeamConfig> TeamVisualSettings = [];

    public int GetResourcesByMove(int moves) => MovesByResources.Count == 0 ? 0 : MovesByResources[Math.Clamp(moves, 0, MovesByResources.Count - 1)];

    public MobWardsVisualConfig GetVisualSettings(int index) =>
        BackOffDuelVisualSettings.Count == 0 ? new() : BackOffDuelVisualSettings[Math.Abs(index % BackOffDuelVisualSettings.Count)];

    public MobWarsVisualTeamConfig? GetVisualSettings(string? teamName) => TeamVisualSettings.Find(team => team.Id == teamName);

    public override IEnumerable<string> Validate()
    {
        if (DuelMaxConsecutiveWins < 2)
            yield return "a duel would begin at the end of its bar";
        if (BotConfigs.EasyBotIndex < 0 || BotConfigs.EasyBotIndex >= BotConfigs.BotConfigs.Count)
            yield return "the easy bot is not in the list";
        foreach (string fault in RewardsConfig.Rows.SelectMany(row => row.Rewards).SelectMany(reward => reward.Validate()))
            yield return fault;
    }
}

public sealed class MobWardsVisualConfig
{
    public MobWarsVisualTeamConfig RedTeam = new(),
        BlueTeam = new();

    public MobWarsVisualTeamConfig GetTeam(ETeam team) => team == ETeam.Blue ? BlueTeam : RedTeam;
}
