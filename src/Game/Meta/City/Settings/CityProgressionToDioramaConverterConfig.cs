namespace Tumbrix.Meta;

/// <summary>What a level of the town hall is worth in dioramas. Both levels count from 1; the two ways are not exact inverses.</summary>
public sealed class CityProgressionToDioramaConverterConfig
{
    /// <summary>What the tutorial is worth.</summary>
    public int OnboardingConversionLevels = 2;

    /// <summary>One band of levels after the other; the last one's rate goes on for ever.</summary>
    public List<ConversionDefinition> ConversionDefinitions = [];

    private float LastRate => ConversionDefinitions.Count > 0 ? ConversionDefinitions[^1].ConversionRate : 1;

    public int ConvertFromCityLevelToDioramaLevel(int cityLevel)
    {
        int level = OnboardingConversionLevels + 1,
            rest = cityLevel - 1;
        foreach (var band in ConversionDefinitions)
        {
            int levels = Math.Clamp(rest, 0, band.CityLevels);
            level += (int)(levels / band.ConversionRate);
            rest -= levels;
        }
        return level + (int)(rest / LastRate);
    }

    public int ConvertFromDioramaLevelToCityLevel(int dioramaLevel)
    {
        int rest = Math.Max(dioramaLevel - OnboardingConversionLevels, 0),
            sum = 0;
        foreach (var band in ConversionDefinitions)
        {
            int dioramas = Math.Min(rest, (int)(band.CityLevels / band.ConversionRate));
            sum += (int)MathF.Ceiling(dioramas * band.ConversionRate);
            rest -= dioramas;
        }
        return sum + (int)MathF.Ceiling(rest * LastRate);
    }
}

/// <summary>So many levels of the town hall, of which so many make one diorama.</summary>
public record struct ConversionDefinition(int CityLevels, float ConversionRate);
