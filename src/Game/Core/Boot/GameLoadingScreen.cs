using Tumbrix.Backend;

namespace Tumbrix.Core;

/// <summary>What the player sees from the first moment until the game is there.</summary>
public sealed class GameLoadingScreen : Component
{
    public string Description { get; private set; } = "";

    public void SetText(string text) => Description = text;

    public void SetUserId(string id) { }

    public void SetGameVersion(string version) { }

    public void AddBackendEnvToVersion(BackendEnvironmentType? environment) { }

    protected override void Build(Builder b) => b.With<PreloadLoadingScreenHandle>();
}
