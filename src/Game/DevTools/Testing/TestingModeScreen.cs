/*
 * Lets a developer put a battle together and start it through the play handler given in the
 * properties. OnCreated fills every picker with random values first and then lays the saved
 * selection over them, so a partly unusable one still leaves a complete form. Play installs the
 * chosen level, cards and base in the testing rounds, saves the selection, calls the handler and
 * closes; Back clears the rounds instead. The number of wins goes to the shared difficulty as soon
 * as it changes.
 */
using Newtonsoft.Json;
using Tumbrix.Battle;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>
/// The values are the tab indexes and are also stored with the selection, so their order has to
/// match SetTabs, and changing it would give saved selections another tab.
/// </summary>
public enum TestingModeLevelSelectionType
{
    Normal,
    Exotic,
    Bonus,
    Castle,
}

public sealed class TestingModeScreenProperties(Action? onPlayButtonPressed) : ScreenPropertiesBase
{
    public Action? OnPlayButtonPressed => onPlayButtonPressed;
}

/// <summary>Composes one battle by hand: both sides' cards, the level, the rival's base and the run of wins. What was played last comes back.</summary>
public sealed class TestingModeScreen : UIScreen<TestingModeScreenProperties>
{
    private const string SelectionKey = "TestingModeScreen_Selection"; // no text
    /// <summary>
    /// The base drawn when the screen is created and the one drawn by its button come from
    /// different ranges.
    /// </summary>
    private const int FirstDioramas = 35,
        RandomDioramas = 40;

    [Inject]
    private TestingRounds m_Rounds = null!;

    [Inject]
    private FlowDifficulty m_Difficulty = null!;

    private readonly ExoticLevelConfig m_ExoticConfig = Content.Get<ExoticLevelConfig>("levels/exotic")!;
    private TestingModeCardSelection m_Cannon = null!,
        m_Mob = null!,
        m_Champion = null!,
        m_Ultimate = null!,
        m_RivalMob = null!,
        m_RivalChampion = null!;
    private TestingModeLevelSelection m_Normal = null!,
        m_Exotic = null!,
        m_Bonus = null!,
        m_Castle = null!;
    private TabManager m_Tabs = null!;
    private TestingModeIntSelector m_Diorama = null!,
        m_Streak = null!;
    private Text m_Multiplier = null!;

    private TestingModeLevelSelectionType LevelType => (TestingModeLevelSelectionType)m_Tabs.Current;

    protected override void Build(Builder b) =>
        b.Fill()
            .Child("Paper", c => c.Fill(-300).Panel("popup"))
            .Column(BuildForm, gap: 22, pad: new Edges(40, 76), align: Align.Top)
            .Use<TestingModeListSelection>(x => x.Active = false);

    private void BuildForm(Builder b) =>
        b.Text("paper-title", "Testing mode")
            .Entry("Ally", r => r.Command("Randomize", RandomizeAlly))
            .Line(TestingModeCardSelection.Height, r => r.Use(out m_Cannon).Use(out m_Mob).Use(out m_Champion).Use(out m_Ultimate), gap: 14)
            .Entry("Rival", r => r.Command("Randomize", RandomizeRival))
            .Line(TestingModeCardSelection.Height, r => r.Use(out m_RivalMob).Use(out m_RivalChampion), gap: 14)
            .Use(out m_Tabs)
            .Use(out m_Normal)
            .Use(out m_Exotic)
            .Use(out m_Bonus)
            .Use(out m_Castle)
            .Entry("Rival's base", r => r.Command("Randomize", () => m_Diorama.Value = Rng.Int(0, RandomDioramas)).Use(out m_Diorama))
            .Entry("Wins in a row", r => r.Label(out m_Multiplier, "note", "").Use(out m_Streak))
            .Spacer()
            .Line(130, r => r.Command("Back", Back, "cancel").Command("Play", Play, "confirm"), gap: 36);

    protected override void OnCreated()
    {
        // The order of the tabs is that of TestingModeLevelSelectionType, because LevelType casts
        // the open index to it.
        m_Tabs.SetTabs(("Normal", m_Normal), ("Exotic", m_Exotic), ("Bonus", m_Bonus), ("Castle", m_Castle));
        // The pools must be filled before LoadSelection, as Restore accepts only names found in
        // them.
        m_Normal.Init(NormalChunks().ToArray(), positions: 2);
        m_Exotic.Init(m_ExoticConfig.ExoticLevelChunkLinks.Select(x => x.Name!), positions: 1);
        m_Bonus.Init(Content.Get<BonusLevelConfiguration>("levels/bonus")!.BonusLevelChunkLinks.Select(x => x.Name!), positions: 1);
        m_Castle.Init(m_ExoticConfig.CastleRaidLevels.Select(x => x.Name), positions: 1);
        m_Diorama.Value = Rng.Int(0, FirstDioramas);
        RandomizeAlly();
        RandomizeRival();
        // Subscribed before the first assignment, so that the multiplier's label is filled by it.
        m_Streak.Changed += SetStreak;
        m_Streak.Value = m_Difficulty.ConsecutiveWins;
        // Comes last, so that saved values replace the random ones.
        if (Prefs.Has(SelectionKey))
            LoadSelection();
    }

    /// <summary>
    /// The configured chunks are taken as they are, while those from the categories are kept only
    /// if their game mode is normal. A chunk found in both appears twice here, and Init drops the
    /// repeat. Ordinal order keeps the list the same in every language.
    /// </summary>
    private static IEnumerable<string> NormalChunks() =>
        Content
            .Get<LevelManagerConfig>("levels/levels")!
            .GetAllChunks()
            .Concat(
                Content
                    .All<ChunkCategory>()
                    .SelectMany(category => category.ChunkLinks)
                    .Where(link => GameplayLevelConfig.GetGameModeFromLevelChunks([link]) == GameMode.Normal)
            )
            .Select(link => link.Name!)
            .Order(StringComparer.Ordinal);

    private void RandomizeAlly()
    {
        m_Mob.Randomize(CardType.Mob);
        m_Champion.Randomize(CardType.Champion);
        m_Cannon.Randomize(CardType.Cannon);
        m_Ultimate.Randomize(CardType.Ultimate);
    }

    private void RandomizeRival()
    {
        m_RivalMob.Randomize(CardType.Mob);
        m_RivalChampion.Randomize(CardType.Champion);
    }

    private void SetStreak(int wins)
    {
        // The multiplier is read after the wins are stored, so the label belongs to the new
        // number.
        m_Difficulty.ConsecutiveWins = wins;
        m_Multiplier.Value = FormattableString.Invariant($"waves x{m_Difficulty.GetMultiplier():0.##}");
    }

    private void Play()
    {
        // Writes the number on the form once more, in case the difficulty's count has changed
        // since it was last set.
        SetStreak(m_Streak.Value);
        // The rounds are installed before the play handler runs, so that they are in place when it
        // starts a battle.
        m_Rounds.Install(
            ChosenLevel(),
            new(m_Cannon.Card, m_Mob.Card, m_Champion.Card, m_Ultimate.Card, m_RivalMob.Card, m_RivalChampion.Card),
            m_Diorama.Value
        );
        // Saved before the handler runs, so the selection is already kept if starting the battle
        // fails.
        SaveSelection();
        Properties?.OnPlayButtonPressed?.Invoke();
        UI_Close();
    }

    private void Back()
    {
        m_Rounds.Clear();
        UI_Close();
    }

    /// <summary>
    /// Only the pool of the open tab counts; the selections of the other three are saved but not
    /// played.
    /// </summary>
    private GameplayLevelConfig ChosenLevel()
    {
        return LevelType switch
        {
            TestingModeLevelSelectionType.Normal => Of(m_Normal),
            TestingModeLevelSelectionType.Exotic => Of(m_Exotic),
            TestingModeLevelSelectionType.Bonus => Of(m_Bonus),
            TestingModeLevelSelectionType.Castle => new(m_ExoticConfig.CastleRaidLevels.First(x => x.Name == m_Castle.Selected[0])),
            _ => throw new ArgumentOutOfRangeException(nameof(LevelType)),
        };

        // Makes one link per position, in order: the normal tab gives a level of two chunks, the
        // exotic and bonus tabs one of a single chunk.
        static GameplayLevelConfig Of(TestingModeLevelSelection selection) => new([.. selection.Selected.Select(name => new ChunkLink(name))]);
    }

    private void SaveSelection()
    {
        // The arguments go by position, and many neighbours are plain integers, so a swapped pair
        // would still compile and be stored under the wrong name. The cannon comes before the mob
        // here, unlike in LoadSelection.
        var selected = new Selected(
            LevelType,
            m_Normal.Selected,
            m_Exotic.Selected,
            m_Bonus.Selected,
            m_Castle.Selected[0],
            m_Streak.Value,
            m_Cannon.Card.Id,
            m_Cannon.Level,
            m_Mob.Card.Id,
            m_Mob.Level,
            m_Champion.Card.Id,
            m_Champion.Level,
            m_Ultimate.Card.Id,
            m_Ultimate.Level,
            m_RivalMob.Card.Id,
            m_RivalMob.Level,
            m_RivalChampion.Card.Id,
            m_RivalChampion.Level,
            m_Diorama.Value
        );
        Prefs.Set(SelectionKey, JsonConvert.SerializeObject(selected));
    }

    /// <summary>Stops at the first thing that is no longer there; the rest keeps its random values.</summary>
    private void LoadSelection()
    {
        // If the castle level is gone, for instance, the tab and the other three pools are already
        // restored, while the castle, the wins, the cards and the base keep what OnCreated gave
        // them. The error is logged and the screen stays usable.
        try
        {
            // Values are matched by the names of the record's parameters. Renaming one leaves it
            // at its default when an older selection is read: 0 for a number, null for a list,
            // which then makes Restore throw.
            var saved = JsonConvert.DeserializeObject<Selected>(Prefs.Text(SelectionKey))!;
            m_Tabs.Open((int)saved.LevelSelectionTab);
            m_Normal.Restore(saved.ChunkNames);
            m_Exotic.Restore(saved.ExoticChunkNames);
            m_Bonus.Restore(saved.BonusChunkNames);
            m_Castle.Restore([saved.CastleRaidLevelName]);
            // The setter raises Changed, so the restored number also reaches the difficulty and
            // the multiplier's label.
            m_Streak.Value = saved.FlowDifficultyStreak;
            // The cards can be restored only because OnCreated has randomized them before, which
            // loaded the set for each type.
            m_Mob.Restore(saved.AllyMobCardId, saved.AllyMobLevel);
            m_Champion.Restore(saved.AllyChampionCardId, saved.AllyChampionLevel);
            m_Cannon.Restore(saved.AllyCannonCardId, saved.AllyCannonLevel);
            m_Ultimate.Restore(saved.AllyUltimateCardId, saved.AllyUltimateLevel);
            m_RivalMob.Restore(saved.RivalMobCardId, saved.RivalMobLevel);
            m_RivalChampion.Restore(saved.RivalChampionCardId, saved.RivalChampionLevel);
            m_Diorama.Value = saved.DioramaId;
        }
        catch (Exception e)
        {
            Log.Error("[TestingMode]Couldn't load previous selected items");
            Log.Exception(e);
        }
    }

    /// <summary>The stored form.</summary>
    private sealed record Selected(
        TestingModeLevelSelectionType LevelSelectionTab,
        IReadOnlyList<string> ChunkNames,
        IReadOnlyList<string> ExoticChunkNames,
        IReadOnlyList<string> BonusChunkNames,
        string CastleRaidLevelName,
        int FlowDifficultyStreak,
        int AllyCannonCardId,
        int AllyCannonLevel,
        int AllyMobCardId,
        int AllyMobLevel,
        int AllyChampionCardId,
        int AllyChampionLevel,
        int AllyUltimateCardId,
        int AllyUltimateLevel,
        int RivalMobCardId,
        int RivalMobLevel,
        int RivalChampionCardId,
        int RivalChampionLevel,
        int DioramaId
    );
}
