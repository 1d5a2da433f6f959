namespace Tumbrix.Engine;

internal sealed class LocalPublisher(ServiceSettings settings, IStandInScreens? screens = null) : IPublisher
{
    public event Action Ready
    {
        add => Later.Call(value);
        remove { }
    }

    public bool HasConsent => settings.Get("publisher.consent", true);

    public IReadOnlyList<string> Cohorts => settings.Get<string[]>("publisher.cohorts", []);

    public bool DebugAccess { get; set; }

    public bool DebugLogging { get; set; }

    public void ShowPrivacySettings() => screens?.ShowPrivacy();
}
