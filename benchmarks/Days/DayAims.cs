namespace Tumbrix.Bench.Days;

/// <summary>What makes the days one game, in numbers, beside what was played.</summary>
public static class DayAims
{
    /// <summary>Until then nearly every day brings something that is loaded for the first time, and stays in memory.</summary>
    private const int SettledDay = 20;

    /// <param name="NeedsLuck">Any change of a fight or a draw makes it come out anew.</param>
    public sealed record Aim(string What, string Found, string Wanted, bool IsMet, bool NeedsLuck = false);

    /// <summary>An aim about days that were not played is left out.</summary>
    public static IEnumerable<Aim> Of(List<DayResult> days)
    {
        yield return Features(days);
        double wins = days.Average(day => day.WinsOfTen);
        yield return new("wins", $"{wins:0.0} of 10", "7 to 9", AreFair(wins));
        string range = $"{days.Min(day => day.WinsOfTen):0} to {days.Max(day => day.WinsOfTen):0}";
        yield return Every("  on a day", range, "7 to 9 on every day", day => AreFair(day.WinsOfTen)) with
        {
            NeedsLuck = true,
        };
        yield return Every("upgraded or built", $"at least {days.Min(day => day.Upgrades)}", "on every day", day => day.Upgrades > 0);

        yield return Screens("screens after an ordinary level", Occasion.Level, 4);
        yield return Screens("  after a completed base", Occasion.CompletedBase, 6);
        if (days.Exists(day => day.Arrivals.Exists(arrival => arrival.Occasion == Occasion.WeekAway)))
            yield return Screens("  after a week away", Occasion.WeekAway, 9);

        yield return Every("error lines", $"{days.Sum(day => day.Errors.Count)}", "none", day => day.Errors.Count == 0);
        if (days.Count > SettledDay)
        {
            double[] added = [.. days.Skip(SettledDay).Select(day => day.MegabytesAdded).Order()];
            double middle = added[(added.Length - 1) / 2];
            yield return new("memory, evening less morning", $"{middle:0.0} MB on the middle day", "0 at most", middle <= 0);
        }

        Aim Screens(string what, Occasion occasion, int most) =>
            Every(what, $"{days.Max(day => day.MostScreens(occasion))}", $"{most} at most", day => day.MostScreens(occasion) <= most) with
            {
                NeedsLuck = true,
            };

        Aim Every(string what, string found, string wanted, Func<DayResult, bool> holds)
        {
            int[] others = [.. days.Where(day => !holds(day)).Select(day => day.Day)];
            return new(what, others.Length == 0 ? found : $"{found}; not on day {string.Join(", ", others)}", wanted, others.Length == 0);
        }
    }

    private static bool AreFair(double winsOfTen) => Math.Round(winsOfTen) is >= 7 and <= 9;

    /// <summary>One that has not been met counts from the day on which it would be too late.</summary>
    private static Aim Features(List<DayResult> days)
    {
        var untimely = new List<string>();
        foreach (var feature in Timetable.Features)
        {
            var met = days.Find(day => day.New.Contains(feature.Name));
            if (met is not null && !feature.IsOnTime(met.Day))
                untimely.Add($"{feature.Name} on day {met.Day}, not {feature.Day}");
            else if (met is null && feature.Day <= days.Count && !feature.IsOnTime(days.Count + 1))
                untimely.Add($"{feature.Name} never");
        }
        string verdict = untimely.Count == 0 ? "all on time" : string.Join("; ", untimely);
        return new("features met", $"{days.Sum(day => day.New.Count)}; {verdict}", "about on their day", untimely.Count == 0);
    }
}
