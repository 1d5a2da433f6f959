/*
 * Answers consent and cohorts from settings and keeps the debug switches in memory only, so they
 * are off again after a restart.
 */
namespace Tumbrix.Engine;

internal sealed class LocalPublisher(ServiceSettings settings, IStandInScreens? screens = null) : IPublisher
{
    public bool HasConsent => settings.Get("publisher.consent", true);

    public IReadOnlyList<string> Cohorts => settings.Get<string[]>("publisher.cohorts", []);

    public bool DebugAccess { get; set; }

    public bool DebugLogging { get; set; }

    public void WhenReady(Lifetime until, Action ready) =>
        Later.Call(() =>
        {
            // Checked when the call runs, since the lifetime may have ended between the question
            // and this frame.
            if (!until.Token.IsCancellationRequested)
                ready();
        });

    public void ShowPrivacySettings() => screens?.ShowPrivacy();
}
