using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Two crowds that meet: the player's run through a gate, the enemy's bring a giant. For looking at units, and for measuring.</summary>
[Showcase("fight", Services = typeof(FightInstaller))]
public sealed class CrowdFight : Component
{
    /// <summary>Units a second on each side.</summary>
    public float Rate = 14;
    public int GateMultiplier = 4;

    private CrowdController m_Allies = null!, m_Enemies = null!;
    private float m_Due;
    private int m_Waves;

    public sealed class FightInstaller : Installer
    {
        public override void Install(Bindings b)
        {
            b.Bind<GameEventsDispatcher>();
            b.Bind<CheatsManager>().Interfaces().Self();
            new CrowdInstaller().Install(b);
        }
    }

    [Inject] private GameEventsDispatcher m_Dispatcher = null!;
    [Inject] private GameControllerBridge m_Driver = null!;

    protected override void Build(Builder b)
    {
        b.Use(Content.Template<GameControllerBridge>("units/driver")!);
        b.Air().Camera().VirtualCamera(v =>
        {
            v.Position = new(0, 21, -17);
            v.Euler = new(44, 0, 0);
            v.FieldOfView = 40;
        });
        for (int i = -1; i < 8; i++) b.Model("road", m => m.LocalPosition = new(0, 0, i * 6));
        b.Use(out m_Allies, new Template<CrowdController>(c => c.TeamID = 0)).Use(out m_Enemies, new Template<CrowdController>(c => c.TeamID = 1));
        b.Use<Gate>(g => { g.StartMultiplier = GateMultiplier; g.Width = 5; });
        b.Node.Find("Gate")!.LocalPosition = new(0, 0, 6);
        foreach (float end in new[] { -9f, 49f })
            b.Child("End", e => e.At(0, 0, end)
                .With<GeoRectangleTrigger>(out var area, a => { a.Width = 1; a.Height = 20; a.CanInteractWithAlly = a.CanInteractWithEnemy = true; })
                .With<UnitTouchBridge>(bridge => bridge.Trigger = area));
    }

    protected override void OnStart()
    {
        GameController.AssignWorldPartitioner(new(new(-10, 0, -10), new(10, 0, 50)));
        foreach (var end in AllBelow(new List<UnitTouchBridge>())) end.Init(unit => GameController.KillUnit(unit.Id, DeathAnim.Disappear));
        var mobs = new MobParameters(null, 1, 100, 100, 100, 100, 100, 1, 1, 1, 1, 1, 900, 0, 300, 300, true, true, false);
        m_Driver.ApplyMobParameters(new(mobs, mobs), useSpecialDamageToStructures: false);
        m_Dispatcher.TriggerOnGameSubPhaseChanged(GameSubPhase.ROUND_PLAY);
        GameController.Enabled = true;
    }

    protected override void OnUpdate()
    {
        for (m_Due += Time.Delta * Rate; m_Due >= 1; m_Due--)
        {
            m_Allies.AddUnit(new(Rng.Float(-2f, 2f), 0, 0), Vector3.UnitZ, UnitType.NORMAL);
            for (int i = 0; i < GateMultiplier; i++) m_Enemies.AddUnit(new(Rng.Float(-5f, 5f), 0, 38 + i * 0.5f), -Vector3.UnitZ, UnitType.NORMAL);
            if (++m_Waves % 60 == 0) m_Enemies.AddUnit(new(0, 0, 38), -Vector3.UnitZ, UnitType.GIANT);
        }
    }
}
