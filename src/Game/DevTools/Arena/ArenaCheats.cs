using Tumbrix.Battle;

namespace Tumbrix.DevTools;

/// <summary>Makes the pieces of the running chunk do what otherwise takes a fight. In a level, and in a chunk's own scene.</summary>
public sealed class ArenaCheats(Instantiator instantiator)
{
    private const float ThreatDistance = 4,
        ThreatSeconds = 3;

    private readonly Spawner m_Surprises = Content.Get<Spawner>("elements/surprises")!;
    private Gizmos? m_Gizmos;

    public bool ShowGizmos
    {
        get => m_Gizmos is { Active: true };
        set
        {
            m_Gizmos ??= instantiator.Create<Gizmos>();
            m_Gizmos.Active = value;
        }
    }

    /// <summary>From the next level on, no chest appears by chance.</summary>
    public bool SpawnRangedOnly
    {
        get => m_Surprises.SpawnRangedOnly;
        set => m_Surprises.SpawnRangedOnly = value;
    }

    /// <summary>0 for the player, 1 for the enemy.</summary>
    public int ConqueringTeam { get; set; }

    public void ConquerTowers()
    {
        foreach (var tower in InPlay<RangedTowerConquerable>().Where(tower => tower.ConquerorTeamId is null))
            tower.ConquestComplete(ConqueringTeam == 0 ? 0 : 1);
    }

    public void TestTowerParticles() => HopIn(1);

    public void TestManyTowerParticles() => HopIn(5);

    public void TestTowerDeath() => InPlay<RangedTowerConquerable>().ForEach(tower => tower.KillTower());

    public void TestTowerVanish() => InPlay<RangedTowerConquerable>().ForEach(tower => tower.Vanish());

    /// <summary>In hundredths of what the player reads, as units deal it.</summary>
    public int ChestDamage { get; set; } = 1000;

    public void FakeChestDamage() => InPlay<CoinsChest>().ForEach(chest => chest.TakeDamage(ChestDamage));

    public void TestCameraShake() => All<PlayerLine>().ForEach(line => line.ShakeCamera());

    /// <summary>For a few seconds the alarm sees an enemy who is not there.</summary>
    public void AddThreat()
    {
        foreach (var alarm in All<PlayerAlarm>())
        {
            var threat = new Node("FakeThreat", alarm) { LocalPosition = new(0, 0, ThreatDistance) };
            threat.Destroy(after: ThreatSeconds);
            alarm.AddThreat(threat);
        }
    }

    public EAnimType AnimToPlay { get; set; }

    /// <summary>On every mob and champion, as are the looks below. Only the look: the fight goes on as it would.</summary>
    public void PlayAnim() => All<UnitAnimator>().ForEach(unit => unit.Play(AnimToPlay));

    public EModifierType SelectModifier { get; set; }

    public void PlayModifier() => All<UnitAnimator>().ForEach(unit => unit.Play(SelectModifier));

    public void StopModifier() => All<UnitAnimator>().ForEach(unit => unit.Stop(SelectModifier));

    private static List<T> All<T>()
        where T : class => Scenes.All(new List<T>());

    private static List<T> InPlay<T>()
        where T : SpawnableBase => All<T>().FindAll(element => element.IsInPlay);

    private static void HopIn(int toys)
    {
        foreach (var tower in InPlay<RangedTowerConquerable>())
            for (int i = 0; i < toys; i++)
                tower.ShowEntrance(tower.Position + new Vector3(Rng.Float(-1, 1), 0, Rng.Float(-1, 1) - tower.Size.Y));
    }
}
