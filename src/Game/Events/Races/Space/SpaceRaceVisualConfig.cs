/*
 * Turns a text table into what a race tier shows: distance, planet and text gradient.
 * GetVisualsForTier reads the parsed rows, which are cached on first use, and extrapolates from
 * the last one for tiers past the end. Row builds the record in both cases and picks icon and
 * gradient by the same planet index. The record then chooses miles or kilometres by the device and
 * shortens the number.
 */
using System.Globalization;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The ladder as a journey through space: each tier ends at a planet, so far from the sun.</summary>
public sealed class SpaceRaceVisualConfig : Asset
{
    /// <summary>Rows of the table that come before the first tier.</summary>
    public const int AddedEmptyTiers = 2;

    /// <summary>A table without a header: tier, planet, 1 for a milestone, millions of miles, millions of kilometres.</summary>
    public string TiersToGalaxyCsv = "";
    public List<Sprite> TiersIcons = [];
    public List<string> TierTextColorGradient = [];

    /// <summary>From one tier to the next beyond the table.</summary>
    public int InfinityKmAddition = 100,
        InfinityMilesAddition = 60;

    private SpaceRaceVisualsForTier[]? m_Rows;

    public static SpaceRaceVisualConfig Shipped => Content.Get<SpaceRaceVisualConfig>("races/space")!;
    public int TiersCount => Rows.Length;

    /// <summary>
    /// Parsed once and kept, so a later change of TiersToGalaxyCsv has no effect on this instance.
    /// </summary>
    private SpaceRaceVisualsForTier[] Rows => m_Rows ??= [.. Lines.Select(Parse)];
    private string[] Lines => Content.Text(TiersToGalaxyCsv)?.Split('\n', StringSplitOptions.RemoveEmptyEntries) ?? [];

    /// <summary>
    /// Tier 0 is row 2 by default, but row 0 with includeEmptyTiers, where the argument counts
    /// table rows. Negative rows become 0.
    /// </summary>
    public SpaceRaceVisualsForTier GetVisualsForTier(int tier, bool includeEmptyTiers = false)
    {
        int row = Math.Max(0, includeEmptyTiers ? tier : tier + AddedEmptyTiers);
        if (row < TiersCount)
            return Rows[row];
        // With 12 rows, tier 10 is row 12 and gives 1: one addition on top of the last row's
        // distances, and the last planet. An empty table would throw at Rows[^1].
        int beyond = row - TiersCount + 1;
        var last = Rows[^1];
        float miles = last.DistanceInMiles + InfinityMilesAddition * beyond;
        return Row(row - AddedEmptyTiers, TiersIcons.Count - 1, isMilestone: false, miles, last.DistanceInKm + InfinityKmAddition * beyond);
    }

    public override IEnumerable<string> Validate()
    {
        if (TiersIcons.Count == 0 || TiersIcons.Count != TierTextColorGradient.Count)
            yield return "needs planets, and a gradient for each";
        if (Lines.Length <= AddedEmptyTiers)
            yield return "its table has no tiers";
        // Parse slices the first five cells, which throws on a shorter row; further columns are
        // ignored.
        foreach (string line in Lines.Where(line => line.Split(',').Length < 5))
            yield return $"the row \"{line}\" of its table needs five columns";
    }

    private static float ParseNumber(string text)
    {
        // The invariant culture reads "1.5" alike in every language. Text that fails is logged and
        // counts as 0.
        if (!float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number))
            Log.Error($"Invalid string format {text} for float conversion.");
        return number;
    }

    private SpaceRaceVisualsForTier Parse(string line)
    {
        float[] cells = Array.ConvertAll(line.Split(',')[..5], ParseNumber);
        return Row((int)cells[0], (int)cells[1], cells[2] == 1, cells[3], cells[4]);
    }

    private SpaceRaceVisualsForTier Row(int tier, int planet, bool isMilestone, float miles, float km)
    {
        // A planet outside the lists gets the nearest one. With no icons at all the upper bound is
        // -1 and Clamp throws, hence the check in Validate.
        planet = Math.Clamp(planet, 0, TiersIcons.Count - 1);
        return new(tier, isMilestone, miles, km, TiersIcons[planet], TierTextColorGradient[planet]);
    }
}

/// <summary>The tier of an empty row is -1.</summary>
public sealed record SpaceRaceVisualsForTier(
    int TierIndex,
    bool IsMilestone,
    float DistanceInMiles,
    float DistanceInKm,
    Sprite TierIcon,
    string TierTextColorGradient
)
{
    public string AbbreviatedDistance => FormatDistance(Device.IsMetric ? DistanceInKm : DistanceInMiles);
    public string DistanceWithUnit => Localization.GetFormattedTranslation(Device.IsMetric ? "SpaceRace_Km" : "SpaceRace_Miles", AbbreviatedDistance);

    /// <summary>
    /// The input is already in millions: 999 keeps the millions key, 1500 is divided to 1.5 with
    /// the billions key.
    /// </summary>
    public static string FormatDistance(float millions) =>
        millions < 1000
            ? NumberAbbreviation.WithUnit((decimal)millions, "0.#", NumberAbbreviation.MillionsKey)
            : NumberAbbreviation.WithUnit((decimal)(millions / 1000), "0.#", NumberAbbreviation.BillionsKey);
}
