namespace Tumbrix.Bench.Days;

/// <summary>What makes the days one game, in numbers, beside what was played.</summary>
public static class DayAims
{
    private const int SettledDay = 20;
    private const double MemoryGrowth = 1.1;

    /// <summary>An aim about days that were not played is left out.</summary>
    public static IEnumerable<(string What, string Found, string Aim, bool IsMet)> Of(List<DayResult> days)
    {
        var late = (
            from feature in Timetable.Features
            let met = days.Find(day => day.New.Contains(feature.Name))?.Day
            where met is { } day ? !feature.IsOnTime(day) : feature.Day <= days.Count && !feature.IsOnTime(days.Count + 1)
            select $"{feature.Name} {(met is null ? "never" : $"on day {met}")}, not {feature.Day}"
        ).ToList();
        yield return (
            "features met",
            $"{days.Sum(day => day.New.Count)}; {(late.Count == 0 ? "all on time" : string.Join("; ", late))}",
            "about on their day",
            late.Count == 0
        );

        yield return Every("wins", $"{days.Average(day => day.WinsOfTen):0.0} of 10", "7 to 9 on every day", day =>
            Math.Round(day.WinsOfTen) is >= 7 and <= 9
        );
        yield return Every("upgraded or built", $"at least {days.Min(day => day.Upgrades)}", "on every day", day => day.Upgrades > 0);

        yield return Screens("screens after an ordinary level", Occasion.Level, 4);
        yield return Screens("  after a completed base", Occasion.CompletedBase, 7);
        if (days.Exists(day => day.Arrivals.Exists(arrival => arrival.Occasion == Occasion.WeekAway)))
            yield return Screens("  after a week away", Occasion.WeekAway, 9);

        yield return Every("error lines", $"{days.Sum(day => day.Errors.Count)}", "none", day => day.Errors.Count == 0);
        if (days.Count > SettledDay)
        {
            double then = days[SettledDay - 1].Megabytes,
                now = days[^1].Megabytes;
            yield return ($"memory on day {days.Count}", $"{now:0} MB", $"{then:0} MB, as on day {SettledDay}", now <= then * MemoryGrowth);
        }

        (string, string, string, bool) Screens(string what, Occasion occasion, int most) =>
            Every(what, $"{days.Max(day => day.MostScreens(occasion))}", $"{most} at most", day => day.MostScreens(occasion) <= most);

        (string, string, string, bool) Every(string what, string found, string aim, Func<DayResult, bool> holds)
        {
            int[] others = [.. days.Where(day => !holds(day)).Select(day => day.Day)];
            return (what, others.Length == 0 ? found : $"{found}; not on day {string.Join(", ", others)}", aim, others.Length == 0);
        }
    }
}
