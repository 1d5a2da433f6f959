/*
 * Runs one simulated day on a Sitting and writes what happened into the DayResult that the caller
 * passed in. The constructor wires the helpers and events, Play goes through the day, and Dispose
 * closes the sitting. Answers brings the player back to the home page, Errands does the work
 * there, and Fights plays the levels. Meanwhile the events fill the list of new features, and
 * logged errors are collected as they come. Arrive can also be called without Play, to record just
 * one return to the game.
 */
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Bench.Days;

/// <summary>One day of the regular player: he starts the game, plays ten levels, runs his errands between them, and closes it.</summary>
public sealed class Day : IDisposable
{
    private const int Levels = 10,
        LevelsBetweenRounds = 5;

    /// <summary>Seconds between two looks for features that he has not met yet; he also looks before each press.</summary>
    private const float Look = 5;

    private readonly DayResult m_Result;
    /// <summary>
    /// The caller's own list, not a copy: a feature removed here stays met on the days that follow.
    /// </summary>
    private readonly List<Timetable.Feature> m_Unmet;
    private readonly Action<string> m_Tell;
    private readonly Sitting m_Sitting;
    private readonly Answers m_Answers;
    private readonly Errands m_Errands;
    private readonly Fights m_Fights;
    private readonly Ledger m_Ledger = new();
    private double m_NextLook;

    /// <summary>
    /// The sitting comes first, since the helpers and the event handlers work on it. The ledger is
    /// put into a static property, so a newer Day takes over the tracking from an older one.
    /// </summary>
    public Day(DayResult result, string folder, DateTime date, int seed, List<Timetable.Feature> unmet, Action<string> tell)
    {
        m_Result = result;
        m_Unmet = unmet;
        m_Tell = tell;
        m_Sitting = new(folder, date, seed, NoteError);
        m_Answers = new(m_Sitting);
        m_Errands = new(m_Sitting, m_Answers);
        m_Fights = new(m_Sitting, m_Answers);
        EconomyTracking.Analytics = m_Ledger;
        m_Sitting.Passed += LookForFeatures;
        m_Sitting.Tapping += () => Meet(Sight.Shows);
        // Catches a screen as it opens, by its type, even if it closes again before the next timed
        // look.
        m_Sitting.Frame.AddEventForAllScreens(OnScreenEvent.Opened, screen => Meet(sign => IsA(screen.GetType(), sign)));
    }

    private PlayerData Player => m_Sitting.Game.Resolve<PlayerData>();

    private MetaProgress Base => m_Sitting.Game.Resolve<MetaProgress>();

    private ArmoryManager Armory => m_Sitting.Game.Resolve<ArmoryManager>();

    private MetaManager Meta => m_Sitting.Game.Resolve<MetaManager>();

    public void Play()
    {
        // The very first start leads straight into a level.
        if (Player.IsFTUE)
            Fight(isRevenge: false);
        // Stock is taken only after the arrival, so what happens on the way home from the start
        // isn't counted in the day's upgrades or memory.
        Arrive(Occasion.Start);
        int cardLevels = CardLevels(),
            baseLevels = BaseLevels();
        double morning = Megabytes();
        m_Errands.GoRound();
        if (m_Errands.StartRevenge(m_Fights))
            FightAndArrive(isRevenge: true);

        // The goal is a level, not a number of fights: day 3 goes on until level 30. A fight that
        // doesn't raise the level makes the loop longer, and at a multiple of five it brings
        // another round of errands.
        while (Player.Level < Levels * m_Result.Day)
        {
            StartLevel();
            FightAndArrive();
            m_Errands.AfterEachLevel();
            if (Player.Level % LevelsBetweenRounds == 0)
                m_Errands.GoRound();
        }
        // The base is counted in segments before the city and in building levels within it. If the
        // city opens during the day, 40 segments in the morning and 3 levels in the evening would
        // give -37, which Math.Max turns into 0 so that it doesn't eat up the card upgrades.
        m_Result.Upgrades = CardLevels() - cardLevels + Math.Max(0, BaseLevels() - baseLevels);
        m_Result.Megabytes = Megabytes();
        m_Result.MegabytesAdded = m_Result.Megabytes - morning;
        TakeStock();
    }

    public void Arrive(Occasion occasion)
    {
        // Read before going home, because the progress may move on the way. Only then does a
        // return from a level count as a completed base; other occasions keep their name.
        int before = Base.ProgressIndex;
        var screens = m_Answers.GoHome();
        m_Result.Arrivals.Add(new(occasion == Occasion.Level && Base.ProgressIndex != before ? Occasion.CompletedBase : occasion, screens));
        m_Tell($"  {m_Result.Arrivals[^1].Occasion}, {screens.Count}: {string.Join(' ', screens)}");
    }

    public void Dispose() => m_Sitting.Dispose();

    /// <summary>A level of the story counts as any other. He looks for one after each round of errands.</summary>
    private void StartLevel()
    {
        // On levels such as 5 or 10 the story is tried first. If it doesn't start, the ordinary
        // play button is pressed, or else the bonus one.
        if (Player.Level % LevelsBetweenRounds == 0 && m_Errands.StartStoryLevel(m_Fights))
            return;
        if (!m_Sitting.TryTap("PlayButtonSelector/Play") && !m_Sitting.TryTap("PlayButtonSelector/BonusPlay"))
            throw new DeadEndException("the play button can't be pressed");
    }

    private void Fight(bool isRevenge)
    {
        var fight = m_Fights.Play(isRevenge);
        m_Result.Fights.Add(fight);
        m_Tell($"{fight}");
    }

    private void FightAndArrive(bool isRevenge = false)
    {
        Fight(isRevenge);
        Arrive(Occasion.Level);
    }

    private static double Megabytes()
    {
        // The first collection finds objects with finalizers, the wait lets these run, and the
        // last one frees what they held. Without that, garbage would count as memory in use.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        return GC.GetTotalMemory(forceFullCollection: true) / 1e6;
    }

    private int CardLevels() => Armory.Cards.Sum(card => card.Level);

    /// <summary>
    /// The unit depends on the stage of the game, so two readings compare only within the same
    /// stage.
    /// </summary>
    private int BaseLevels() => Base.IsInCityMeta ? Enum.GetValues<EBuildingId>().Sum(Meta.GetBuildingLevel) : Base.TotalSegmentIndex;

    private void TakeStock()
    {
        m_Result.Level = Player.Level;
        m_Result.League = m_Sitting.Game.Resolve<ChampionsLeagueManager>().PlayerLeagueTier;
        m_Result.Base = Base.IsInCityMeta
            ? $"town hall {Meta.GetBuildingLevel(EBuildingId.TownHall)}"
            : $"diorama {Base.ProgressIndex + 1}.{Base.ProgressSegmentIndex + 1}";
        m_Result.CoinsFromLevels = m_Ledger.CoinsFromLevels;
        m_Result.CoinsFromElse = m_Ledger.CoinsFromElse;
        // One number for each type of card: the level of its highest unlocked card.
        m_Result.Deck = [.. Armory.GetUnlockedCards().GroupBy(card => card.CardType).Select(kind => Errands.Favourite(kind).Level)];

        foreach (string line in m_Ledger.Describe())
            m_Tell(line);
        var cards = Armory.GetUnlockedCards().Select(card => $"{card.CardTrackingName} {card.Level} ({Armory.GetNumberOfCards(card)})");
        m_Tell($"He has {Player.Coins} coins, {Player.Stars} stars, and {string.Join(", ", cards)}");
    }

    private void NoteError(LogLine line)
    {
        if (line.Kind < LogKind.Error)
            return;
        // The lock keeps the list whole if errors are logged from several threads at once.
        lock (m_Result)
            m_Result.Errors.Add(line.Text);
        Console.Error.WriteLine($"Day {m_Result.Day}: {line.Text}\n{line.Stack}");
    }

    private void LookForFeatures()
    {
        // Passed events within five seconds of the last timed look are skipped; looks before a tap
        // don't move this clock.
        if (Time.RealNow < m_NextLook)
            return;
        m_NextLook = Time.RealNow + Look;
        Meet(Sight.Shows);
    }

    private void Meet(Predicate<string> isSeen)
    {
        // FindAll gives a new list, so features can be removed from m_Unmet inside the loop. One
        // seen sign is enough, and the removal makes a feature count once.
        foreach (var feature in m_Unmet.FindAll(feature => Array.Exists(feature.Signs, isSeen)))
        {
            m_Unmet.Remove(feature);
            m_Result.New.Add(feature.Name);
        }
    }

    /// <summary>
    /// Climbs the base types by name, so a sign that names a base screen also fits the screens
    /// derived from it. The climb ends with false once there is no base type left.
    /// </summary>
    private static bool IsA(Type? type, string name) => type is not null && (type.Name == name || IsA(type.BaseType, name));
}
