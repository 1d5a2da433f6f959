using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>How the enemy came over the player's line, in a few words.</summary>
public static class Breach
{
    /// <summary>So many are a few; the road is overrun by a wave that has so many at either side.</summary>
    private const int Few = 15,
        ManyAside = 10;

    /// <summary>Metres before the line in which its attackers are counted, and from the middle of the road to where its sides begin.</summary>
    private const float Depth = 8,
        Middle = 2;

    /// <param name="line">Its forward axis leads to the enemy.</param>
    /// <param name="place">Where it was crossed.</param>
    public static string Tell(Thing line, Vector3 place)
    {
        var road = new RectangleColliderData();
        road.Refresh(line.ToWorld(new(0, 0, Depth / 2 - 1)), line.Forward, line.Right, new(2 * Arena.HalfWidth + 2, Depth + 2));
        var attackers = GameController.UnitsInside(allyUnits: false, road).ConvertAll(id => GameController.GetUnit(id.EntityId));
        var first = attackers.Count == 0 ? default : attackers.MinBy(unit => Vector3.DistanceSquared(unit.Position, place));
        if (attackers.Count(unit => SideOf(unit.Position) < 0) >= ManyAside && attackers.Count(unit => SideOf(unit.Position) > 0) >= ManyAside)
            return Localization.GetTranslation("Breach_Everywhere");

        string who = first.Type switch
        {
            UnitType.GIANT => "Breach_Giant",
            UnitType.CHAMPION => "Breach_Champion",
            _ => attackers.Count <= Few ? "Breach_Few" : "Breach_Wave",
        };
        return Localization.GetFormattedTranslation(
            who,
            Localization.GetTranslation(
                SideOf(place) switch
                {
                    < 0 => "Breach_Left",
                    > 0 => "Breach_Right",
                    _ => "Breach_Middle",
                }
            )
        );

        int SideOf(Vector3 at) => line.ToLocal(at).X is var x && MathF.Abs(x) < Middle ? 0 : MathF.Sign(x);
    }
}
