namespace Tumbrix.Events;

/// <summary>Remote records, a list: which variant the season of a month uses.</summary>
public sealed class SeasonVariantConfig
{
    public bool IsEnabled;
    public int SeasonMonth;
    public int SeasonVariantId;
}
