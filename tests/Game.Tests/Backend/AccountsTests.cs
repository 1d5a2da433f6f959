/*
 * Runs the game against its server and checks which account, progress and settings are left after
 * logins, log-outs, merges and lost connections. MenuRun holds the game, whose frames have to go
 * on for server calls to finish, so End and Restart step them while they wait. A second client,
 * signed in beside the game, plays another device or looks at what the server has stored. Services
 * are resolved at each use, because a restart builds new ones. Coins serve as the mark of an
 * account: a test gives each side its own amount and sees which one survives.
 */
using System.Text;
using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.Meta;
using Tumbrix.Progression;
using PlayerData = Tumbrix.Progression.PlayerData;

namespace Tumbrix.Tests;

/// <summary>The whole game against its own server.</summary>
public sealed class AccountsTests : IDisposable
{
    private const string Address = "anna@example.org",
        Password = "seven dwarfs";

    private readonly MenuRun m_Game = new();
    /// <summary>
    /// Collects the log of the whole test, which is later searched for credentials.
    /// </summary>
    private readonly List<string> m_Log = [];

    public AccountsTests() => Log.WrittenAnywhere += Note;

    private IAccountManager Accounts => m_Game.Services.Resolve<IAccountManager>();

    private PlayerData Player => m_Game.Services.Resolve<PlayerData>();

    private string UserId => m_Game.Services.Resolve<IServerManager>().UserId;

    public void Dispose() => m_Game.Dispose();

    /// <summary>
    /// Two accounts with different coins, diorama and settings meet, and nothing of the one not
    /// chosen may remain.
    /// </summary>
    [Theory]
    [InlineData(AccountMergeOption.KeepCurrent)]
    [InlineData(AccountMergeOption.KeepOther)]
    public void A_merge_leaves_exactly_the_chosen_account(AccountMergeOption choice)
    {
        string first = UserId;
        Assert.True(LogIn(null));
        // Changed a moment before the log-out, so long before the next batch is due.
        Player.Coins = 777;
        Prefs.Set("Possession", 1);
        Prefs.Set("Haptic", 0);
        // Logging out starts the game over with a new account. The first login had no other
        // account to merge with, so it asked no question.
        Restart(() => Assert.True(End(Accounts.LogOut())));
        string second = UserId;
        Assert.NotEqual(first, second);
        // Possession belongs to the account and goes with it, while Haptic belongs to the device
        // and stays.
        Assert.Equal((1500, false, true), (Player.Coins, Prefs.Has("Possession"), Prefs.Has("Haptic")));

        Player.Coins = 9000;
        Prefs.Set("Possession", 2);
        m_Game.Services.Resolve<DioramaProgressData>().DioramaIndex = 3;
        // Cancelling counts as a failed login and leaves the game on the second account, ready for
        // another try.
        Assert.False(LogIn(AccountMergeOption.Cancel));
        // Keeping the other account replaces all progress and restarts the game; keeping the
        // current one goes on without a restart.
        if (choice == AccountMergeOption.KeepOther)
            Restart(() => Assert.True(LogIn(choice)));
        else
            Assert.True(LogIn(choice));

        Assert.Equal(
            choice == AccountMergeOption.KeepOther ? (first, 777, 0, 1) : (second, 9000, 3, 2),
            (UserId, Player.Coins, m_Game.Services.Resolve<DioramaProgressData>().DioramaIndex, Prefs.Int("Possession"))
        );
        Assert.True(Accounts.IsLoggedIn(ELoginType.Email));
        string token = m_Game.Services.Resolve<BackendServer>().Client!.Session!.AuthToken;
        // Writes out what is still pending, so that the search below covers it.
        Saves.Flush();
        var files = Directory.GetFiles(Files.DataFolder, "*", SearchOption.AllDirectories).Select(ReadShared);
        // Neither the address, the password nor the session token may stand in plain text in a
        // data file or in the log.
        Assert.DoesNotContain(files.Concat(m_Log.ToArray()), text => new[] { Address, Password, token }.Any(text.Contains));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_merge_whose_answer_was_lost_is_finished_at_the_next_sign_in(bool startsOverFirst)
    {
        string first = UserId;
        LogIn(null);
        Player.Coins = 777;
        Restart(() => End(Accounts.LogOut()));
        Player.Coins = 9000;
        m_Game.Services.Resolve<DioramaProgressData>().DioramaIndex = 3;

        // The game's question is caught and left unanswered, which holds the login open while the
        // merge is done behind its back.
        Action<AccountMergeOption>? choose = null;
        Accounts.SetEmailCredentials(Address, Password);
        var login = Accounts.LogIn(ELoginType.Email, (_, _, callback) => choose = callback);
        m_Game.Until(() => choose is not null);
        // The server merges, and the game hears nothing of it.
        var server = m_Game.Services.Resolve<BackendServer>();
        // Signs in to the email account beside the game and merges the game's current account into
        // it, so the email account is the one kept.
        using var kept = End(server.GetAuthProvider<EmailPasswordAuthProvider>()!.Authenticate())!;
        End(kept.SendAsync(Routes.MergeAccount, new() { FromAccountSessionToken = server.Client!.Session!.AuthToken }));
        // Offline before the answer is given, so the game's own merge request fails and its login
        // ends with false.
        Device.ForceOffline = true;
        choose!(AccountMergeOption.KeepOther);
        Assert.False(End(login));

        Device.ForceOffline = false;
        if (startsOverFirst)
            Restart(m_Game.Services.Resolve<GameReloadManager>().TrySafeReload);
        else
            m_Game.Services.Resolve<PlayerProfileManager>().RefreshProfileFromServer();
        // Waiting for the coins to change matters on the path without a restart, where the scene
        // may be loaded from the start.
        m_Game.Until(() => Scenes.Find(SceneNumbers.Meta) is { IsLoaded: true } && Player.Coins != 9000);

        Assert.Equal((first, 777, 0), (UserId, Player.Coins, m_Game.Services.Resolve<DioramaProgressData>().DioramaIndex));
        Assert.True(Accounts.IsLoggedIn(ELoginType.Email));
        Assert.True(m_Game.Services.Resolve<BackendServer>().IsUserAuthenticated);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_device_whose_account_was_given_up_elsewhere_takes_the_kept_one(bool startsOverFirst)
    {
        LogIn(null);
        Player.Coins = 9000;
        m_Game.Services.Resolve<DioramaProgressData>().DioramaIndex = 3;
        Prefs.Set("Possession", 1);
        // Gives the game time to save its progress to the server before the account is given up.
        m_Game.Run.Frames(1000);
        var server = m_Game.Services.Resolve<BackendServer>();
        using var other = server.NewClient();
        End(other.SendAsync(Routes.AuthenticateDevice, new() { Account = new() { Id = "other" } }));
        Write(other, """{"Coins":777,"IsFTUE":false,"Devices":{"other":1767614400}}""");
        using var given = End(server.GetAuthProvider<EmailPasswordAuthProvider>()!.Authenticate())!;
        // The device's account is merged into that of the other client without the game being
        // told.
        End(other.SendAsync(Routes.MergeAccount, new() { FromAccountSessionToken = given.Session!.AuthToken }));

        if (startsOverFirst)
            m_Game.Services.Resolve<GameReloadManager>().TrySafeReload();
        else
            m_Game.Services.Resolve<PlayerProfileManager>().RefreshProfileFromServer();
        // Frames come before the wait, since the old scene is still loaded at first and would
        // satisfy it at once.
        m_Game.Run.Frames(1000);
        m_Game.Until(() => Scenes.Find(SceneNumbers.Meta) is { IsLoaded: true });
        m_Game.Run.Frames(1000);

        Assert.Equal(
            (other.Session!.UserId, 777, 0, false),
            (UserId, Player.Coins, m_Game.Services.Resolve<DioramaProgressData>().DioramaIndex, Prefs.Has("Possession"))
        );
        // The kept account must not have been overwritten with this device's 9000 coins.
        Assert.StartsWith("""{"Coins":777,""", Read(other));
        // The progress that was given up is not thrown away but lies in a folder of its own,
        // encoded as Base64.
        string kept = Directory.GetFiles(Path.Combine(Files.DataFolder, "given-up"), "PlayerData.data", SearchOption.AllDirectories).Single();
        Assert.Contains("\"Coins\":9000", Encoding.UTF8.GetString(Convert.FromBase64String(File.ReadAllText(kept))));
    }

    [Fact]
    public void A_log_out_after_a_lost_answer_leaves_the_last_change_in_the_account()
    {
        LogIn(null);
        Player.Coins = 3000;
        m_Game.Run.Frames(1000);
        // The save of 4000 gets no answer, so the game cannot tell what the server holds. The
        // later 5000 must still get through at log-out.
        Device.ForcedFault = ServerFault.Mute;
        Player.Coins = 4000;
        m_Game.Run.Frames(1000);
        Device.ForcedFault = ServerFault.None;
        Player.Coins = 5000;

        Restart(() => Assert.True(End(Accounts.LogOut())));

        Accounts.SetEmailCredentials(Address, Password);
        // Signs in past the game and reads the stored record, so that local data cannot hide a
        // lost save.
        using var left = End(m_Game.Services.Resolve<BackendServer>().GetAuthProvider<EmailPasswordAuthProvider>()!.Authenticate())!;
        Assert.StartsWith("""{"Coins":5000,""", Read(left));
    }

    [Fact]
    public void A_cancelled_merge_does_not_silence_the_next_login()
    {
        LogIn(null);
        Restart(() => End(Accounts.LogOut()));
        LogIn(AccountMergeOption.Cancel);
        Assert.Equal(AccountMergeOption.Cancel, Accounts.MergedOption);

        // An address that is new to the server needs no merge. The login must succeed and must not
        // carry over the earlier Cancel.
        Assert.True(LogIn(null, "ben@example.org"));
        Assert.NotEqual(AccountMergeOption.Cancel, Accounts.MergedOption);
    }

    [Fact]
    public void Progress_that_cannot_be_saved_holds_the_log_out_back()
    {
        LogIn(null);
        Device.ForceOffline = true;
        Player.Coins = 777;

        // Logging out now would lose the 777 coins, so it is refused and the player stays logged
        // in.
        Assert.False(End(Accounts.LogOut()));
        Assert.True(Accounts.IsLoggedIn(ELoginType.Email));
        Assert.Equal(777, Player.Coins);
    }

    [Fact]
    public void A_player_keeps_his_picture_and_flag_when_the_server_has_lost_his_account()
    {
        var profiles = m_Game.Services.Resolve<PlayerProfileManager>();
        profiles.UpdateUserProfile("Juno", "ProfileAvatars_3", "NO");
        m_Game.Run.Frames(1000);
        string lost = UserId;
        End(m_Game.Services.Resolve<BackendServer>().Client!.SendAsync(Routes.DeleteAccount, new()));

        profiles.RefreshProfileFromServer();
        // The refresh finds the account gone and the game gets a new one; picture and flag must
        // then come from what the device knows.
        m_Game.Until(() => UserId != lost);
        m_Game.Run.Frames(1000);

        Assert.Equal(("ProfileAvatars_3", "NO"), (profiles.PlayerProfile.AvatarId, profiles.PlayerProfile.CountryCode));
    }

    [Fact]
    public void A_task_counts_the_login_also_when_it_came_first()
    {
        // Called once before and once after the login: the early counter has to notice the event,
        // the late one has to find that it already happened.
        Counter Count() => m_Game.Services.Resolve<CounterFactory>().CreateCounter(CounterType.LogIn, -1, CardType.None, default, default);
        var early = Count();
        Assert.Equal(0, early.Count);

        Secrets.Set("SignIn_google", "Anna");
        // The callback would run only if another account had to be merged, which must not happen
        // here.
        Assert.True(End(Accounts.LogIn(ELoginType.Google, (_, _, _) => Assert.Fail("Nobody has this name."))));

        Assert.Equal((1, 1), (early.Count, Count().Count));
    }

    private void Note(LogLine line)
    {
        // Log lines may come from other threads, so the list is locked while one is added.
        lock (m_Log)
            m_Log.Add(line.Text);
    }

    /// <summary>
    /// Shares reading, writing and deletion, so that files which the game still holds open can be
    /// read.
    /// </summary>
    private static string ReadShared(string path)
    {
        try
        {
            using var reader = new StreamReader(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
            return reader.ReadToEnd();
        }
        catch (FileNotFoundException)
        {
            // A temporary one, which has just taken its file's place.
            return "";
        }
    }

    /// <summary>
    /// Stores player data directly on the server as the given client, without the game taking part.
    /// </summary>
    private void Write(BackendHttpClient client, string player) =>
        End(
            client.SendAsync(
                Routes.WriteStorageObjects,
                new()
                {
                    Objects =
                    [
                        new()
                        {
                            Collection = "PlayerData",
                            Key = "PlayerData",
                            Value = player,
                        },
                    ],
                }
            )
        );

    private string Read(BackendHttpClient client) =>
        End(client.SendAsync(Routes.ReadStorageObjects, Data.CloudRecords.ReadRequest(["PlayerData"], client.Session!.UserId)))
            .Objects.Single()
            .Value!;

    /// <summary>
    /// Answers the merge question with the given choice. Null means that no question is expected:
    /// if one comes, reading the value throws.
    /// </summary>
    private bool LogIn(AccountMergeOption? choice, string address = Address)
    {
        Accounts.SetEmailCredentials(address, Password);
        return End(Accounts.LogIn(ELoginType.Email, (_, _, choose) => choose(choice!.Value)));
    }

    /// <summary>
    /// Steps the game until the task is done. Asking for the result at once would block the thread
    /// that has to run the frames; a failed task throws here.
    /// </summary>
    private T End<T>(Task<T> task)
    {
        m_Game.Until(() => task.IsCompleted);
        return task.Result;
    }

    /// <summary>
    /// Remembers the first boot scene before the cause runs, so that a new one can be told from the
    /// old.
    /// </summary>
    private void Restart(Action cause)
    {
        var before = Scenes.Find(SceneNumbers.FirstBoot);
        cause();
        m_Game.Until(() => Scenes.Find(SceneNumbers.FirstBoot) != before && Scenes.Find(SceneNumbers.SecondBoot) is { IsLoaded: true });
        // Set between the second boot and the menu, so that the new player, who would count as a
        // beginner, reaches the Meta scene.
        Scenes.Find(SceneNumbers.FirstBoot)!.Instantiator.Resolve<PlayerData>().IsFTUE = false;
        m_Game.Until(() => Scenes.Find(SceneNumbers.Meta) is { IsLoaded: true });
    }
}
