/*
 * Maps a side and a kind of unit to a colour, with the team id as index into one list;
 * UnitOptiBridge3D paints its models from it.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

public sealed record TeamColor
{
    public Rgba Unit,
        Giant,
        Stronger,
        Building;
}

/// <summary>The colours of each side, by team id.</summary>
public sealed class UnitsVisual2dData : Asset
{
    public List<TeamColor> TeamColors = [];

    /// <summary>
    /// Other kinds get black without a look at the list; for these three, an id below 0 or past its
    /// end throws.
    /// </summary>
    public Rgba GetTeamColor(int teamId, UnitType unitType) =>
        unitType switch
        {
            UnitType.NORMAL => TeamColors[teamId].Unit,
            UnitType.GIANT => TeamColors[teamId].Giant,
            UnitType.STRONGER => TeamColors[teamId].Stronger,
            _ => Rgba.Black,
        };

    public Rgba GetBuildingTeamColor(int teamId) => TeamColors[teamId].Building;

    public override IEnumerable<string> Validate()
    {
        if (TeamColors.Count < 3)
            yield return "needs colours for the teams 0, 1 and 2";
    }
}
