/*
 * Checks that settings, saves and secrets survive restarts, refused writes and damaged files. The
 * test framework makes a new object per test, so each has its own m_Data, which Dispose deletes.
 * Starting Headless again on the same folder plays the next start of the game, and the run before
 * has to be disposed first. Files works on the disk itself, while Saves also knows what is still
 * waiting to get there; changes.json is the journal that carries such changes over to the next
 * start.
 */
namespace Tumbrix.Engine.Tests;

public sealed class StoreTests : IDisposable
{
    private readonly string m_Data = Directory.CreateTempSubdirectory("tumbrix-").FullName;

    public void Dispose() => Directory.Delete(m_Data, recursive: true);

    [Fact]
    public void Settings_reach_the_disk_a_second_later()
    {
        // There is no using here, since this run has to end before the next one opens the same
        // folder.
        var run = Headless.Start(data: m_Data);
        Prefs.Set("volume", 0.1f);
        Prefs.Set("wins", 3);
        Prefs.Set("name", "2020-01-01");
        Assert.Equal((0.1f, 3, "2020-01-01", 7), (Prefs.Float("volume"), Prefs.Int("wins"), Prefs.Text("name"), Prefs.Int("none", 7)));
        // 45 frames are 0.9 s; ten more make 1.1 s and pass the second.
        run.Frames(45);
        Assert.Null(Saves.Read("prefs.json"));
        run.Frames(10);
        Assert.NotNull(Saves.Read("prefs.json"));
        run.Dispose();
        using var next = Headless.Start(data: m_Data);
        Assert.Equal((0.1f, 3, "2020-01-01"), (Prefs.Float("volume"), Prefs.Int("wins"), Prefs.Text("name")));
    }

    [Fact]
    public void The_files_of_one_frame_reach_the_disk_together()
    {
        // The disk takes the first file and refuses the others, also at the next start: as if the game were cut off between them.
        string refusal = Directory.CreateDirectory(Path.Combine(m_Data, "cards.new")).FullName;
        using (var run = Headless.Start(data: m_Data))
        {
            Saves.Write("purse", "paid");
            Saves.Write("cards", "bought");
            Prefs.Set("claimed", 1);
            run.Frames();
            // Here purse has reached the disk, cards counts for the game though the disk refused
            // it, and prefs.json is not there yet.
            Assert.Equal(("bought", "paid", null), (Saves.Read("cards"), Files.Read("purse"), Files.Read("prefs.json")));
        }
        // The folder cards.new still stands in the way, yet the three values must come back
        // together.
        using (Headless.Start(data: m_Data))
            Assert.Equal(("paid", "bought", 1), (Saves.Read("purse"), Saves.Read("cards"), Prefs.Int("claimed")));
        Directory.Delete(refusal);
        using (Headless.Start(data: m_Data))
            Assert.Equal(("bought", 1), (Saves.Read("cards"), Prefs.Int("claimed")));
        // Neither the journal nor a .new file may be left over.
        Assert.Equal(["cards", "prefs.json", "purse"], Directory.GetFiles(m_Data).Select(Path.GetFileName).Order());
    }

    [Fact]
    public void A_deleted_file_that_another_program_holds_is_gone_for_the_game_and_goes_when_it_is_free()
    {
        string purse = Path.Combine(m_Data, "records", "purse");
        using (Headless.Start(data: m_Data))
        {
            Saves.Write("records/purse", "full");
            Saves.Write("records/cards", "many");
            Saves.Flush();
            // Makes purse count as held by another program, so that it can't be deleted.
            Device.HeldFiles = "purse";
            Saves.DeleteFolder("records");
            Assert.Equal((null, false), (Saves.Read("records/purse"), Saves.Exists("records/purse")));
        }
        Assert.True(File.Exists(purse));
        using (Headless.Start(data: m_Data))
            Assert.False(Saves.Exists("records/purse"));
        // The second run has caught up on the deletion, and the journal is gone as well.
        Assert.Empty(Directory.GetFiles(m_Data, "*", SearchOption.AllDirectories));
    }

    [Fact]
    public void What_a_held_file_refuses_outlives_a_kill_in_the_same_moment()
    {
        string killed = Directory.CreateDirectory(Path.Combine(m_Data, "killed")).FullName;
        using (var run = Headless.Start(data: m_Data))
        {
            Device.HeldFiles = "purse";
            Saves.Write("purse", "full");
            run.Frames();
            Assert.Equal("full", Saves.Read("purse"));
            // The copy must be made before the run ends, as its end may write more. Only the .json
            // files are taken, so "full" has to come from them and not from purse itself.
            foreach (string file in Directory.GetFiles(m_Data, "*.json"))
                File.Copy(file, Path.Combine(killed, Path.GetFileName(file)));
        }
        using (Headless.Start(data: killed))
            Assert.Equal("full", Saves.Read("purse"));
    }

    /// <summary>
    /// The first journal breaks off, the second names a path outside the folder. The second also
    /// holds a readable entry for purse, and that must not be applied either.
    /// </summary>
    [Theory, InlineData("""{"purse":"half"""), InlineData("""{"purse":"half","../outside":"x"}""")]
    public void A_damaged_journal_changes_nothing(string journal)
    {
        File.WriteAllText(Path.Combine(m_Data, "purse"), "whole");
        File.WriteAllText(Path.Combine(m_Data, "changes.json"), journal);
        using var run = Headless.Start(data: m_Data);
        Assert.Equal("whole", Saves.Read("purse"));
    }

    [Fact]
    public void The_data_folder_is_made_as_soon_as_there_is_room_for_it_and_never_anew()
    {
        string folder = Path.Combine(m_Data, "player");
        File.WriteAllText(folder, "in its place");
        using var run = Headless.Start(data: folder);
        // A file sits where the folder should be, so the write is refused, with false and no
        // exception.
        Assert.False(Files.Replace("purse", "full"));
        File.Delete(folder);
        Assert.True(Files.Replace("purse", "full"));
        Directory.Move(folder, folder + "-elsewhere");
        // The folder has already been there in this run, so it must not be made a second time once
        // it has been moved away.
        Assert.False(Files.Replace("purse", "half"));
        Assert.False(Directory.Exists(folder));
    }

    [Fact]
    public void A_setting_that_is_null_is_absent()
    {
        File.WriteAllText(Path.Combine(m_Data, "prefs.json"), """{"wins":null}""");
        using var run = Headless.Start(data: m_Data);
        Assert.False(Prefs.Has("wins"));
        // The null must not stand in the way of a later value.
        Prefs.Set("wins", 1);
        Assert.Equal(1, Prefs.Int("wins"));
    }

    [Theory, InlineData("secrets.new"), InlineData("secrets.key.new")]
    public void A_secret_that_the_disk_refused_is_kept_once_there_is_room(string refused)
    {
        string refusal = Directory.CreateDirectory(Path.Combine(m_Data, refused)).FullName;
        using (Headless.Start(data: m_Data))
        {
            Secrets.Set("device", "mine");
            // The folder that blocks the write goes only after Set. No frame follows, so the
            // secret must be written by the end of the run at the latest.
            Directory.Delete(refusal);
        }
        using (Headless.Start(data: m_Data))
            Assert.Equal("mine", Secrets.Text("device"));
    }

    [Fact]
    public void Secrets_are_unreadable_on_the_disk_and_come_back()
    {
        var run = Headless.Start(data: m_Data);
        Secrets.Set("token", "open sesame");
        Assert.DoesNotContain("sesame", Files.Read("secrets")!);
        if (!OperatingSystem.IsWindows())
            Assert.All(["secrets", "secrets.key"], f =>
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Files.PathOf(f)))
            );
        run.Dispose();
        run = Headless.Start(data: m_Data);
        // A backup reads it just now.
        var held = new FileStream(Files.PathOf("secrets"), FileMode.Open, FileAccess.Read, FileShare.None);
        // Frees the file after 100 ms; Text has to wait for that rather than take the secret for
        // lost.
        _ = Task.Delay(100).ContinueWith(_ => held.Dispose());
        Assert.Equal("open sesame", Secrets.Text("token"));
        // The end of the run must not write the good secret back over this, or the last check
        // would find it again.
        Files.Replace("secrets", "damaged");
        run.Dispose();
        using var last = Headless.Start(data: m_Data);
        Assert.Equal("", Secrets.Text("token"));
    }

    [Fact]
    public void Files_are_replaced_whole_and_stay_in_their_folder()
    {
        using var run = Headless.Start();
        Assert.Null(Files.Read("saves/a.json"));
        Assert.True(Files.Replace("saves/a.json", "one"));
        Assert.True(Files.Replace("saves/a.json", "two"));
        Assert.Equal("two", Files.Read("saves/a.json"));
        // One file after two writes: nothing that was used on the way is left beside it.
        Assert.Single(Directory.GetFiles(Files.PathOf("saves")));
        // A path that leads out of the data folder throws, unlike a write that fails, which
        // returns false.
        Assert.Throws<ArgumentException>(() => Files.Read("../outside"));
        Saves.DeleteFolder("saves");
        Assert.Null(Files.Read("saves/a.json"));
        // A folder that is a file can't be written into; the game is told and goes on.
        Files.Replace("saves", "in the way");
        Assert.False(Files.Replace("saves/a.json", "three"));
    }
}
