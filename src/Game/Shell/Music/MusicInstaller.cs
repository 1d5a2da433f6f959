/*
 * Binds MusicManager when the configuration turns the feature on, and NullMusicManager otherwise.
 * The flag is read once, as the bindings are made, so a later change does not swap one for the
 * other.
 */
using Tumbrix.Core;

namespace Tumbrix.Shell;

public sealed class MusicInstaller : Installer
{
    public override void Install(Bindings b) =>
        b.Export<IMusicManager>(inner =>
        {
            var provider = new ConfigurationProvider<IMusicConfiguration, MusicConfiguration, MusicCheatConfiguration>(
                inner.Get<IRemoteConfig>(),
                Content.Get<MusicCheatConfiguration>("music/cheats")!
            );
            if (!provider.Config.IsFeatureEnabled)
            {
                inner.Bind<NullMusicManager>().Interfaces();
                return;
            }
            inner.Instance(provider);
            inner.Instance(Content.Get<DynamicMusicConfiguration>("music/dynamic")!);
            inner.Bind<MusicManager>().Interfaces();
        });
}
