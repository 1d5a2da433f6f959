namespace Tumbrix.Battle;

/// <summary>
/// A row of doors that open one after the other, round and round. A crowd hides them, so the gates behind them tell what is about to change.
/// When the chunk is won, all of them open.
/// </summary>
public sealed class MultiOpenDoors : ChunkTimedEvent, ICheckedContent
{
    /// <summary>Metres from a door to its gate at most.</summary>
    private const float Depth = 5;

    public float AnimOpenDuration = 0.3f,
        AnimCloseDuration = 0.3f;

    /// <summary>Seconds that a door stays open; then comes the next one.</summary>
    public float AnimDelayPerDoor = 1.5f;
    public Ease Ease = Ease.OutQuad;
    public List<Door> Doors = [];

    protected override IEnumerator<Wait> ChunkLoop()
    {
        foreach (var door in Doors)
            door.Set(1);
        var gates = Doors.ConvertAll(FindGate);
        yield return Wait.Seconds(AnimDelayPerDoor - Sign);
        gates[0]?.GiveSign(Sign, opens: true);
        yield return Wait.Seconds(Sign);
        for (int i = 0; Enabled; i = (i + 1) % Doors.Count)
        {
            Doors[i].MoveTo(0, AnimOpenDuration, Ease);
            yield return Wait.Seconds(AnimDelayPerDoor - Sign);
            gates[i]?.GiveSign(Sign);
            gates[(i + 1) % Doors.Count]?.GiveSign(Sign, opens: true);
            yield return Wait.Seconds(Sign);
            Doors[i].MoveTo(1, AnimCloseDuration, Ease);
        }
    }

    private Gate? FindGate(Door door) =>
        this.Above<LevelDesignChunk>()
            ?.AllBelow(new List<Gate>())
            .Find(gate => door.ToLocal(gate.Position) is var place && MathF.Abs(place.X) < door.Width / 2 && place.Z is > 0 and < Depth);

    protected override void OnWon()
    {
        base.OnWon();
        foreach (var door in Doors)
            door.MoveTo(0, AnimCloseDuration, Ease);
    }

    public IEnumerable<string> Validate()
    {
        if (Doors.Count < 2)
            yield return "needs two Doors at least: one is open while the others are closed";
        if (AnimDelayPerDoor <= Sign)
            yield return $"the AnimDelayPerDoor must be above {Sign}";
    }
}
