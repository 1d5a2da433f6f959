/*
 * Runs a single level of the dig game without the battle around it. Begin replaces the controller
 * with a fresh one and gives it callbacks for losing, for its other ending and for reaching the
 * castle; both endings lead through BeginSoon to the next Begin. If PlaysItself is set, the Dig
 * coroutine cuts the strokes that DigStrokes supplies. Loot goes into plain sums that can be read
 * from outside.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.DevTools;

namespace Tumbrix.Minigames;

/// <summary>
/// One level alone, over and over: ./play --scene dig/levels/NAME. Until somebody touches it, it digs its safe way by itself. R begins again and takes
/// the rich way, Space begins again and leaves the digging to you.
/// </summary>
[Showcase("dig/levels", Services = typeof(Services))]
public sealed class DigShowcase : Component, IFileShowcase
{
    public sealed class Services : Installer
    {
        public override void Install(Bindings b)
        {
            new LocalServices().Install(b);
            b.Bind<EffectPools>();
            // Under both types: the level's loot goes through IDigLoot, while the showcase reads
            // the sums from the class itself.
            b.Bind<CountedLoot>().Interfaces().Self();
            b.BindDebugPage<ArenaCheats>();
        }
    }

    /// <summary>
    /// Only adds up, ignoring the places. Begin doesn't reset the sums, so they grow over repeated
    /// rounds.
    /// </summary>
    public sealed class CountedLoot : IDigLoot
    {
        public float LeagueMultiplier { get; set; } = 1;
        public int Bricks { get; private set; }
        public int Coins { get; private set; }

        public void AddBricks(int bricks, Vector3 place) => Bricks += bricks;

        public void AddCoins(int coins, Vector3 place) => Coins += coins;
    }

    public string File { get; set; } = "dig/levels/first-dig";
    public string AllyMob = "mobs/tumbler",
        EnemyMob = "mobs/tumbler";
    public int AllyMobLevel = 1,
        EnemyMobLevel = 1;
    public bool PlaysItself = true,
        TakesRichWay,
        Repeats = true;

    [Inject]
    private CountedLoot m_Loot = null!;

    public CastleRaidMinigameController Controller { get; private set; } = null!;
    public CountedLoot Loot => m_Loot;
    public int TimesLost { get; private set; }
    /// <summary>
    /// Speaks of the current round, as Begin clears it; TimesLost counts on over all rounds.
    /// </summary>
    public bool HasReachedCastle { get; private set; }

    protected override void Build(Builder b) => b.Camera();

    protected override void OnStart() => Begin();

    protected override void OnUpdate()
    {
        // Ends the digging of this round only. PlaysItself keeps its value, so the next round digs
        // by itself again.
        if (Input.TouchCount > 0)
            StopAll();
        if (!Keys.Down(Key.Space) && !Keys.Down(Key.R))
            return;
        // R sets both, Space alone clears both; with the two together R wins.
        PlaysItself = TakesRichWay = Keys.Down(Key.R);
        Begin();
    }

    private void Begin()
    {
        // The old coroutine holds the clipper of the old controller, so it has to stop before that
        // is destroyed.
        StopAll();
        Controller?.DestroyNow();
        HasReachedCastle = false;
        var mobs = new GameplayMobsConfiguration(
            Content.Get<MobConfig>(AllyMob)!.GetMobParameters(AllyMobLevel),
            Content.Get<MobConfig>(EnemyMob)!.GetMobParameters(EnemyMobLevel)
        );
        Controller = Create(Content.Template<CastleRaidMinigameController>(CastleRaidMinigameController.File)!, this);
        Controller.Init(Content.Get<CastleRaidLevelDefinition>(File)!, mobs, Lose, BeginSoon, () => HasReachedCastle = true);
        if (PlaysItself)
            Run(Dig());
    }

    private void Lose()
    {
        TimesLost++;
        BeginSoon();
    }

    private void BeginSoon()
    {
        // The wait belongs to the controller of the ended level, which Begin destroys, so that a
        // restart by key within the 2 seconds isn't followed by another.
        if (Repeats)
            Tween.Later(2, Begin, owner: Controller);
    }

    private IEnumerator<Wait> Dig()
    {
        yield return Wait.Seconds(1.5f);
        var clipper = Controller.RuntimeCircleClipper;
        foreach (var (from, to) in DigStrokes.Along(Controller, TakesRichWay))
        {
            // A stroke that ends where it starts cuts nothing and only lets a frame pass, so it
            // serves as a pause.
            if (from != to)
                clipper.CutRoundedLine(from, to, clipper.Radius, playFxAlongTheLine: true);
            yield return Wait.Frame;
        }
    }
}
