namespace Tumbrix.Meta;

/// <summary>The level of a rival's building, once the camera is near enough to tell the buildings apart.</summary>
public sealed class CityDioramaBuildingBubble : CityBubble
{
    private const float SeenFrom = 45;

    public Model Building = null!;
    public int Level;

    private Node m_Chip = null!;

    protected override void Build(Builder b) =>
        b.Size(60, 60)
            .Child(out m_Chip, c =>
                c.Fill().Inactive().Panel("city-level", p => p.CatchesHits = false).Text("city-level", $"{Level}", size: new(52, 46), at: new(0, 3))
            );

    protected override void OnLateUpdate()
    {
        Target = Building.ToWorld(new(0, Building.Asset!.File.Max.Y * 0.85f, 0));
        m_Chip.Active = Camera.Main?.ToScreen(Target).Z is > 0 and < SeenFrom;
        if (m_Chip.Active)
            base.OnLateUpdate();
    }
}
