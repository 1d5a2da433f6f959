namespace Tumbrix.Core;

/// <summary>The front through which features tell the publisher what happens.</summary>
public sealed class TrackingManager
{
    private const string LowMemoryTrackingEvent = "HighMemoryWarning";

    private readonly IAnalytics m_Analytics;

    public TrackingManager(IAnalytics analytics, Lifetime lifetime)
    {
        m_Analytics = analytics;
        App.LowMemory.Listen(lifetime, OnLowMemory);
    }

    public void TrackCustomEvent(string eventName, IReadOnlyDictionary<string, object?>? properties = null) =>
        m_Analytics.Event(eventName, context: properties);

    /// <summary>A step of a live event: which event it is, and what the step has to tell.</summary>
    public void TrackLiveEvent(string step, string eventType, object? eventId, params ReadOnlySpan<(string Key, object Value)> details)
    {
        var properties = new Dictionary<string, object?> { ["event_id"] = eventId, ["event_type"] = eventType };
        foreach (var (key, value) in details)
            properties[key] = value;
        TrackCustomEvent(step, properties);
    }

    /// <summary>The publisher gets the properties as context, the gameplay provider as the event's own.</summary>
    public void TrackCustomGameplayEvent(string eventName, IReadOnlyDictionary<string, object?>? properties = null)
    {
        TrackCustomEvent(eventName, properties);
        m_Analytics.Event(eventName, properties, providers: AnalyticsProviders.Gameplay);
    }

    public void OnGameStarted(object parameters) => m_Analytics.GameStarted(parameters);

    public void OnGameFinished(object parameters) => m_Analytics.GameFinished(parameters);

    private void OnLowMemory() => TrackCustomEvent(LowMemoryTrackingEvent);
}
