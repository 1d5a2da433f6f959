namespace Tumbrix.Meta;

/// <summary>A tap on a building opens it. The finger must come down on one, and never cross the interface.</summary>
public sealed class CityInput(CityBuildingsController buildings)
{
    private const float Reach = 500;

    private bool m_TouchingBuilding;

    public void Update()
    {
        if (Input.TouchCount != 1 || Input.Touch(0) is var touch && (!buildings.IsInCity || Ui.IsOver(touch.Position)))
            m_TouchingBuilding = false;
        else if (touch.Phase == TouchPhase.Began)
            m_TouchingBuilding = BuildingAt(touch.Position) is not null;
        else if (touch.Phase == TouchPhase.Ended && m_TouchingBuilding && BuildingAt(touch.Position) is { } building)
        {
            Ui.AnswerTap(touch.Position);
            buildings.OpenBuildingView(building);
        }
    }

    private static Building? BuildingAt(Vector2 point) =>
        Camera.Main is { } camera && Physics.Ray(camera.Ray(point), Reach, ~0, out var hit) ? hit.Node.Above<BuildingController>()?.Building : null;
}
