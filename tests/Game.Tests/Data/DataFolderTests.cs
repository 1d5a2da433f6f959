/*
 * Opens the game on folders prepared from outside: files of an early version, old preferences,
 * deleted records, an unreadable folder, or a lost server or sign-in. Each test works in its own
 * temporary folder, and most go through Open, which builds a MenuRun on it and gathers the errors
 * logged meanwhile. A test that compares two starts disposes the first game before it touches the
 * files, then opens the same folder again. ReadRecords and Possessions supply the values that are
 * compared.
 */
using System.Text;
using Newtonsoft.Json.Linq;
using Tumbrix.Core;
using Tumbrix.DevTools;
using Tumbrix.Progression;
using Tumbrix.Shell;
using Tumbrix.Social;

namespace Tumbrix.Tests;

/// <summary>The whole game, opened on folders that it did not leave so itself.</summary>
public sealed class DataFolderTests : IDisposable
{
    private readonly string m_Folder = Directory.CreateTempSubdirectory("tumbrix").FullName;
    private readonly List<string> m_Errors = [];

    /// <summary>
    /// Single throws unless there is just one such folder, so this can't be used once
    /// LeaveOlderRecords has added a second.
    /// </summary>
    private string Records => Directory.GetDirectories(m_Folder, "records_*").Single();

    public void Dispose() => Directory.Delete(m_Folder, recursive: true);

    /// <summary>Written by the game as it was before packs, events and the shop, after twelve levels and three upgrades.</summary>
    [Fact]
    public void A_folder_of_the_first_version_opens_with_all_that_it_had()
    {
        string fixture = Path.Combine(Content.Folder, "../tests/Game.Tests/Data/FirstVersion");
        foreach (string file in Directory.GetFiles(fixture, "*", SearchOption.AllDirectories))
        {
            // The path relative to the fixture keeps the subfolders, so the copy has the layout
            // the game looks for.
            string copy = Path.Combine(m_Folder, Path.GetRelativePath(fixture, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }

        using var game = Open();

        var owned = game.Services.New<Possessions>().Count();
        Assert.Equal([11, 3337, 97, 1, 1, 85], new[] { "level", "coins", "stars", "base", "segment", "bricks" }.Select(thing => owned[thing]));
        // Card 22 comes later now than he got it.
        Assert.Equal(
            [(0, 3), (1, 1), (20, 2), (21, 1), (22, 1), (40, 1), (43, 1)],
            game.Services.Resolve<ArmoryManager>().GetUnlockedCards().Select(card => (card.Id, card.Level)).Order()
        );
        Assert.Empty(m_Errors);
    }

    /// <summary>It kept them beside the device's own.</summary>
    [Fact]
    public void A_players_preferences_of_an_older_game_become_his_record()
    {
        string file = Path.Combine(m_Folder, "prefs.json");
        File.WriteAllText(file, """{"CurrentShieldCount":2,"Haptic":0,"LeftBy/somebody/CurrentShieldCount":3}""");
        using (var first = Open())
            Assert.Equal((2, 0), (first.Services.Resolve<IPlayerShields>().SavedShieldsCount, Prefs.Int("Haptic", 1)));

        var left = JObject.Parse(File.ReadAllText(file));
        Assert.Equal(
            (false, true, true),
            (left.ContainsKey("CurrentShieldCount"), left.ContainsKey("Haptic"), left.ContainsKey("LeftBy/somebody/CurrentShieldCount"))
        );
        // By now the count has left prefs.json, so the 2 found here can only come from the record.
        using var second = Open();
        Assert.Equal(2, second.Services.Resolve<IPlayerShields>().SavedShieldsCount);
    }

    [Fact]
    public void Deleted_records_come_back_from_the_server()
    {
        using (var first = Open("day-60"))
            first.Run.Frames(40, 0.5f);
        var before = ReadRecords();
        // The rest of the folder stays, so the next start, which names no player, can still find
        // the same account.
        Directory.Delete(Records, recursive: true);

        Open().Dispose();

        Assert.InRange(before.Count, 20, 26);
        var after = ReadRecords();
        // The race's record follows the server's clock and rivals, and answers of the server are among the preferences.
        Assert.All(before.Where(record => record.Key is not ("PiggyRaceData" or "PreferencesData")), record =>
            Assert.Equal(record.Value, after[record.Key])
        );
        Assert.Contains("PiggyRaceData", after);
        Assert.Empty(m_Errors);
    }

    [Fact]
    public void A_folder_that_may_not_be_read_is_named_on_the_screen()
    {
        string records = Directory.CreateDirectory(Path.Combine(m_Folder, "records_1")).FullName;
        using var run = Headless.Start(data: m_Folder);
        // Set before GameStart.Run, so that the start itself meets the folder it can't read.
        Device.HeldFiles = "records_1";
        GameStart.Run();
        run.Frames(10);
        Assert.Contains(Scenes.Active!.Root.AllBelow(new List<Text>()), text => text.Value.Contains(records));
    }

    [Theory, InlineData("server"), InlineData("secrets"), InlineData("secrets", "records_*")]
    public void Without_the_server_s_files_or_the_sign_in_the_player_is_who_he_was(params string[] lost)
    {
        Dictionary<string, long> before;
        using (var first = Open("day-14"))
        {
            first.Run.Frames(40, 0.5f);
            before = first.Services.New<Possessions>().Count();
        }
        // Guards the comparison at the end: a player without a league would make it prove less.
        Assert.NotEqual(0, before["league"]);
        // A name may be a pattern such as records_*, and a match may be a folder or a single file,
        // which are deleted differently.
        foreach (string path in lost.SelectMany(name => Directory.GetFileSystemEntries(m_Folder, name)))
        {
            if (Directory.Exists(path))
                Directory.Delete(path, recursive: true);
            else
                File.Delete(path);
        }
        // Where the true records remain, an older folder is put beside them and the game has to
        // choose. Where they were deleted there is no such decoy, and the progress has to come
        // from the server.
        if (!lost.Contains("records_*"))
            LeaveOlderRecords();

        using var second = Open();
        second.Run.Frames(40, 0.5f);
        Assert.Equal(before, second.Services.New<Possessions>().Count());
    }

    private void LeaveOlderRecords()
    {
        // Holds one coin and is dated 1970. A game that took it for the newest would show one coin
        // and fail the comparison.
        string file = Path.Combine(Directory.CreateDirectory(Path.Combine(m_Folder, "records_0")).FullName, "PlayerData.data");
        File.WriteAllText(file, Convert.ToBase64String("""{"Coins":1}"""u8));
        File.SetLastWriteTimeUtc(file, DateTime.UnixEpoch);
    }

    private MenuRun Open(string? player = null)
    {
        // Listens just while MenuRun is being built. Errors logged later, in frames that a test
        // runs itself, don't reach m_Errors.
        Log.WrittenAnywhere += Note;
        var game = new MenuRun(data: m_Folder, player: player, waitsForHome: false);
        Log.WrittenAnywhere -= Note;
        return game;

        void Note(LogLine line)
        {
            if (line.Kind >= LogKind.Error)
                m_Errors.Add(line.Text);
        }
    }

    /// <summary>Without the marks of when and where they were saved.</summary>
    private Dictionary<string, string> ReadRecords() =>
        Directory
            .GetFiles(Records)
            .ToDictionary(
                file => Path.GetFileNameWithoutExtension(file),
                file =>
                {
                    // A record on disk is JSON in UTF-8, wrapped in Base64, so both layers come
                    // off before members can be removed.
                    var record = JObject.Parse(Encoding.UTF8.GetString(Convert.FromBase64String(File.ReadAllText(file))));
                    record.Remove("Version");
                    record.Remove("Devices");
                    return record.ToString();
                }
            );
}
