using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Places a group of units, when something in the chunk asks for it.</summary>
public sealed class MobSpawner : Component, ICheckedContent
{
    private const int MostUnits = 200;

    public int Amount = 10;
    public UnitType Type = UnitType.NORMAL;
    public int OriginalTeamId,
        TeamId;

    /// <summary>In its own space: roads may turn.</summary>
    public Vector3 Direction = Vector3.UnitZ;

    /// <summary>Metres that they stand apart from the middle, at most, along each side.</summary>
    public float SpawnOffset = 1;

    public void Spawn()
    {
        var direction = Vector3.Transform(Direction, Rotation);
        for (int i = 0; i < Amount; i++)
        {
            var place = Position + new Vector3(Rng.Float(-SpawnOffset, SpawnOffset), 0, Rng.Float(-SpawnOffset, SpawnOffset));
            GameController.SpawnUnit(Type, OriginalTeamId, TeamId, place, direction);
        }
    }

    public IEnumerable<string> Validate()
    {
        if (Amount is < 1 or > MostUnits)
            yield return $"places 1 to {MostUnits} units, not {Amount}";
    }
}
