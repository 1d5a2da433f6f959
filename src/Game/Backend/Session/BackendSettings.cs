/*
 * Holds the backend's environments and log level as an asset that can check itself.
 */
namespace Tumbrix.Backend;

public sealed class BackendSettings : Asset
{
    public List<BackendEnvironmentDefinition> Environments = [];
    public BackendLog.LogLevel LogLevel;

    public override IEnumerable<string> Validate()
    {
        // All is true of an empty list, so that is reported too.
        if (Environments.All(x => x.Type != BackendEnvironmentType.Prod))
            yield return "No Prod environment: nobody could sign in.";
    }
}
