namespace Tumbrix.Battle;

/// <summary>Paints what belongs to a team in the colour of its buildings.</summary>
public static class TeamColorModifier
{
    private static readonly ShaderValue s_TeamColor = new("_TeamColor");

    public static void Paint(Visual mesh, int teamId) =>
        mesh.Set(s_TeamColor, Content.Get<UnitsVisual2dData>("units/team-colors")!.GetBuildingTeamColor(teamId));
}
