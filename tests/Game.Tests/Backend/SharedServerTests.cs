/*
 * Plays the whole game against a real LocalServer that a second client uses as well, to check what
 * becomes of a player's data when accounts vanish or he changes servers. The server and the device
 * keep their files in one temporary folder, so a game started again is the same device. MoveTo
 * replaces m_Game, while End and Until keep its frames going as requests run.
 */
using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.Meta;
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
    private MenuRun m_Game;

    public SharedServerTests()
    {
        // Port 0 lets the system choose, and the game is then told the port the server got. The
        // clock is the game's, so both agree on when a session ends.
        var settings = new ServerSettings
        {
            Port = 0,
            DataFolder = m_Folder.FullName,
            Clock = () => Time.Utc,
        };
        // Started on a pool thread, so that blocking here can't hold up a continuation that wants
        // this thread.
        m_Server = Task.Run(() => LocalServer.Start(settings)).Result;
        m_Game = StartAt(m_Server.Port);
    }

    /// <summary>
    /// Resolved at each use, because MoveTo puts a new game in place of the old one.
    /// </summary>
    private PlayerData Player => m_Game.Services.Resolve<PlayerData>();

    private IAccountManager Accounts => m_Game.Services.Resolve<IAccountManager>();

    private BackendServer Server => m_Game.Services.Resolve<BackendServer>();

    public void Dispose()
    {
        // The game goes first, then the server it talks to, and the folder last, when neither uses
        // it any more.
        m_Game.Dispose();
        Task.Run(async () => await m_Server.DisposeAsync()).Wait();
        m_Folder.Delete(recursive: true);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void An_account_deleted_on_another_device_goes_on_from_here_only_if_the_player_says_so(bool goesOn)
    {
        Player.Coins = 777;
        // Lets the coins be saved before the account goes away.
        m_Game.Run.Frames(1000);
        string first = Server.UserId;
        using (var other = Server.NewClient())
        {
            // The same device id leads to the same account, so the next call deletes the one the
            // game is using.
            End(other.SendAsync(Routes.AuthenticateDevice, new() { Account = new() { Id = Server.DeviceId } }));
            End(other.SendAsync(Routes.DeleteAccount, new()));
        }

        // The game learns of the deletion only by asking. It then has a new account but doesn't
        // count as signed in until the player answers.
        m_Game.Services.Resolve<PlayerProfileManager>().RefreshProfileFromServer();
        m_Game.Until(() => m_Game.Frame.IsVisible<ConfirmationPopup>());
        Assert.NotEqual(first, Server.UserId);
        Assert.False(Server.IsUserAuthenticated);
        // Nothing may have been uploaded to the new account while the question is open.
        Assert.Empty(End(Server.Client!.SendAsync(Routes.ReadStorageObjects, Data.CloudRecords.ReadRequest(["PlayerData"], Server.UserId))).Objects);

        Answer(goesOn);
        // A no is followed by a second question, which has to be confirmed before the progress is
        // dropped.
        if (!goesOn)
            Answer(true);
        m_Game.Run.Frames(1000);

        Assert.Equal(goesOn, Scenes.Find(SceneNumbers.FirstBoot)!.Instantiator.Resolve<PlayerData>().Coins == 777);
    }

    /// <summary>Wherever he earns and spends, he goes on with what he had last, and with what his other device did at the shared server.</summary>
    [Fact]
    public void A_player_who_moves_to_his_own_server_and_back_takes_his_game_along()
    {
        Player.Coins = 16_000;
        m_Game.Run.Frames(1000);
        using (var other = Server.NewClient())
        {
            End(other.SendAsync(Routes.AuthenticateDevice, new() { Account = new() { Id = Server.DeviceId } }));
            var built = new WriteStorageObject
            {
                Collection = "PlayerData",
                Key = nameof(DioramaProgressData),
                Value = """{"DioramaIndex":3,"Devices":{"other":1767614400}}""",
            };
            // Goes past the game, which can learn of this record only from the shared server.
            End(other.SendAsync(Routes.WriteStorageObjects, new() { Objects = [built] }));
        }
        MoveTo(0);
        Player.Coins = 36_000;
        MoveTo(m_Server.Port);
        // The two records are settled apart: the coins come from his last play elsewhere, the
        // diorama from the shared server.
        Assert.Equal((36_000, 3), (Player.Coins, m_Game.Services.Resolve<DioramaProgressData>().DioramaIndex));

        Player.Coins = 500;
        Accounts.SetEmailCredentials("anna@example.org", "seven dwarfs");
        Assert.True(End(Accounts.LogIn(ELoginType.Email, (_, _, _) => Assert.Fail("Nobody has this address."))));
        // That is the way that this server offers.
        Assert.True(Accounts.IsLoggedIn());
        MoveTo(0);
        Assert.Equal((500, 3), (Player.Coins, m_Game.Services.Resolve<DioramaProgressData>().DioramaIndex));
        Assert.True(Server.IsUserAuthenticated);
        // No sign-in leads to the account on his own server, so a log-out from it would be for good.
        Assert.False(Accounts.IsLoggedIn(ELoginType.Email));
    }

    private MenuRun StartAt(int port) =>
        new(
            _ => Content.Get<BackendSettings>("backend/server")!.Environments.ForEach(place => place.Port = port),
            Path.Combine(m_Folder.FullName, "device"),
            waitsForHome: false
        );

    /// <summary>
    /// The frames before the change let the old game store and send what it has; those after it let
    /// the new one load and compare.
    /// </summary>
    private void MoveTo(int port)
    {
        m_Game.Run.Frames(1000);
        m_Game.Dispose();
        m_Game = StartAt(port);
        m_Game.Run.Frames(1500);
        m_Game.Until(() => Scenes.Find(SceneNumbers.Meta) is { IsLoaded: true });
    }

    private void Answer(bool yes)
    {
        m_Game.Until(() => m_Game.Frame.IsVisible<ConfirmationPopup>());
        m_Game.Run.Frames(60);
        var popup = m_Game.Frame.GetScreen<ConfirmationPopup>()!;
        // Goes by the order of the active buttons in the tree: the first says no, the second yes.
        m_Game.Tap(popup.AllBelow(new List<Button>()).Where(button => button.ActiveInTree).ElementAt(yes ? 1 : 0));
        m_Game.Run.Frames(30);
    }

    private T End<T>(Task<T> task)
    {
        // The answer is handled in the game's frames, so waiting on the task alone could block for
        // good. A failed task throws at Result.
        m_Game.Until(() => task.IsCompleted);
        return task.Result;
    }
}
