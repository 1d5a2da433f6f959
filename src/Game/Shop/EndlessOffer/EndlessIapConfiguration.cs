using Tumbrix.Core;
using Tumbrix.Events;

namespace Tumbrix.Shop;

/// <summary>Remote record: when the endless offer runs, and which chain it has.</summary>
public sealed class EndlessIapConfiguration : IEventConfigurationWithDuration
{
    public bool IsFeatureEnabled = true;

    /// <summary>Which of its variant's chains.</summary>
    public int ConfigId;

    public string EventStartDayOfWeek = "Monday";
    public int MinimumDioramaIndex = 3;

    /// <summary>Always <see cref="VariantsType"/>, in place of both in turn.</summary>
    public bool ForceVariant;

    public int VariantsType;

    public bool IsEventEnabled { get; set; } = true;
    public float EventStartHour { get; set; } = 18;
    public float AnticipationTimeInHours { get; set; } = 8;
    public float DurationInHours { get; set; } = 150;

    DayOfWeek IEventConfiguration.EventStartDayOfWeek => Weekdays.Parse(EventStartDayOfWeek) ?? DayOfWeek.Monday;

    public EndlessIapVariantsType ParseEventVariantType()
    {
        if (Enum.IsDefined((EndlessIapVariantsType)VariantsType))
            return (EndlessIapVariantsType)VariantsType;
        ZorvicLogger.LogError($"EndlessIapConfiguration::ParseEventVariantType - Invalid variant type {VariantsType}");
        return EndlessIapVariantsType.EndlessIap;
    }
}
