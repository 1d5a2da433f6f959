/*
 * Decides once, in Init, how many units the level gets, then hands them to the coroutine Spawn,
 * which puts them into a single squad around one centre. The centre is read once, so a node that
 * moves later doesn't shift the rest.
 */
namespace Tumbrix.Minigames;

/// <summary>Puts one squad on the field when the level starts. The faster a side's mob is fired in the arena, the more there are.</summary>
public sealed class CastleRaidSquadSpawner : Component, ICastleRaidInitializable, ICheckedContent
{
    public int TeamId;
    public Vector3 UnitSpawnPoint;
    public float SpawnRadius = 0.6f,
        SpawnInterval;

    /// <summary>Both included.</summary>
    public int MinUnits = 10,
        MaxUnits = 10;

    public void Init(CastleRaidMinigameController controller)
    {
        var mobs = controller.MobsConfiguration;
        float rate = TeamId == 0 ? mobs.AllyMobParameters.CannonFireRateModifier : mobs.EnemyMobParameters.EnemyFireRateModifier;
        // A modifier of 1.5 and a draw of 10 make 15 units.
        Run(Spawn(controller, Num.Round(rate * Rng.IntTo(MinUnits, MaxUnits))));
    }

    public IEnumerable<string> Validate()
    {
        if (TeamId is not (0 or 1))
            yield return "the TeamId is 0 or 1";
        if (MinUnits < 1 || MaxUnits < MinUnits)
            yield return "MinUnits is at least 1, and MaxUnits no less";
    }

    private IEnumerator<Wait> Spawn(CastleRaidMinigameController controller, int count)
    {
        var centre = (Position + UnitSpawnPoint).AsVector2();
        var squad = controller.CreateSquad(TeamId);
        float cooldown = 0;
        while (count > 0)
        {
            // The cooldown carries over what a frame overshoots: an interval of 0.1 and a frame of
            // 0.25 add three units and leave 0.05. With an interval of 0 the whole squad comes in
            // the first frame.
            for (cooldown -= Time.Delta; cooldown <= 0 && count > 0; cooldown += SpawnInterval, count--)
                controller.AddUnitToSquad(squad, centre + Rng.InDisc() * SpawnRadius);
            yield return Wait.Frame;
        }
    }
}
