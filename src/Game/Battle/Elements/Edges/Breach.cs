using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>The enemy has come over the player's line.</summary>
/// <param name="Story">How, in a few words.</param>
/// <param name="Advice">What the player can do better, if it showed.</param>
public sealed record Breach(string Story, string Advice)
{
    /// <summary>So many are a few; the road is overrun by a wave that has so many at either side, and the arena by so many in all.</summary>
    private const int Few = 15,
        ManyAside = 10,
        Flood = 100;

    /// <summary>Metres before the line in which a wave counts, and those who follow it; around the first one in which his company does; and from the middle of the road to where its sides begin.</summary>
    private const float Depth = 4,
        Following = 8,
        Company = 3,
        Middle = 1.3f;

    /// <summary>The enemy has taken the arena: it doesn't matter how few were ahead of the others.</summary>
    private static bool IsFlood
    {
        get
        {
            int enemies = GameController.GetUnitCount(1) + GameController.GetUnitCount(2);
            return enemies >= Flood && enemies > 2 * GameController.GetUnitCount(0);
        }
    }

    /// <param name="line">Its forward axis leads to the enemy.</param>
    /// <param name="place">Where it was crossed.</param>
    public static Breach Find(PlayerLine line, Vector3 place)
    {
        var attackers = AttackersWithin(Depth);
        if (ComeOnBothSides(attackers))
            return new(Localization.GetTranslation("Breach_Everywhere"), Advise(null));

        // A crowd that still fights on the other side has no part in it.
        attackers.RemoveAll(unit => Vector3.Distance(unit.Position, place) > Company);
        string who = (attackers.Count == 0 ? default : attackers.MinBy(unit => Vector3.DistanceSquared(unit.Position, place)).Type) switch
        {
            UnitType.GIANT => "Breach_Giant",
            UnitType.CHAMPION => "Breach_Champion",
            _ when IsFlood || attackers.Count > Few => "Breach_Wave",
            _ => attackers.Count <= 1 ? "Breach_One" : "Breach_Few",
        };
        float where = attackers.Count == 0 ? line.ToLocal(place).X : attackers.Average(unit => line.ToLocal(unit.Position).X);
        // Past the end of a wall a crowd spreads to the middle: the player saw it come down one side.
        if (SideOf(where) == 0 && who is "Breach_Wave" or "Breach_Few" && AttackersWithin(Following) is { Count: > 0 } wave)
        {
            if (ComeOnBothSides(wave))
                return new(Localization.GetTranslation("Breach_Everywhere"), Advise(null));
            where = wave.Average(unit => line.ToLocal(unit.Position).X);
        }
        string side = SideOf(where) switch
        {
            < 0 => "Breach_Left",
            > 0 => "Breach_Right",
            _ => "Breach_Middle",
        };
        return new(Localization.GetFormattedTranslation(who, Localization.GetTranslation(side)), Advise(where));

        List<UnitOpti> AttackersWithin(float depth)
        {
            var road = new RectangleColliderData();
            road.Refresh(line.ToWorld(new(0, 0, depth / 2 - 1)), line.Forward, line.Right, new(2 * Arena.HalfWidth + 2, depth + 2));
            return GameController.UnitsInside(allyUnits: false, road).ConvertAll(id => GameController.GetUnit(id.EntityId));
        }

        bool ComeOnBothSides(List<UnitOpti> units)
        {
            var sides = units.ConvertAll(unit => SideOf(line.ToLocal(unit.Position).X));
            return sides.Count(side => side < 0) >= ManyAside && sides.Count(side => side > 0) >= ManyAside;
        }

        string Advise(float? breach) => line.Aim.Advise(breach) is { Length: > 0 } key ? Localization.GetTranslation(key) : "";
    }

    /// <param name="x">Metres from the middle of the road.</param>
    /// <returns>-1 for its left side, 0 for the middle.</returns>
    private static int SideOf(float x) => MathF.Abs(x) < Middle ? 0 : MathF.Sign(x);
}
