/*
 * Checks that a stored demand to update keeps ForceUpdateManager from initializing only while the
 * game still has the version the demand was stored for.
 */
using Tumbrix.Backend;
using Tumbrix.Shell;

namespace Tumbrix.Tests;

public sealed class ForceUpdateTests
{
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Without_a_server_a_stored_demand_holds_only_the_version_that_was_told(bool isSameVersion, bool starts)
    {
        using var run = Headless.Start();
        Prefs.Set(ForceUpdateManager.ForceUpdateKey, """{"UpdateUrl":"https://example.org","Action":0}""");
        // Both values must be stored before the manager is resolved and the frames run.
        Prefs.Set(ForceUpdateManager.AskingVersionKey, isSameVersion ? Device.Version : "0.0.0-old");

        var manager = run.Use(new Trial()).Resolve<ForceUpdateManager>();
        run.Frames(200, 0.02f);

        Assert.Equal(starts, manager.IsInitialized);
    }
}
