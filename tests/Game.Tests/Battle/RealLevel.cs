/*
 * Builds the game's core services and loads the gameplay scene on demand, so tests can play a
 * level frame by frame. The constructor prepares the player, Start loads a round, and End unloads
 * it while the core and its records stay for the next Start. GameController keeps static state,
 * which is why it is reset both before and after use.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shell;
using Tumbrix.Simulation;
using Tumbrix.Social;

namespace Tumbrix.Tests;

/// <summary>A level of the game with all its services, stopped wherever a test wants to look.</summary>
internal sealed class RealLevel : IDisposable
{
    public const float Frame = 1 / 60f;

    private readonly Instantiator m_Core;

    public RealLevel(Action<Bindings>? replacements = null)
    {
        GameController.StartOver();
        m_Core = Run.Use(new Trial(replacements));
        var player = m_Core.Resolve<PlayerData>();
        player.Level = 5;
        player.IsFTUE = false;
    }

    /// <summary>
    /// Made by an initialiser, so it already runs when the constructor's body hands it the
    /// services.
    /// </summary>
    public Headless Run { get; } = Headless.Start(seed: 2);

    public Level Level => Get<LevelManager>().CurrentLevel!;

    /// <summary>
    /// Asks the gameplay scene while it is loaded and the core otherwise, so one call works before
    /// Start and after End.
    /// </summary>
    public T Get<T>()
        where T : class => (Scenes.Find(SceneNumbers.Gameplay)?.Instantiator ?? m_Core).Resolve<T>();

    public static List<T> All<T>()
        where T : class => Scenes.All(new List<T>());

    public void Equip(string card) => new DeckCheats(Get<ArmoryManager>()).Equip = card;

    /// <summary>Up to where the first chunk waits for a touch.</summary>
    public void Start(string chunk = "siege", bool canRevive = false, bool hasRival = false)
    {
        var matches = Get<MatchMaker>();
        if (hasRival)
            matches.SetupMatchMaker(Get<ITruePvp>(), GameMode.Normal);
        // The round gets this chunk twice, so a test can finish the first and still be in the
        // level.
        Link<Template<LevelDesignChunk>> link = new($"chunks/{chunk}");
        Get<RoundManager>()
            .CreateRound(
                new([link, link], null, null, canRevive, canShowPowerUps: true, enhanceGates: false, false, false, null),
                hasRival ? matches.CurrentMatch : null
            );
        Scenes.Load(SceneNumbers.Gameplay);
        Until(() => All<GameInput>() is [{ IsDisabled: false }]);
    }

    public void End()
    {
        Scenes.Unload(SceneNumbers.Gameplay);
        Run.Frames(2, Frame);
    }

    /// <summary>
    /// Press and release each get a frame of their own, so the input sees both.
    /// </summary>
    public void Tap(Vector2 point)
    {
        Run.Press(point);
        Run.Frames(1, Frame);
        Run.Release();
        Run.Frames(1, Frame);
    }

    /// <summary>The fight begins, but the towers send nobody.</summary>
    public void BeginQuietly()
    {
        Tap(new(540, 500));
        // The brain stops before the field is cleared, or new units could follow. The tap's own
        // shots vanish as well.
        Get<OpponentController>().ClearUnitsAndStopBrain();
        GameController.DespawnAllUnitsInstantly();
        Wait(0.1f);
    }

    /// <summary>The place is one of the chunk. The unit stands still.</summary>
    public GenerationalId Put(int team, float x, float z, UnitType type = UnitType.NORMAL)
    {
        var id = GameController.SpawnUnit(type, team, team, Level.CurrentChunk!.LDChunk!.ToWorld(new(x, 0, z)), Vector3.UnitZ);
        // The component is a copy, so the change takes effect only once it is set again.
        MovementController.SetMovementComponent(id, MovementController.GetMovementComponent(id) with { IsUsingBaseSpeed = false });
        return id;
    }

    public static bool Lives(GenerationalId unit) => GameController.GetUnit(unit) is not null;

    /// <summary>
    /// Runs whole frames only, as the cast cuts off the rest.
    /// </summary>
    public void Wait(float seconds) => Run.Frames((int)(seconds / Frame), Frame);

    /// <summary>
    /// Checks before the first frame, so it costs no time if the condition holds already. The limit
    /// counts simulated seconds: 20 are about 1,200 frames.
    /// </summary>
    public void Until(Func<bool> holds, float seconds = 20)
    {
        for (; !holds(); seconds -= Frame)
        {
            Assert.True(seconds > 0, "it never came to that");
            Run.Frames(1, Frame);
        }
    }

    public void Dispose()
    {
        Run.Dispose();
        GameController.StartOver();
    }
}
