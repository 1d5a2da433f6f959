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

    public static Material Sand => Content.Get<Material>("dig/materials/sand")!;
    public static Material Cave => Content.Get<Material>("dig/materials/cave")!;
    public static Material Rock => Content.Get<Material>("dig/materials/rock")!;

    public void Apply()
    {
        Sand.Set(new("_Light"), Light).Set(new("_Dark"), Dark).Set(new("_Hollow"), Hollow).Set(new("_Turf"), Turf);
        Cave.Set(new("_Hollow"), Hollow);
        Rock.Set(new("_Stone"), Stone);
        Content.Get<Effect>(SandCrumbs.Effect)!.Colors = [Light, Dark, Rgba.Lerp(Dark, Hollow, 0.4f), Rgba.White];
    }
}
