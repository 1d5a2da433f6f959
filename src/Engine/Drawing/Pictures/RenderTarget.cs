/*
 * Wraps an OpenGL framebuffer with a colour texture and a depth buffer. Nothing is created until
 * Begin, Texture or CopyTo calls Make. Drawing goes between Begin and End, and the result is then
 * read through Texture, copied, or shown by FillWindow. After Dispose, the next use makes
 * everything anew.
 */
using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>A picture that a camera draws into, instead of the window.</summary>
public sealed unsafe class RenderTarget : IDisposable
{
    private uint m_Frame,
        m_Depth;
    private Texture? m_Texture;

    public RenderTarget(int width, int height)
    {
        Width = width;
        Height = height;
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>What was drawn. It has no multisampling: draw at twice the size it is shown in.</summary>
    public Texture Texture
    {
        get
        {
            Make();
            return m_Texture!;
        }
    }

    internal void Begin()
    {
        Make();
        Rlgl.EnableFramebuffer(m_Frame);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    /// <summary>
    /// Returns to the window itself, not to a target that was bound before, so pairs of Begin and
    /// End can't be nested.
    /// </summary>
    internal static void End()
    {
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Window.Width, Window.Height);
    }

    /// <summary>Shows it in the whole window.</summary>
    internal void FillWindow()
    {
        if (!Window.IsSmooth)
        {
            Gl.Stretch(m_Frame, Width, Height, Window.Width, Window.Height);
            return;
        }
        // OpenGL refuses to stretch a copy into a window with several samples a pixel.
        var texture = new Texture2D
        {
            Id = Texture.Id,
            Width = Width,
            Height = Height,
            Mipmaps = 1,
            Format = PixelFormat.UncompressedR8G8B8A8,
        };
        // Without blending the picture replaces what the window holds, whatever its alpha. The
        // negative source height below turns it over, since the framebuffer's rows run from the
        // bottom up.
        Rlgl.DisableColorBlend();
        Raylib.DrawTexturePro(
            texture,
            new(0, 0, Width, -Height),
            new(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight()),
            default,
            0,
            Color.White
        );
        // Raylib only collects draws; this sends the rectangle off while blending is still off.
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableColorBlend();
    }

    /// <summary>Colours and depth, to one of the same size.</summary>
    internal void CopyTo(RenderTarget other)
    {
        Make();
        other.Make();
        Gl.Copy(m_Frame, other.m_Frame, Width, Height);
    }

    private void Make()
    {
        if (m_Texture is not null)
            return;
        // Without a window there is no OpenGL to ask, so a plain texture stands in and m_Frame
        // stays 0.
        if (!Window.IsOpen)
        {
            m_Texture = new Texture(Width, Height);
            return;
        }
        m_Frame = Rlgl.LoadFramebuffer();
        uint colour = Rlgl.LoadTexture(null, Width, Height, PixelFormat.UncompressedR8G8B8A8, 1);
        // True asks for a renderbuffer, which has to match the way it is attached below.
        m_Depth = Rlgl.LoadTextureDepth(Width, Height, true);
        Rlgl.TextureParameters(colour, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(colour, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(colour, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(colour, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.EnableFramebuffer(m_Frame);
        Rlgl.FramebufferAttach(m_Frame, colour, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(m_Frame, m_Depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        Rlgl.DisableFramebuffer();
        // The flag makes SpriteRenderer's mesh swap top and bottom.
        m_Texture = new Texture(colour, Width, Height) { IsUpsideDown = true };
    }

    public void Dispose()
    {
        m_Texture?.Dispose();
        m_Texture = null;
        // The colour texture went with m_Texture; rlgl deletes the attached depth buffer together
        // with the frame.
        if (m_Frame != 0 && Window.IsOpen)
            Rlgl.UnloadFramebuffer(m_Frame);
        m_Frame = 0;
    }
}
