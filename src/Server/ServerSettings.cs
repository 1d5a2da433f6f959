using BackendHttp;

namespace Tumbrix.Server;

public sealed record ServerSettings
{
    public string Address { get; init; } = "127.0.0.1";

    /// <summary>0 takes a free one.</summary>
    public int Port { get; init; } = 7350;

    /// <summary>It listens at the port; else only this process reaches it, by <see cref="LocalServer.Connect"/>.</summary>
    public bool IsOpen { get; init; } = true;

    /// <summary>Every copy of the game knows it, so it is no secret.</summary>
    public string ServerKey { get; init; } = "tumbrix-local";

    /// <summary>The one of the game, so that a player is the same whoever starts the server.</summary>
    public string DataFolder { get; init; } =
        Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            "Tumbrix",
            "server"
        );

    public Schedule Schedule { get; init; } = new();

    /// <summary>They let a player change what is stored for him.</summary>
    public bool DebugRoutes { get; init; }

    /// <summary>An account's id follows from the time of its making. Its rivals follow from the id, so they are the same in every run on a fixed clock.</summary>
    public bool IsRepeatable { get; init; }

    public UpdateCheckAction UpdateAction { get; init; } = UpdateCheckAction.NONE;
    public string UpdateUrl { get; init; } = "";
    public bool MustUpdate { get; init; }
    public int Leagues { get; init; } = 10;
    public int Avatars { get; init; } = 24;
    public int Episodes { get; init; } = 10;

    public Func<DateTime> Clock { get; init; } = () => DateTime.UtcNow;
    public Action<string> Log { get; init; } = _ => { };
}
