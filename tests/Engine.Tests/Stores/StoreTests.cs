namespace Tumbrix.Engine.Tests;

public sealed class StoreTests : IDisposable
{
    private readonly string m_Data = Directory.CreateTempSubdirectory("tumbrix-").FullName;

    public void Dispose() => Directory.Delete(m_Data, recursive: true);

    [Fact]
    public void Settings_reach_the_disk_a_second_later()
    {
        var run = Headless.Start(data: m_Data);
        Prefs.Set("volume", 0.1f);
        Prefs.Set("wins", 3);
        Prefs.Set("name", "2020-01-01");
        Assert.Equal((0.1f, 3, "2020-01-01", 7), (Prefs.Float("volume"), Prefs.Int("wins"), Prefs.Text("name"), Prefs.Int("none", 7)));
        run.Frames(45);
        Assert.Null(Files.Read("prefs.json"));
        run.Frames(10);
        Assert.NotNull(Files.Read("prefs.json"));
        run.Dispose();
        using var next = Headless.Start(data: m_Data);
        Assert.Equal((0.1f, 3, "2020-01-01"), (Prefs.Float("volume"), Prefs.Int("wins"), Prefs.Text("name")));
    }

    [Fact]
    public void A_setting_that_is_null_is_absent()
    {
        File.WriteAllText(Path.Combine(m_Data, "prefs.json"), """{"wins":null}""");
        using var run = Headless.Start(data: m_Data);
        Assert.False(Prefs.Has("wins"));
        Prefs.Set("wins", 1);
        Assert.Equal(1, Prefs.Int("wins"));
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
        Assert.Equal("open sesame", Secrets.Text("token"));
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
        Assert.Single(Directory.GetFiles(Files.PathOf("saves")));
        Assert.Throws<ArgumentException>(() => Files.Read("../outside"));
        Files.DeleteFolder("saves");
        Assert.Null(Files.Read("saves/a.json"));
        // A folder that is a file can't be written into; the game is told and goes on.
        Files.Replace("saves", "in the way");
        Assert.False(Files.Replace("saves/a.json", "three"));
    }
}
