namespace Tumbrix.Battle;

/// <summary>Remote record: the size of the end sequence's bar.</summary>
public sealed class EndLevelSequenceConfig
{
    public int EndBarResources = 200;
    public int CastleRaidEndBarResources = 400;
    public bool ShowFortifiedFeedback;

    /// <summary>Bricks become this much rarer after each full bar.</summary>
    public float[] BarStrengthMultiplierPerBar = [1];

    public int GetEndBarResourcesByGameMode(GameMode gameMode) => gameMode == GameMode.CastleRaid ? CastleRaidEndBarResources : EndBarResources;
}
