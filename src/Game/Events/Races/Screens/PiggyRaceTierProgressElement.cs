using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>One tier of the ladder: a road and its number. The three highest wear metal.</summary>
public sealed class PiggyRaceTierProgressElement : Component
{
    public const float Height = 232;

    /// <summary>Around the tile with the tier's number, where no pin stands; from the middle of the tier.</summary>
    public static readonly Vector2 PlaceOfAdded = new(410, -10);
    public const float HeightOfAdded = 224;

    private Panel m_Plate = null!,
        m_Tile = null!;
    private Text m_Number = null!;

    public bool HoldsPlayer
    {
        set => m_Plate.Style = value ? "race-tier-own" : "race-tier";
    }

    /// <summary>Where a pin stands at this part of the road, from the middle of the tier.</summary>
    public static Vector2 PlaceOf(float part) => new(-462 + part * 760, -22);

    protected override void Build(Builder b) =>
        b.Strip(Align.Top, Height)
            .Panel(out m_Plate, "race-tier")
            .Child("Road", c => c.Road(812, 88).Pin(Align.TopLeft).At(26, -112))
            .Child("Tile", c =>
                c.Size(116, 140)
                    .At(418, -12)
                    .Panel(out m_Tile, "plate-off")
                    .Label("strong", "Race_Tier", size: new(104, 40), at: new(0, 42))
                    .Text(out m_Number, "race-tier", size: new(104, 76), at: new(0, -12))
            );

    public void Init(int tierIndex, int maxTierIndex)
    {
        m_Number.Number = tierIndex + 1;
        m_Tile.Style = "plate-" + (RankMedal.MetalOf(maxTierIndex - tierIndex + 1) ?? "off");
        m_Tile.Radius = 28;
    }

    public void AnimateTierCompletion() => m_Tile.Bounce();
}
