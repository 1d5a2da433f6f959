namespace Tumbrix.Battle;

/// <summary>What one figure of a champion does in each of his states, and what happens at which moment of it.</summary>
public sealed class ChampionTimelines : Asset
{
    public ChampionAct Idle = new() { Clip = "idle" },
        Walk = new() { Clip = "run" },
        Attack = new() { Clip = "attack" },
        Death = new() { Move = ChampionMove.Topple, Seconds = 0.9f },
        Disappear = new() { Move = ChampionMove.Shrink, Seconds = 0.3f };

    public override IEnumerable<string> Validate()
    {
        foreach (var cue in new[] { Idle, Walk, Attack, Death, Disappear }.SelectMany(act => act.Events))
        {
            if (cue.At is < 0 or > 1)
                yield return $"an event at {cue.At} lies outside its act, which runs from 0 to 1";
            if (cue.Effect.Length > 0 && !Content.Exists($"fx/{cue.Effect}.json"))
                yield return $"there is no effect '{cue.Effect}'";
        }
    }
}

public sealed class ChampionAct
{
    /// <summary>One of the model's own, or none.</summary>
    public string Clip = "";
    public ChampionMove Move;

    /// <summary>0: as long as the clip.</summary>
    public float Seconds;
    public List<ChampionEvent> Events = [];
}

public sealed class ChampionEvent
{
    /// <summary>Part of the act, 0 to 1.</summary>
    public float At;
    public ChampionSignal Signal;
    public string Effect = "",
        Sound = "";

    /// <summary>Metres by which the camera jolts.</summary>
    public float Shake;
}

/// <summary>What the whole figure does, beside its model's clip.</summary>
public enum ChampionMove
{
    None,
    Topple,
    Shrink,
    Burst,
}

/// <summary>What a timeline tells the champion's behaviour.</summary>
public enum ChampionSignal
{
    None,

    /// <summary>His weapons go off.</summary>
    Strike,
    TransformationStarted,
    TransformationFinished,
    SpawnAbsorbedUnits,
}
