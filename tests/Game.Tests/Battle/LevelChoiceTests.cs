/*
 * Checks which chunks and which game mode a player gets for his progress. The constructor writes
 * tiny chunk files to a temporary folder and turns the static Content.Folder to it, and each test
 * then changes the shared player data and configs before it asks for a level. Provider makes a new
 * provider over the same data, which stands for a restart of the game: what is still remembered
 * then must be kept outside the provider.
 */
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
    /// <summary>
    /// Field initialisers run before the constructor's body, so this still holds the folder that
    /// Dispose has to put back.
    /// </summary>
    private readonly string m_RealFolder = Content.Folder;
    private readonly PlayerData m_Player = new();
    private readonly LevelManagerConfig m_Config = new();
    private readonly ExoticLevelConfig m_Exotic = new() { ExoticLevelChunkLinks = [new("exotic0"), new("exotic1")] };
    private readonly BonusLevelManager m_Bonus = new(new() { BonusLevelChunkLinks = [new("bonus")] });
    private readonly LevelDatas m_Levels;

    public LevelChoiceTests()
    {
        Content.Folder = m_Folder;
        // Only the tags differ: they make exotic0 a boss level, while a to d carry none and are
        // ordinary.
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
        // The first two levels take their chunks in turn and wrap round: a b, then c a. The level
        // after them draws three of four at random.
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
        // The static folder is put back before the temporary one is deleted, so that it never
        // names a folder that is gone.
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
            // Asking again must not draw again: the level stays the same object until
            // ReleaseLevelConfig.
            Assert.Same(level, provider.GetCurrentLevelConfig());
            played.Add($"{level.LevelGameMode}: {Names(level)}");
            new ProgressionManager(m_Player).IncreaseLevel(false, provider.IsExoticLevel, increaseNormal: true);
            provider.ReleaseLevelConfig();
            if (i == 0)
                m_Bonus.BonusLevelFlag = true;
            else
                m_Bonus.ResetBonusLevelFlag();
            // Takes back the step that the bonus level added to the progress, so that the next
            // level is still c a, the second of the run.
            if (i == 1)
                m_Player.Level--;
        }
        Assert.Equal(["Normal: a b", "Bonus: bonus", "Normal: c a", "Boss: exotic0"], played);
    }

    [Fact]
    public void No_two_attacks_nor_bonus_levels_in_a_row_are_on_the_same_field_even_after_a_restart()
    {
        m_Config.DirectAttackChunksCategory = new() { ChunkLinks = [new("a"), new("b"), new("c")] };
        var pvp = new OtherPlayers { CurrentAttackType = TruePvpAttackType.Revenge };
        // Each attack comes from a new provider, so the last field must outlive it. If the draws
        // did not know of each other, 11 neighbouring pairs out of three fields would all differ
        // only about once in 86 runs.
        var attacks = Enumerable.Range(0, 12).Select(_ => Names(Provider(pvp: pvp).GetCurrentLevelConfig())).ToList();
        Assert.All(attacks.Zip(attacks.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));

        var configuration = new BonusLevelConfiguration { BonusLevelChunkLinks = [new("a"), new("b"), new("c")] };
        var levels = Enumerable.Range(0, 12).Select(_ => new BonusLevelManager(configuration).GetBonusLevelDesignChunks().Single()).ToList();
        Assert.All(levels.Zip(levels.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
    }

    [Fact]
    public void Random_levels_avoid_what_was_played_lately_even_after_a_restart()
    {
        m_Player.Level = m_Player.ExoticLevel = 0;
        string first = Names(Provider().GetCurrentLevelConfig());
        Assert.Equal("a b", first);
        // Level 2 would otherwise be a special one, and no random draw would take place.
        m_Levels.ExoticLevelFrequency = 1000;
        m_Player.Level = 2;
        // Only c and d are fresh: the third draw needs the whole category again, and says so.
        var level = Provider().GetCurrentLevelConfig();
        // The first level used up a and b, so c and d come first, in either order; hence the
        // sorting.
        Assert.Equal(["c", "d"], level.LevelChunks.Take(2).Select(link => link.Name!).Order());
        Assert.Equal(3, level.LevelChunks.Count);
    }

    [Theory, InlineData("{ \"m_Names\": ["), InlineData("{ \"m_Names\": null }"), InlineData("[]"), InlineData("null")]
    public void A_broken_list_and_missing_special_levels_give_an_ordinary_level(string list)
    {
        // The saved list of recent chunks is cut off, without names, of the wrong kind or null;
        // none of these may keep a level from being made.
        Prefs.Set("LastSpawnedChunks", list);
        m_Exotic.ExoticLevelChunkLinks.Clear();
        // A special level is due here, but with no exotic chunks left the choice falls back to a
        // normal one.
        m_Player.Level = 2;
        Assert.Equal(GameMode.Normal, Provider().GetCurrentLevelConfig().LevelGameMode);
    }

    [Fact]
    public void Castle_raids_take_every_third_special_level()
    {
        m_Exotic.CastleRaidLevels = [new CastleRaidLevelDefinition(), new CastleRaidLevelDefinition()];
        var remote = new LevelDatasConfig { levelProgressionType = "VanillaPlusCastleRaid" };
        // Every third level is special from level 2 on, and 101 is 2 + 33 × 3.
        m_Player.Level = 101;
        var seen = new List<string>();
        // 33 and 36 are multiples of three and become raids, the first and then the second of the
        // list; 34 and 35 between them go through the exotic chunks.
        foreach (int exotic in new[] { 33, 34, 35, 36 })
        {
            m_Player.ExoticLevel = exotic;
            var level = Provider(remote).GetCurrentLevelConfig();
            seen.Add(level.CastleRaidLevelDefinition is { } raid ? $"raid {m_Exotic.CastleRaidLevels.IndexOf(raid)}" : Names(level));
        }
        Assert.Equal(["raid 0", "exotic0", "exotic1", "raid 1"], seen);
    }
}
