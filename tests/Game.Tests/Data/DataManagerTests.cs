/*
 * Tests how DataManager keeps records on disk and in step with a server, using two small records,
 * Purse and Cards. The nested Device plays one device with one account: Start builds new records
 * and a new manager, Stop disposes the manager, while the files and the Cloud dictionary last from
 * one start to the next. Answer acts as the server's storage and refuses a write based on an old
 * version. Tests change a record, call Save, let time pass so that it is sent, and then alter
 * files, Cloud or the failure flags before the next start.
 */
using System.Text;
using System.Text.Json;
using Tumbrix.Data;

namespace Tumbrix.Tests;

public sealed class DataManagerTests
{
    private sealed class Purse : BaseData
    {
        public int Coins { get; set; }
        /// <summary>
        /// Differs from the empty list of InitFromDefaults, so an entry left over from construction
        /// shows: a first start must have 0 entries, and a later one just the saved hat.
        /// </summary>
        public List<string> Bought { get; set; } = ["nothing"];

        public override void InitFromDefaults()
        {
            Coins = 100;
            Bought = [];
        }

        /// <summary>
        /// Takes the larger number, so a test can tell a merge from a replacement: 100 merged with
        /// 5 stays 100, while 5 means that the other copy was taken whole.
        /// </summary>
        public override void MergeWith(BaseData other) => Coins = Math.Max(Coins, ((Purse)other).Coins);
    }

    private sealed class Cards : BaseData
    {
        public int Level { get; set; }

        public override void InitFromDefaults() => Level = 1;

        public override void MergeWith(BaseData other) => Level = Math.Max(Level, ((Cards)other).Level);
    }

    /// <summary>One start of the game after another, on one device and one account.</summary>
    private sealed class Device : IDisposable
    {
        public readonly BackendRun Run = new();
        public readonly Dictionary<string, (string Value, string Version)> Cloud = [];
        /// <summary>
        /// Refuses fails a request before anything is stored. LosesAnswers stores the write first
        /// and then reports failure, so the server is ahead of what the device knows.
        /// </summary>
        public bool Refuses,
            LosesAnswers;
        public DataManager Manager = null!;
        public Purse Purse = null!;
        public Cards Cards = null!;
        /// <summary>
        /// Goes on counting over restarts, so no two writes get the same version.
        /// </summary>
        private int m_Versions;

        public string Folder => Directory.GetDirectories(Files.DataFolder, "records_*").Single();

        public void Start(bool online)
        {
            Run.Accept(100_000, online ? Answer : _ => (500, "away"));
            Run.Server.StopServer();
            if (online)
                Run.Server.StartServer("");
            // New objects at each start, so that what a test reads afterwards came through LoadAll
            // and not from memory.
            Purse = new();
            Cards = new();
            Manager = new(Run.Server, [Purse, Cards]);
            Manager.SetDeviceId("device");
            Run.Ticked += Manager.Tick;
            Manager.LoadAll(() => { });
            Run.Pass(0.02f);
        }

        public void Stop()
        {
            Run.Ticked -= Manager.Tick;
            Manager.Dispose();
        }

        private (int, string) Answer(string path)
        {
            if (Refuses)
                return (500, "away");
            if (path != "/v2/storage")
                return (200, "{}");
            // The request being answered is the last one sent, and its JSON body begins at the
            // first brace.
            string sent = Run.Transport.Sent[^1],
                body = sent[sent.IndexOf('{')..];
            using var json = JsonDocument.Parse(body);
            // A request with object_ids is a read. Keys that Cloud doesn't have are left out of
            // the answer instead of being sent as null.
            if (json.RootElement.TryGetProperty("object_ids", out var ids))
                return (
                    200,
                    JsonSerializer.Serialize(
                        new
                        {
                            objects = ids.EnumerateArray()
                                .Select(i => i.GetProperty("key").GetString()!)
                                .Where(Cloud.ContainsKey)
                                .Select(k => new
                                {
                                    collection = "PlayerData",
                                    key = k,
                                    value = Cloud[k].Value,
                                    version = Cloud[k].Version,
                                }),
                        }
                    )
                );
            var written = json
                .RootElement.GetProperty("objects")
                .EnumerateArray()
                .Select(one =>
                    (
                        Key: one.GetProperty("key").GetString()!,
                        Value: one.GetProperty("value").GetString()!,
                        Seen: one.TryGetProperty("version", out var v) ? v.GetString() ?? "" : ""
                    )
                )
                .ToArray();
            // One stale record refuses the whole batch, and the check comes before storing, so
            // nothing is half written. With "theirs" in Cloud, a write that names "v1" gets 400; a
            // key that Cloud lacks passes with any version.
            if (written.Any(x => Cloud.TryGetValue(x.Key, out var old) && old.Version != x.Seen))
                return (400, """{"code":3,"message":"version"}""");
            foreach (var x in written)
                Cloud[x.Key] = (x.Value, $"v{++m_Versions}");
            if (LosesAnswers)
                return (500, "away");
            return (
                200,
                JsonSerializer.Serialize(
                    new
                    {
                        acks = written.Select(x => new
                        {
                            collection = "PlayerData",
                            key = x.Key,
                            version = Cloud[x.Key].Version,
                        }),
                    }
                )
            );
        }

        /// <summary>
        /// Also runs after tests that end with Stop, so DataManager.Dispose has to bear a second
        /// call.
        /// </summary>
        public void Dispose()
        {
            Stop();
            Run.Dispose();
        }
    }

    private static string Encoded(string json) => Convert.ToBase64String(Encoding.UTF8.GetBytes(json));

    [Fact]
    public void What_was_saved_is_there_after_the_next_start()
    {
        using var device = new Device();
        device.Start(online: false);
        Assert.Equal((100, 1, 0), (device.Purse.Coins, device.Cards.Level, device.Purse.Bought.Count));
        device.Purse.Coins = 70;
        device.Purse.Bought.Add("hat");
        device.Purse.Save();
        // Changed after Save, yet 60 is expected after the next start: what gets written is the
        // record as it stands at the time of writing.
        device.Purse.Coins = 60;
        device.Stop();
        device.Start(online: false);
        Assert.Equal((60, "hat"), (device.Purse.Coins, Assert.Single(device.Purse.Bought)));
    }

    [Fact]
    public void Progress_comes_back_from_the_server_and_first_values_never_win()
    {
        using var device = new Device();
        device.Start(online: true);
        device.Purse.Coins = 5;
        device.Purse.Save();
        device.Run.Pass(20);
        device.Run.Pass(20);
        device.Stop();
        // Without files the start has the first values to weigh against the server's 5. Merging
        // them would give 100, so 5 shows that they were not merged.
        Directory.Delete(device.Folder, recursive: true);
        device.Start(online: true);
        Assert.Equal(5, device.Purse.Coins);
    }

    [Fact]
    public void Another_devices_progress_is_merged_and_changes_made_offline_arrive()
    {
        using var device = new Device();
        device.Start(online: true);
        device.Cards.Level = 3;
        device.Cards.Save();
        device.Run.Pass(20);
        device.Refuses = true;
        device.Cards.Level = 4;
        device.Cards.Save();
        device.Run.Pass(20);
        Assert.Contains("\"Level\":3", device.Cloud["Cards"].Value);

        // Features run on the record as it was loaded: what the other device did comes in with the next start.
        device.Cloud["Cards"] = (
            device.Cloud["Cards"].Value.Replace("\"Level\":3", "\"Level\":9").Replace("\"Devices\":{", "\"Devices\":{\"other\":1,"),
            "theirs"
        );
        // Cloud now has level 9 under a version this device hasn't seen, so its waiting write of
        // level 4 is refused. Five passes must raise Outdated once and leave 4 in memory; the next
        // start merges 4 and 9 into 9.
        int restarts = 0;
        device.Manager.Outdated.Listen(new(), () => restarts++);
        device.Refuses = false;
        for (int i = 0; i < 5; i++)
            device.Run.Pass(20);
        Assert.Equal((4, 1), (device.Cards.Level, restarts));
        device.Stop();
        device.Start(online: true);
        device.Run.Pass(20);
        Assert.Equal(9, device.Cards.Level);
        Assert.Equal(device.Cards.Version, device.Cloud["Cards"].Version);
    }

    /// <summary>
    /// Without a change here the server's 5 replaces 80, although a merge would keep 80. With 90
    /// saved offline both sides have gone on, so the two are merged and 90 wins.
    /// </summary>
    [Theory, InlineData(false, 5), InlineData(true, 90)]
    public void What_was_spent_elsewhere_comes_back_only_where_both_went_on(bool goesOnHere, int coins)
    {
        using var device = new Device();
        device.Start(online: true);
        device.Purse.Coins = 80;
        device.Purse.Save();
        device.Run.Pass(20);
        device.Stop();
        device.Cloud["Purse"] = (device.Cloud["Purse"].Value.Replace(":80", ":5").Replace("\"Devices\":{", "\"Devices\":{\"other\":1,"), "theirs");
        if (goesOnHere)
        {
            device.Start(online: false);
            device.Purse.Coins = 90;
            device.Purse.Save();
            device.Stop();
        }
        device.Start(online: true);
        Assert.Equal(coins, device.Purse.Coins);
        device.Run.Pass(20);
        Assert.Contains($"\"Coins\":{coins},", device.Cloud["Purse"].Value);
    }

    [Fact]
    public void A_lost_answer_is_no_other_device()
    {
        using var device = new Device();
        device.Start(online: true);
        device.Cards.Level = 3;
        device.Cards.Save();
        device.Run.Pass(20);
        device.Manager.Outdated.Listen(new(), () => Assert.Fail("There is nothing new."));
        device.LosesAnswers = true;
        device.Cards.Level = 2;
        device.Cards.Save();
        device.Run.Pass(20);
        device.LosesAnswers = false;
        Assert.NotEqual(device.Cards.Version, device.Cloud["Cards"].Version);
        // The levels go down, 3, 2, 1, because a merge takes the larger: had the device taken its
        // own unacknowledged write of 2 for another's, 2 would come back. This write still carries
        // the version before that one, so the server refuses it at first.
        device.Cards.Level = 1;
        device.Cards.Save();
        for (int i = 0; i < 3; i++)
            device.Run.Pass(20);
        Assert.Contains("\"Level\":1", device.Cloud["Cards"].Value);
        Assert.Equal(1, device.Cards.Level);
    }

    [Theory]
    [InlineData("not json")]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("[]")]
    [InlineData("""{"Version":"v1","Coins":900""")]
    // Only the last member is wrong, and the version is the server's.
    [InlineData("""{"Version":"v1","Devices":{"d":1},"Coins":900,"Bought":7}""")]
    // The file of another record.
    [InlineData("""{"Version":"v1","Devices":{"d":1},"Level":3}""")]
    public void A_broken_file_is_kept_aside_and_the_server_has_the_record(string content)
    {
        using var device = new Device();
        device.Start(online: true);
        device.Purse.Coins = 5;
        device.Purse.Save();
        for (int i = 0; i < 3; i++)
            device.Run.Pass(20);
        device.Stop();
        string file = Directory.GetFiles(Files.DataFolder, "Purse.data", SearchOption.AllDirectories).Single();
        // "%%%" is not even Base64. The other contents are properly encoded and fail later, as
        // JSON or as a Purse.
        string broken = content == "not json" ? "%%%" : Encoded(content);
        File.WriteAllText(file, broken);

        device.Start(online: true);
        Assert.Equal(5, device.Purse.Coins);
        Assert.Equal(broken, File.ReadAllText(file.Replace(".data", ".bad")));
        // Started again without the server, to show that the 5 it sent was also written back to
        // disk.
        device.Stop();
        device.Start(online: false);
        Assert.Equal(5, device.Purse.Coins);
    }

    [Fact]
    public void An_unreadable_copy_on_the_server_wipes_nothing()
    {
        using var device = new Device();
        device.Cloud["Purse"] = ("""{"Coins":"many"}""", "theirs");
        device.Start(online: true);
        for (int i = 0; i < 3; i++)
            device.Run.Pass(20);
        // The first values stand in for the unreadable copy but must not be sent over it, so its
        // version stays "theirs". A later Save does replace it.
        Assert.Equal((100, "theirs"), (device.Purse.Coins, device.Cloud["Purse"].Version));
        Assert.Equal(
            Encoded("""{"Coins":"many"}"""),
            File.ReadAllText(Directory.GetFiles(Files.DataFolder, "Purse.bad", SearchOption.AllDirectories).Single())
        );

        device.Purse.Coins = 7;
        device.Purse.Save();
        for (int i = 0; i < 3; i++)
            device.Run.Pass(20);
        Assert.Contains("\"Coins\":7", device.Cloud["Purse"].Value);
    }

    [Fact]
    public void A_server_that_has_lost_everything_gets_it_back()
    {
        using var device = new Device();
        device.Start(online: false);
        device.Purse.Save();
        device.Stop();
        device.Start(online: true);
        for (int i = 0; i < 3; i++)
            device.Run.Pass(20);
        // Cards were never saved: their first values are no news.
        Assert.Equal(["Purse"], device.Cloud.Keys);
        string? version = device.Purse.Version;
        device.Stop();
        device.Start(online: true);
        for (int i = 0; i < 3; i++)
            device.Run.Pass(20);
        // Nor is a start without a change, which other devices would take for one.
        Assert.Equal(version, device.Cloud["Purse"].Version);
    }

    [Fact]
    public void A_server_that_comes_late_brings_the_progress_with_it()
    {
        using var device = new Device();
        device.Cloud["Purse"] = ("""{"Coins":5,"Devices":{"d":1}}""", "v1");
        device.Cloud["Cards"] = ("""{"Level":9,"Devices":{"d":1}}""", "v1");
        device.Refuses = true;
        device.Start(online: true);
        device.Cards.Level = 2;
        device.Cards.Save();
        device.Run.Pass(20);
        Assert.Equal((100, 2), (device.Purse.Coins, device.Cards.Level));
        int restarts = 0;
        device.Manager.Outdated.Listen(new(), () => restarts++);
        device.Refuses = false;
        for (int i = 0; i < 3; i++)
            device.Run.Pass(20);
        // Both records are newer on the server, but one notice is enough for one restart.
        Assert.Equal(1, restarts);
        device.Stop();
        device.Start(online: true);
        // Purse was never saved here, so its 100 gives way to 5. Cards was saved with 2, so it is
        // merged with 9.
        Assert.Equal((5, 9), (device.Purse.Coins, device.Cards.Level));
    }

    [Fact]
    public void The_start_does_not_wait_long_for_copies_that_never_come()
    {
        using var run = new BackendRun();
        run.Accept(100_000);
        run.Server.StartServer("");
        run.NeverAnswer();
        // Unlike the one in Device, this manager is never ticked, so loading has to end without
        // Tick.
        using var manager = new DataManager(run.Server, [new Purse()]);
        manager.SetDeviceId("device");
        bool isLoaded = false;
        manager.LoadAll(() => isLoaded = true);
        run.Pass(Backend.BackendServer.Patience - 0.5f);
        Assert.False(isLoaded);
        run.Pass(1);
        run.Pass(0.02f);
        Assert.True(isLoaded);
    }

    [Fact]
    public void Files_lost_while_the_server_was_away_bury_nothing()
    {
        using var device = new Device();
        device.Start(online: true);
        device.Cards.Level = 9;
        device.Cards.Save();
        device.Run.Pass(20);
        device.Stop();
        Directory.Delete(device.Folder, recursive: true);
        device.Start(online: false);
        device.Run.Pass(20);
        // The lost files make this device start from level 1, and 2 is real but lesser progress.
        // It must be merged into the server's 9 and not written over it.
        device.Cards.Level = 2;
        device.Cards.Save();
        device.Stop();
        device.Start(online: true);
        device.Run.Pass(20);
        Assert.Equal(9, device.Cards.Level);
        Assert.Contains("\"Level\":9", device.Cloud["Cards"].Value);
    }

    [Fact]
    public void What_only_a_newer_game_knows_stays_in_the_record()
    {
        using var device = new Device();
        device.Cloud["Purse"] = ("""{"Coins":5,"Gems":{"Red":3},"WasSaved":1,"Devices":{"d":1}}""", "v1");
        device.Start(online: true);
        device.Purse.Coins = 6;
        device.Purse.Save();
        device.Run.Pass(20);
        // Purse has no member Gems, so the value has to be carried along unread. WasSaved is
        // unknown to it as well, but must be dropped.
        Assert.Contains("\"Gems\":{\"Red\":3}}", device.Cloud["Purse"].Value);
        Assert.DoesNotContain("WasSaved", device.Cloud["Purse"].Value);
        device.Stop();

        device.Cloud["Purse"] = (device.Cloud["Purse"].Value.Replace("\"Red\":3", "\"Red\":4").Replace("\"d\":1", "\"d\":2"), "theirs");
        device.Start(online: true);
        // Nothing is changed in this start. The offline start after it shows that the server's new
        // Gems value still reached the disk.
        device.Stop();
        device.Start(online: false);
        device.Purse.Save();
        device.Stop();
        Assert.Contains(
            "\"Gems\":{\"Red\":4}}",
            Encoding.UTF8.GetString(Convert.FromBase64String(File.ReadAllText(Path.Combine(device.Folder, "Purse.data"))))
        );
    }

    [Fact]
    public void What_the_disk_refused_is_written_later_and_a_new_device_name_costs_nothing()
    {
        using var device = new Device();
        device.Start(online: false);
        device.Purse.Save();
        Saves.Flush();
        string folder = device.Folder,
            away = folder + "x";
        Directory.Move(folder, away);
        // A plain file under the folder's name makes the writing fail. The second Flush is
        // therefore refused, and once the obstacle is deleted, Stop has to write the waiting
        // record.
        File.WriteAllText(folder, "in the way");
        device.Purse.Coins = 5;
        device.Purse.Save();
        Saves.Flush();
        File.Delete(folder);
        device.Stop();
        Assert.NotEmpty(Directory.GetFiles(folder));

        Directory.Delete(away, recursive: true);
        // The renamed folder still matches records_*, and the next start must find the progress in
        // it.
        Directory.Move(folder, away);
        device.Start(online: false);
        Assert.Equal(5, device.Purse.Coins);
    }

    [Fact]
    public void Erased_records_stay_away_and_another_account_takes_their_place()
    {
        using var device = new Device();
        device.Start(online: true);
        device.Purse.Save();
        device.Run.Pass(20);
        device.Manager.ClearData();
        // After ClearData even a Save must neither create a folder nor reach the server.
        device.Purse.Coins = 1;
        device.Purse.Save();
        for (int i = 0; i < 3; i++)
            device.Run.Pass(20);
        Assert.Empty(Directory.GetDirectories(Files.DataFolder, "records_*"));
        Assert.DoesNotContain("\"Coins\":1,", device.Cloud["Purse"].Value);

        // A key that contains a path must not become a record: the folder has one file afterwards.
        device.Manager.ClearOldDataAndWriteNewOne([("Purse", """{"Coins":8}"""), ("../else", "{}")]);
        device.Stop();
        device.Start(online: false);
        Assert.Equal(8, device.Purse.Coins);
        Assert.Single(Directory.GetFiles(device.Folder));

        // Nor does a record come back that the disk had refused.
        string folder = device.Folder;
        Directory.Delete(folder, recursive: true);
        File.WriteAllText(folder, "in the way");
        device.Purse.Save();
        device.Run.Pass(20);
        // The refused write is still waiting here. ClearData has to drop it, or Stop would write
        // it once the way is free.
        device.Manager.ClearData();
        File.Delete(folder);
        device.Stop();
        Assert.False(Directory.Exists(folder));
    }
}
