using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Server;
using Tumbrix.UI;
using PlayerData = Tumbrix.Progression.PlayerData;

namespace Tumbrix.Tests;

/// <summary>The game at a server that the player's other devices use too.</summary>
public sealed class SharedServerTests : IDisposable
{
    private readonly DirectoryInfo m_Folder = Directory.CreateTempSubdirectory("tumbrix");
    private readonly LocalServer m_Server;
    private readonly MenuRun m_Game;

    public SharedServerTests()
    {
        var settings = new ServerSettings
        {
            Port = 0,
            DataFolder = m_Folder.FullName,
            Clock = () => Time.Utc,
        };
        m_Server = Task.Run(() => LocalServer.Start(settings)).Result;
        m_Game = new(_ => Content.Get<BackendSettings>("backend/server")!.Environments.ForEach(place => place.Port = m_Server.Port));
    }

    private PlayerData Player => m_Game.Services.Resolve<PlayerData>();

    private BackendServer Server => m_Game.Services.Resolve<BackendServer>();

    public void Dispose()
    {
        m_Game.Dispose();
        Task.Run(async () => await m_Server.DisposeAsync()).Wait();
        m_Folder.Delete(recursive: true);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void An_account_deleted_on_another_device_goes_on_from_here_only_if_the_player_says_so(bool goesOn)
    {
        Player.Coins = 777;
        m_Game.Run.Frames(1000);
        string first = Server.UserId;
        using (var other = Server.NewClient())
        {
            End(other.SendAsync(Routes.AuthenticateDevice, new() { Account = new() { Id = Server.DeviceId } }));
            End(other.SendAsync(Routes.DeleteAccount, new()));
        }

        m_Game.Services.Resolve<PlayerProfileManager>().RefreshProfileFromServer();
        m_Game.Until(() => m_Game.Frame.IsVisible<ConfirmationPopup>());
        Assert.NotEqual(first, Server.UserId);
        Assert.False(Server.IsUserAuthenticated);
        Assert.Empty(End(Server.Client!.SendAsync(Routes.ReadStorageObjects, Data.CloudRecords.ReadRequest(["PlayerData"], Server.UserId))).Objects);

        Answer(goesOn);
        if (!goesOn)
            Answer(true);
        m_Game.Run.Frames(1000);

        Assert.Equal(goesOn, Scenes.Find(SceneNumbers.FirstBoot)!.Instantiator.Resolve<PlayerData>().Coins == 777);
    }

    private void Answer(bool yes)
    {
        m_Game.Until(() => m_Game.Frame.IsVisible<ConfirmationPopup>());
        m_Game.Run.Frames(60);
        var popup = m_Game.Frame.GetScreen<ConfirmationPopup>()!;
        m_Game.Tap(popup.AllBelow(new List<Button>()).Where(button => button.ActiveInTree).ElementAt(yes ? 1 : 0));
        m_Game.Run.Frames(30);
    }

    private T End<T>(Task<T> task)
    {
        m_Game.Until(() => task.IsCompleted);
        return task.Result;
    }
}
