namespace Tumbrix.Server;

/// <summary>What the simulated players of one event have done, at a moment between its start (0) and its end (1). It never falls.</summary>
internal readonly record struct Rivals(string EventId, double Elapsed)
{
    public static Rivals At(string eventId, long start, long end, long now) =>
        new(eventId, Math.Clamp((double)(now - start) / Math.Max(1, end - start), 0, 1));

    /// <summary>How strong the player of this place is, 0 to 1.</summary>
    public double Level(int place) => Dice.Roll(EventId, place, "level");

    /// <summary>Around 1, and usually near it.</summary>
    public double Speed(int place)
    {
        double sum = 0;
        foreach (string die in (string[])["1", "2", "3", "4"])
            sum += Dice.Roll(EventId, place, die);
        return Math.Clamp(1 + 0.25 * Math.Sqrt(3) * (sum - 2), 0.4, 1.8);
    }

    /// <summary>The share that is done: it grows in steps, for everybody at another moment.</summary>
    public double Work(int place) => Math.Floor(100 * Elapsed + Dice.Roll(EventId, place, "phase")) / 100;

    /// <summary>Of a few things that each of them does, the first falls early for some and late for others: rounded down, nobody would have done any for hours.</summary>
    public int Whole(double amount, int place, string die) => (int)(amount + Dice.Roll(EventId, place, die));

    public string Id(int place) => SimulatedPlayers.Id(SimulatedPlayers.At(EventId, place));
}
