/*
 * Simulates the rivals of a local race from elapsed time alone. CreateData draws the field and
 * clears the time mark; each Update then adds the points for the hours since that mark and moves
 * it on, so a long absence is made up in one call.
 */
using Tumbrix.Battle;
using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>Rivals that the game makes up. Each has his own pace and his own rests, and races on while the game is closed.</summary>
public sealed class LocalParticipants(PiggyRaceData data, PiggyRaceConfiguration config, RivalsGenerator rivals, IDateTimeProvider clock)
    : IPiggyRaceParticipants
{
    public const string LastUpdateKey = "PR_lastParticipantsUpdate"; // no text

    /// <summary>What a rival gains between two hours of the race; less than nothing while he rests.</summary>
    public static int PointsBetween(SerializedPiggyRaceParticipant rival, float fromHour, float toHour, int pointsPerDay)
    {
        return Num.Round((HoursDone(toHour) - HoursDone(fromHour)) / 24 * pointsPerDay);

        float HoursDone(float hour)
        {
            float x = rival.VelocityOffset + hour * rival.Velocity;
            // The waves add at most 3.6 hours either way. At velocity 1 and 13000 points a day, 24
            // hours therefore bring 9100 to 16900.
            return hour * rival.Velocity + 1.1f * MathF.Sin(1.2566371f * x) + 0.8f * MathF.Sin(-0.7f * x) + 1.7f * MathF.Sin(-0.54365635f * x);
        }
    }

    public List<SerializedPiggyRaceParticipant> CreateData()
    {
        // A mark from an earlier race would give the new rivals a wrong first stretch; without
        // one, Update counts from the start.
        Prefs.Delete(LastUpdateKey);
        return [.. Enumerable.Range(0, Math.Max(0, config.NumberOfParticipants)).Select(_ => NewRival())];
    }

    public bool Update()
    {
        if (!data.HasJoined)
            return false;
        var start = data.StartingTime;
        var last = Prefs.Date(LastUpdateKey) ?? start;
        // Capped at the end: later calls find from equal to to, and add nothing.
        var until = clock.Now < data.EndingTime ? clock.Now : data.EndingTime;
        float from = (float)(last - start).TotalHours,
            to = (float)(until - start).TotalHours;
        bool moved = false;
        foreach (var rival in data.OtherParticipants)
            moved |= rival.Progress.UpdateByBricks(config, PointsBetween(rival, from, to, config.InitialAverageBricksPerDay));
        Prefs.Set(LastUpdateKey, until);
        return moved;
    }

    private SerializedPiggyRaceParticipant NewRival() =>
        new()
        {
            Velocity = Rng.Normal(PiggyRaceConfiguration.BotMeanSpeedFactor, PiggyRaceConfiguration.BotStandardDeviation),
            VelocityOffset = Rng.Float(),
            UserProfile = rivals.GetRandomRival(generic: false),
            Progress = new() { Position = 1 },
        };
}
