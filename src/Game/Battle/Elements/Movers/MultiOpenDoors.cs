namespace Tumbrix.Battle;

/// <summary>A row of doors that open one after the other, round and round. When the chunk is won, all of them open.</summary>
public sealed class MultiOpenDoors : ChunkTimedEvent, ICheckedContent
{
    public float AnimOpenDuration = 0.3f,
        AnimCloseDuration = 0.3f;

    /// <summary>Seconds that a door stays open; then comes the next one.</summary>
    public float AnimDelayPerDoor = 3;
    public Ease Ease = Ease.OutQuad;
    public List<Door> Doors = [];

    /// <summary>One behind each door, if any: the next one's number tells where to aim.</summary>
    public List<Gate> Gates = [];

    public override void EndLoop()
    {
        base.EndLoop();
        foreach (var gate in Gates)
            gate.IsNext = false;
    }

    protected override IEnumerator<Wait> ChunkLoop()
    {
        foreach (var door in Doors)
            door.Set(1);
        yield return Wait.For(Announce(0));
        for (int i = 0; Enabled; i = (i + 1) % Doors.Count)
        {
            Doors[i].MoveTo(0, AnimOpenDuration, Ease);
            yield return Wait.For(Announce((i + 1) % Doors.Count));
            Doors[i].MoveTo(1, AnimCloseDuration, Ease);
        }
    }

    protected override void OnWon()
    {
        base.OnWon();
        foreach (var door in Doors)
            door.MoveTo(0, AnimCloseDuration, Ease);
    }

    private IEnumerator<Wait> Announce(int next)
    {
        yield return Wait.Seconds(AnimDelayPerDoor - Sign);
        Gates.ElementAtOrDefault(next)?.IsNext = true;
        yield return Wait.Seconds(Sign);
        Gates.ElementAtOrDefault(next)?.IsNext = false;
    }

    public IEnumerable<string> Validate()
    {
        if (Doors.Count < 2)
            yield return "needs two Doors at least: one is open while the others are closed";
        if (AnimDelayPerDoor <= Sign)
            yield return $"the AnimDelayPerDoor must be above {Sign}";
    }
}
