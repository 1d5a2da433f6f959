/*
 * Draws a sprite as a flat rectangle in the world. Setting Sprite asks SlotFor for a mesh and a
 * material, which come from static tables and are shared by all renderers with the same sprite or
 * texture. Gather then hands that slot to the draw list with the node's matrix, or with one turned
 * to the camera. Particles uses SlotFor and Plain too.
 */
using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>A picture that stands in the world, on its node's x and y.</summary>
public sealed class SpriteRenderer : Visual, IColored
{
    private static readonly ShaderValue s_Color = new("_Color"),
        s_Main = new("_Main");
    /// <summary>
    /// Two tables, because the draw phase belongs to the material. The keys are held weakly, so an
    /// entry can go when its texture is no longer used.
    /// </summary>
    private static readonly ConditionalWeakTable<Texture, Material> s_Materials = [],
        s_SolidMaterials = [];
    /// <summary>
    /// A mesh is made once per sprite, which works because a sprite's area, pivot and scale can't
    /// change after it is made.
    /// </summary>
    private static readonly ConditionalWeakTable<Sprite, Mesh> s_Meshes = [];

    private static Sprite? s_Plain;

    private Sprite? m_Sprite;
    private Rgba m_Color = Rgba.White;

    public Sprite? Sprite
    {
        get => m_Sprite;
        set
        {
            if (m_Sprite == value)
                return;
            m_Sprite = value;
            Slots = value is null ? [] : [SlotFor(value, IsSolid)];
        }
    }

    /// <summary>Multiplies with the picture.</summary>
    public Rgba Color
    {
        get => m_Color;
        set
        {
            m_Color = value;
            // Set on this renderer and not on the material, which others share.
            Set(s_Color, value);
        }
    }

    /// <summary>Turns towards the camera.</summary>
    public bool FacesCamera;

    /// <summary>For pictures without see-through parts: glass that stands before them doesn't hide them. Counts for the sprites set after it.</summary>
    public bool IsSolid;

    /// <summary>A white square.</summary>
    internal static Sprite Plain
    {
        get
        {
            if (s_Plain is not null)
                return s_Plain;
            var white = new Texture(1, 1);
            white.SetPixels([Rgba.White]);
            // One pixel at one pixel a unit makes the square one unit wide.
            return s_Plain = new Sprite("plain", white, new(0, 0, 1, 1)) { PixelsPerUnit = 1 };
        }
    }

    /// <summary>One square around the pivot, as large as the sprite's pixels say. Copies of a sprite share it, so they are one draw call.</summary>
    internal static Slot SlotFor(Sprite sprite, bool isSolid = false)
    {
        var material = (isSolid ? s_SolidMaterials : s_Materials).GetValue(sprite.Texture, texture =>
            new Material("sprite", isSolid ? DrawPhase.Solid : DrawPhase.Film) { TwoSided = true }.Set(s_Main, texture)
        );
        return new Slot(s_Meshes.GetValue(sprite, MakeMesh), material);
    }

    private static Mesh MakeMesh(Sprite sprite)
    {
        // A sprite of 200 by 100 pixels at 100 a unit is 2 by 1; with the pivot in the middle it
        // reaches from (-1, -0.5) to (1, 0.5).
        Vector2 size = sprite.Size / sprite.PixelsPerUnit,
            min = -sprite.Pivot * size,
            max = min + size;
        // Turns pixels into shares of the texture: an area of (64, 0, 64, 64) in one of 256 by 128
        // runs from 0.25 to 0.5 across and 0 to 0.5 down.
        float w = sprite.Texture.Width,
            h = sprite.Texture.Height,
            left = sprite.Area.X / w,
            top = sprite.Area.Y / h,
            right = left + sprite.Area.Z / w,
            bottom = top + sprite.Area.W / h;
        if (sprite.Texture.IsUpsideDown)
        {
            top = 1 - top;
            bottom = 1 - bottom;
        }
        var mesh = new Mesh();
        // Corners and texture places go in the same order, from the lower left by way of the upper
        // left, and must stay matched.
        mesh.Set(
            [new(min, 0), new(min.X, max.Y, 0), new(max, 0), new(max.X, min.Y, 0)],
            [],
            [new(left, bottom), new(left, top), new(right, top), new(right, bottom)],
            [0, 1, 2, 0, 2, 3]
        );
        return mesh;
    }

    internal override void Gather(DrawList list)
    {
        // Also guards Slots[0] below, as Slots is empty without a sprite.
        if (m_Sprite is null || (list.Layers & 1 << Node.Layer) == 0)
            return;
        var place = Node.DrawnWorld;
        if (FacesCamera)
        {
            var scale = Node.ScaleInWorld;
            Vector3 x = list.Right * scale.X,
                y = list.Up * scale.Y;
            // Keeps the node's place and scale but drops its rotation. The third row may be zero
            // because the mesh has no depth.
            place = new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, 0, 0, 0, 0, place.M41, place.M42, place.M43, 1);
        }
        Gather(list, Slots[0], place);
    }

    internal static new void Reset()
    {
        s_Plain = null;
        s_Materials.Clear();
        s_SolidMaterials.Clear();
        s_Meshes.Clear();
    }
}

public sealed partial class Builder
{
    public Builder SpriteRenderer(
        out SpriteRenderer renderer,
        string sprite,
        Action<SpriteRenderer>? values = null,
        [CallerArgumentExpression(nameof(renderer))] string name = ""
    ) => AddChild(out renderer, name, r =>
        {
            // Set before values runs, so an IsSolid given there counts only for a different sprite
            // set after it.
            r.Sprite = Content.Sprite(sprite);
            values?.Invoke(r);
        });

    public Builder SpriteRenderer(string sprite, Action<SpriteRenderer>? values = null) => SpriteRenderer(out _, sprite, values, "");
}
