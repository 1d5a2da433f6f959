namespace Tumbrix.Bench;

/// <summary>
/// The game's code is compiled anew and better in the first seconds of a fight, but only once nothing new has run for 100 ms. A measurement has no
/// such moments by itself, so it is made in several rounds with pauses. The best one counts, which leaves out other programs, too.
/// </summary>
public static class Rounds
{
    private const int Count = 5,
        Pause = 150;

    public static T Best<T>(Func<T> round, Func<T, double> time) =>
        Enumerable
            .Range(0, Count)
            .Select(_ =>
            {
                Thread.Sleep(Pause);
                return round();
            })
            .MinBy(time)!;

    public static double Best(Func<double> round) => Best(round, time => time);
}
