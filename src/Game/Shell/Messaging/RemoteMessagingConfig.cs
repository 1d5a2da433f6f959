/*
 * Holds messaging settings that default to true; PushServiceFacade passes RequiresAnalyticsConsent
 * to its service.
 */
namespace Tumbrix.Shell;

public sealed class RemoteMessagingConfig
{
    public bool IsEnabled = true;
    public bool RequiresAnalyticsConsent = true;
}
