using Tumbrix.Battle;
using Tumbrix.Events;
using Tumbrix.Minigames;
using Tumbrix.Progression;
using Tumbrix.Social;

namespace Tumbrix.Tests;

public sealed class LevelChoiceTests : IDisposable
{
    private readonly Headless m_Run = Headless.Start(seed: 1);
    private readonly string m_Folder = Directory.CreateTempSubdirectory("tumbrix").FullName;
    private readonly string m_RealFolder = Content.Folder;
    private readonly PlayerData m_Player = new();
    private readonly LevelManagerConfig m_Config = new();
    private readonly ExoticLevelConfig m_Exotic = new() { ExoticLevelChunkLinks = [new("exotic0"), new("exotic1")] };
    private readonly BonusLevelManager m_Bonus = new(new() { BonusLevelChunkLinks = [new("bonus")] });
    private readonly LevelDatas m_Levels;

    public LevelChoiceTests()
    {
        Content.Folder = m_Folder;
        foreach (
            var (name, tags) in new[]
            {
                ("a", ""),
                ("b", ""),
                ("c", ""),
                ("d", ""),
                ("exotic0", "BOSS_CHUNK"),
                ("exotic1", "MULTI_FACTION_CHUNK"),
                ("bonus", "BOSS_CHUNK, BONUS_CHUNK"),
            }
        )
            File.WriteAllText(
                Path.Combine(m_Folder, name + ".json"),
                $$"""{ "with": { "LevelDesignChunk": { "Tags": "{{(tags == "" ? "NONE" : tags)}}" } } }"""
            );
        m_Levels = new()
        {
            Sequences =
            [
                new()
                {
                    NumLevels = 2,
                    Mode = ProgressionSequenceMode.LinearNoSkip,
                    ChunkCategory = new() { ChunkLinks = [new("a"), new("b"), new("c")] },
                },
                new()
                {
                    NumLevels = 1,
                    NumChunksPerLevel = 3,
                    ChunkCategory = new() { ChunkLinks = [new("a"), new("b"), new("c"), new("d")] },
                },
            ],
        };
    }

    public void Dispose()
    {
        Content.Folder = m_RealFolder;
        Directory.Delete(m_Folder, recursive: true);
        m_Run.Dispose();
    }

    private LevelProgressionProvider Provider(LevelDatasConfig? remote = null, ITruePvp? pvp = null) =>
        new(remote ?? new(), m_Levels, m_Config, m_Exotic, m_Bonus, new(m_Player), pvp ?? new NullTruePvp(), new NullWinStreak());

    private static string Names(GameplayLevelConfig level) => string.Join(" ", level.LevelChunks);

    [Fact]
    public void A_run_of_levels_goes_through_its_chunks_and_every_third_level_is_special()
    {
        var provider = Provider();
        var played = new List<string>();
        for (int i = 0; i < 4; i++)
        {
            var level = provider.GetCurrentLevelConfig();
            Assert.Same(level, provider.GetCurrentLevelConfig());
            played.Add($"{level.LevelGameMode}: {Names(level)}");
            new ProgressionManager(m_Player).IncreaseLevel(false, provider.IsExoticLevel, increaseNormal: true);
            provider.ReleaseLevelConfig();
            if (i == 0)
                m_Bonus.BonusLevelFlag = true;
            else
                m_Bonus.ResetBonusLevelFlag();
            if (i == 1)
                m_Player.Level--;
        }
        Assert.Equal(["Normal: a b", "Bonus: bonus", "Normal: c a", "Boss: exotic0"], played);
    }

    [Fact]
    public void Each_bonus_level_comes_once_in_its_order_and_then_no_two_in_a_row_are_alike()
    {
        var bonus = new BonusLevelManager(new() { BonusLevelChunkLinks = [new("a"), new("b"), new("c")] });
        var drawn = Enumerable.Range(0, 15).Select(i => bonus.GetBonusLevelDesignChunks(i).Single()).ToList();
        Assert.Equal(["a", "b", "c"], drawn.Take(3).Select(link => link.Name));
        Assert.All(drawn.Zip(drawn.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
    }

    [Fact]
    public void No_two_attacks_in_a_row_are_on_the_same_field_even_after_a_restart()
    {
        m_Config.DirectAttackChunksCategory = new() { ChunkLinks = [new("a"), new("b"), new("c")] };
        var pvp = new OtherPlayers { CurrentAttackType = TruePvpAttackType.Revenge };
        var drawn = Enumerable.Range(0, 12).Select(_ => Names(Provider(pvp: pvp).GetCurrentLevelConfig())).ToList();
        Assert.All(drawn.Zip(drawn.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
    }

    [Fact]
    public void Random_levels_avoid_what_was_played_lately_even_after_a_restart()
    {
        m_Player.Level = m_Player.ExoticLevel = 0;
        string first = Names(Provider().GetCurrentLevelConfig());
        Assert.Equal("a b", first);
        m_Levels.ExoticLevelFrequency = 1000;
        m_Player.Level = 2;
        // Only c and d are fresh: the third draw needs the whole category again, and says so.
        var level = Provider().GetCurrentLevelConfig();
        Assert.Equal(["c", "d"], level.LevelChunks.Take(2).Select(link => link.Name!).Order());
        Assert.Equal(3, level.LevelChunks.Count);
    }

    [Fact]
    public void A_random_level_has_one_long_chunk_at_most()
    {
        foreach (string name in new[] { "long0", "long1", "long2" })
            File.WriteAllText(Path.Combine(m_Folder, $"{name}.json"), """{ "with": { "LevelDesignChunk": { "IsLong": true } } }""");
        var sequence = new ProgressionSequence { ChunkCategory = new() { ChunkLinks = [new("long0"), new("long1"), new("long2"), new("a")] } };
        for (int level = 0; level < 20; level++)
            Assert.Contains("a", sequence.GetRandomChunks([], [], default, default).Select(link => link.Name));
    }

    [Theory, InlineData(1000, true), InlineData(3, false)]
    public void No_two_chunks_in_a_row_ask_the_same(int specialEvery, bool restarts)
    {
        string[] asks = ["Follow", "Follow", "Follow", "Turns", "Turns", "Guards", "Guards", "Flanks"];
        for (int i = 0; i < asks.Length; i++)
            File.WriteAllText(Path.Combine(m_Folder, $"ask{i}.json"), $$"""{ "with": { "LevelDesignChunk": { "Asks": "{{asks[i]}}" } } }""");
        m_Levels.ExoticLevelFrequency = specialEvery;
        m_Exotic.ExoticLevelChunkLinks = [new("ask0"), new("ask3")];
        m_Levels.Sequences =
        [
            new()
            {
                NumLevels = 1,
                ChunkCategory = new() { ChunkLinks = [.. asks.Select((_, i) => new Link<Template<LevelDesignChunk>>($"ask{i}"))] },
            },
        ];
        (m_Config.MaxLastSpawnedChunksCount, m_Config.LastSpawnedChunksClearCount) = (4, 2);
        var provider = Provider();
        var asked = new List<ChunkAsk>();
        for (int level = 0; level < 60; level++)
        {
            asked.AddRange(provider.GetCurrentLevelConfig().LevelChunks.Select(link => link.Load()!.Sample.Asks));
            new ProgressionManager(m_Player).IncreaseLevel(false, provider.IsExoticLevel, increaseNormal: true);
            provider.ReleaseLevelConfig();
            if (restarts)
                provider = Provider();
        }
        Assert.DoesNotContain(asked.Zip(asked.Skip(1)), pair => pair.First == pair.Second);
    }

    [Theory, InlineData("{ \"m_Names\": ["), InlineData("{ \"m_Names\": null }"), InlineData("[]"), InlineData("null")]
    public void A_broken_list_and_missing_special_levels_give_an_ordinary_level(string list)
    {
        Prefs.Set("LastSpawnedChunks", list);
        m_Exotic.ExoticLevelChunkLinks.Clear();
        m_Player.Level = 2;
        Assert.Equal(GameMode.Normal, Provider().GetCurrentLevelConfig().LevelGameMode);
    }

    [Fact]
    public void Castle_raids_take_every_third_special_level()
    {
        m_Exotic.CastleRaidLevels = [new CastleRaidLevelDefinition(), new CastleRaidLevelDefinition()];
        var remote = new LevelDatasConfig { levelProgressionType = "VanillaPlusCastleRaid" };
        m_Player.Level = 101;
        var seen = new List<string>();
        foreach (int exotic in new[] { 33, 34, 35, 36 })
        {
            m_Player.ExoticLevel = exotic;
            var level = Provider(remote).GetCurrentLevelConfig();
            seen.Add(level.CastleRaidLevelDefinition is { } raid ? $"raid {m_Exotic.CastleRaidLevels.IndexOf(raid)}" : Names(level));
        }
        Assert.Equal(["raid 0", "exotic0", "exotic1", "raid 1"], seen);
    }
}
