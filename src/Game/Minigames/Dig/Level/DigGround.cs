namespace Tumbrix.Minigames;

/// <summary>The colours of a level's ground, and what grows on it.</summary>
public sealed record DigGround
{
    /// <summary>The two layers of the sand.</summary>
    public Rgba Light,
        Dark;
    public Rgba Hollow,
        Stone,
        Turf;
    public List<string> Trees = [];

    /// <summary>Models that stand in the niches of the walls, in turn.</summary>
    public List<string> Finds = [];

    public static Material Sand => Content.Get<Material>("dig/materials/sand")!;
    public static Material Cave => Content.Get<Material>("dig/materials/cave")!;
    public static Material Rock => Content.Get<Material>("dig/materials/rock")!;
    public static Material Niche => Content.Get<Material>("dig/materials/niche")!;

    public void Apply()
    {
        Sand.Set(new("_Light"), Light).Set(new("_Dark"), Dark).Set(new("_Hollow"), Hollow).Set(new("_Turf"), Turf);
        Cave.Set(new("_Hollow"), Hollow);
        Rock.Set(new("_Stone"), Stone);
        Niche.Set(new("_Stone"), Stone).Set(new("_Hollow"), Hollow).Set(new("_Light"), Light);
        Content.Get<Effect>(SandCrumbs.Effect)!.Colors = [Light, Dark, Rgba.Lerp(Dark, Hollow, 0.4f), Rgba.White];
    }
}
