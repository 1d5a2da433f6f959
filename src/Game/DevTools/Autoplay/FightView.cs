using Tumbrix.Battle;
using Tumbrix.Simulation;

namespace Tumbrix.DevTools;

/// <summary>What somebody sees who looks at a chunk's fight: where the toys of both sides are, and what a stream would meet in each lane.</summary>
public sealed class FightView
{
    /// <summary>Metres that a stream needs on each side to pass a bumper, or to count as inside a gate.</summary>
    private const float Clearance = 0.6f;

    /// <summary>What is left of a lane's worth while a door is shut, and where a roller comes by now and then.</summary>
    private const float BehindDoor = 0.2f,
        BehindRoller = 0.7f;

    /// <summary>A wall of so many hundredths, for each toy that a shot has become, halves what the lane behind it is worth.</summary>
    private const float TiringWall = 1500;

    /// <summary>Metres a second of a stream, to meet what slides where it will be.</summary>
    private const float StreamSpeed = 7;

    /// <summary>Metres: the reach of a toy, and a body more.</summary>
    private const float Contact = 1.3f;

    /// <summary>The front in a third of the road lies where this part of the own toys there is behind it. Fewer toys than this make no front.</summary>
    private const float BehindFront = 0.9f;
    private const int FewestInFront = 5;

    private readonly CircleColliderData m_Everywhere = new();
    private readonly List<(Component Thing, Vector3 Place)> m_Elements = [];
    private readonly Dictionary<Component, float> m_LastPlaces = [];
    private double m_LastLook;
    private LevelDesignChunk m_Chunk = null!;

    /// <summary>X to the side and Y ahead, in metres from the middle of the cannon's rail.</summary>
    public List<Vector2> Own { get; } = [];

    /// <summary>Those of the own ones.</summary>
    public int Champions { get; private set; }
    public List<Vector2> Enemies { get; } = [];
    public List<Vector2> Targets { get; } = [];

    /// <summary>Chests are all that there is to take. Toys that pass them by are worth nothing, unless they find them by themselves.</summary>
    public bool HasHoard { get; private set; }
    public bool IsHoardSought { get; private set; }

    /// <summary>The share of their life that all towers have left, in all rounds together; and that life when they are whole.</summary>
    public float Towers { get; private set; }
    public int TowersLife { get; private set; }

    /// <summary>How far the own crowd has come on the left, in the middle and on the right.</summary>
    public Vector3 Front { get; private set; }

    public int EnemiesInContact => Enemies.Count(enemy => Own.Exists(own => Vector2.DistanceSquared(own, enemy) < Contact * Contact));

    public void Look(LevelDesignChunk chunk)
    {
        m_Chunk = chunk;
        m_Everywhere.Refresh(new(chunk.Position.X, chunk.Position.Z), 2 * Arena.Length);
        Champions = See(Own, allies: true);
        See(Enemies, allies: false);
        Front = new(FrontOf(-1), FrontOf(0), FrontOf(1));

        Targets.Clear();
        Targets.AddRange(chunk.Opponents.Where(tower => tower.AttackableComponent.CurrentLife > 0).Select(tower => Flat(tower.Position)));
        var chests = chunk.AllBelow(new List<BonusLevelChest>()).FindAll(chest => chest.Obstacle.IsActive);
        HasHoard = chests.Count > 0;
        IsHoardSought = chests.TrueForAll(chest => chest.IsTarget || chest.Width > Arena.HalfWidth);
        // One that pays little is left for later.
        Targets.AddRange(
            chests.Where(chest => 2 * chest.CoinPerDamageTaken > chests.Max(x => x.CoinPerDamageTaken)).Select(chest => Flat(Foresee(chest)))
        );
        TowersLife = Math.Max(chunk.Opponents.Sum(tower => tower.AttackableComponent.GetMaxLife()), 1);
        Towers = (float)chunk.Opponents.Sum(tower => FakeHealthMultiplier.Shown(Math.Max(tower.AttackableComponent.CurrentLife, 0))) / TowersLife;
        if (chunk.ExtraRounds is { } rounds)
        {
            Towers = (rounds.MaxRounds - rounds.CurrentRound - 1 + Towers) / rounds.MaxRounds;
            TowersLife *= rounds.MaxRounds;
        }

        m_Elements.Clear();
        foreach (var thing in chunk.AllBelow(new List<Component>()))
            if (thing is Effector or Door)
                m_Elements.Add((thing, thing is Gate gate ? Foresee(gate) : chunk.ToLocal(thing.Position)));
        m_Elements.Sort((a, b) => a.Place.Z.CompareTo(b.Place.Z));
        m_LastLook = Time.Now;
    }

    /// <summary>How many toys come of one that is fired at x, by the time it is so far ahead; and where they are then.</summary>
    public (float Toys, float X) Follow(float x, float ahead)
    {
        float toys = 1,
            z = 0,
            drift = 0;
        bool hasBroken = false;
        foreach (var (thing, place) in m_Elements)
        {
            if (place.Z < z || place.Z > ahead)
                continue;
            x = Math.Clamp(x + drift * (place.Z - z), -Arena.HalfWidth, Arena.HalfWidth);
            z = place.Z;
            float aside = MathF.Abs(x - place.X);
            switch (thing)
            {
                case Gate gate when gate.IsActive:
                    toys *= Num.Lerp(1, gate.CurrentMultiplier, (gate.Width / 2 - aside) / Clearance);
                    break;
                // One that hangs over the road will come down for who breaks what is before it.
                case Gate gate when place.Y > Arena.Reach && aside < gate.Width / 2 && hasBroken:
                    toys *= gate.CurrentMultiplier;
                    break;
                case TeamBasedAttackableObstacle { TeamAffected: UnitTeam.ENEMY }:
                    break;
                case AttackableObstacle wall:
                    if (wall.CurrentHealth > 0 && aside < wall.Size.X / 2)
                    {
                        toys /= 1 + wall.CurrentHealth / (toys * TiringWall);
                        hasBroken = true;
                    }
                    break;
                case Obstacle bumper when aside < (bumper.Radius > 0 ? bumper.Radius : bumper.Size.X / 2) + Clearance:
                    // Of a crowd most get past.
                    toys *= toys > 2 || bumper.Above<MoveOnSpline>() is not null ? BehindRoller : 0.05f;
                    break;
                case Door door when door.Closed > 0.5f && aside < door.Width / 2:
                    toys *= BehindDoor;
                    break;
                case Portal portal when aside < portal.Radius * 0.7f:
                    var exit = Flat(portal.Exit.Position);
                    x = exit.X;
                    z = exit.Y;
                    break;
                case EnemyUnitGuide { LeadsAllies: true } guide when aside < guide.Size.X / 3:
                    var way = Flat(m_Chunk.Position + guide.Forward);
                    drift = way.X / MathF.Max(way.Y, 0.1f);
                    break;
            }
        }
        return (toys, x);
    }

    private Vector3 Foresee(Component thing)
    {
        var place = m_Chunk.ToLocal(thing.Position);
        float speed = m_LastPlaces.TryGetValue(thing, out float last) ? (place.X - last) / MathF.Max((float)(Time.Now - m_LastLook), 0.1f) : 0;
        m_LastPlaces[thing] = place.X;
        float room = Arena.HalfWidth - (thing is Gate gate ? gate.Width / 2 : 0);
        return place with { X = Math.Clamp(place.X + speed * place.Z / StreamSpeed, -room, room) };
    }

    private float FrontOf(int side)
    {
        var there = Own.Where(own => (int)MathF.Round(own.X / (Arena.HalfWidth * 2 / 3)) == side).Select(own => own.Y).Order().ToList();
        return there.Count < FewestInFront ? 0 : there[(int)(BehindFront * there.Count)];
    }

    /// <returns>How many of them are champions.</returns>
    private int See(List<Vector2> places, bool allies)
    {
        places.Clear();
        int champions = 0;
        foreach (var id in GameController.UnitsInside(allies, m_Everywhere))
        {
            var unit = GameController.GetUnit(id.EntityId);
            places.Add(Flat(unit.Position));
            champions += unit.Type == UnitType.CHAMPION ? 1 : 0;
        }
        return champions;
    }

    private Vector2 Flat(Vector3 place)
    {
        var local = m_Chunk.ToLocal(place);
        return new(local.X, local.Z);
    }
}
