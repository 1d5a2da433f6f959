using Newtonsoft.Json;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>The player's duel against a rival whom the game makes up.</summary>
public sealed class DuelData
{
    public string? DuelId { get; set; }
    public EDuelSate DuelState { get; set; }

    /// <summary>Moves that the duel's bar has still to show.</summary>
    public int PlayerWinsToNotify { get; set; }

    public int RivalWinsToNotify { get; set; }
    public DateTime DuelEndTime { get; set; }
    public int PlayerWins { get; set; }
    public int RivalWins { get; set; }
    public BotData BotData { get; set; } = new();

    /// <summary>None while it is fought.</summary>
    public DuelResultData? ResultData { get; set; }

    /// <summary>On the bar; -1 before anything was shown.</summary>
    public int DuelStep { get; set; } = -1;

    /// <summary>The result once more: files have it twice.</summary>
    public DuelResultData? IResultData => ResultData;

    public int CurrentMoves { get; set; }

    /// <summary>Towards the next move.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Ignore)]
    public int BricksInTank { get; set; }

    public int DuelTier { get; set; }
    public UserProfile? RivalProfile { get; set; }
    public string? RivalAvatarId { get; set; }
    public string? RivalName { get; set; }

    /// <summary>Of two copies of one duel.</summary>
    public bool IsAheadOf(DuelData other) => Progress.CompareTo(other.Progress) > 0;

    // Without a state it is over, and its result was seen.
    private (int, int) Progress => (DuelState == EDuelSate.None ? int.MaxValue : (int)DuelState, PlayerWins + PlayerWinsToNotify + CurrentMoves);
}

public enum EDuelSate
{
    None = 0,
    Dueling = 1,
    Finish = 2,
}

public sealed class BotData
{
    public int Id { get; set; }
    public List<float> WinChances { get; set; } = [];

    /// <summary>Until then it has played.</summary>
    public DateTime LasUpdateTime { get; set; }
}

public sealed record DuelResultData(int PlayerPoints, bool PlayerWon);
