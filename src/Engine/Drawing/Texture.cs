using System.Buffers.Binary;
using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>A picture on the graphics card. One from a file knows its size at once and is read when it is first drawn.</summary>
public sealed partial class Texture : IDisposable
{
    private readonly string? m_File;
    private Texture2D m_OnCard;

    public Texture(int width, int height) => (Width, Height) = (width, height);

    internal Texture(string file)
    {
        m_File = file;
        (Width, Height) = SizeOf(file);
    }

    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>Its number on the graphics card; needs a window.</summary>
    internal uint Id
    {
        get
        {
            if (m_OnCard.Id == 0) Upload();
            return m_OnCard.Id;
        }
    }

    /// <summary>The pixels of the file, 8 bits for each of RGBA; the caller unloads them. Needs no window.</summary>
    internal Image ReadFile()
    {
        var image = Raylib.LoadImage(m_File!);
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8A8);
        return image;
    }

    internal bool IsFromFile => m_File is not null;

    public void Dispose()
    {
        if (m_OnCard.Id != 0) Raylib.UnloadTexture(m_OnCard);
        m_OnCard = default;
    }

    private void Upload()
    {
        var image = IsFromFile ? ReadFile() : Raylib.GenImageColor(Width, Height, new Color(0, 0, 0, 0));
        // The interface blends premultiplied colours; so edges get no dark rim.
        Raylib.ImageAlphaPremultiply(ref image);
        m_OnCard = Raylib.LoadTextureFromImage(image);
        Raylib.UnloadImage(image);
        Raylib.GenTextureMipmaps(ref m_OnCard);
        Raylib.SetTextureFilter(m_OnCard, TextureFilter.Trilinear);
        Raylib.SetTextureWrap(m_OnCard, TextureWrap.Clamp);
    }

    private static (int, int) SizeOf(string file)
    {
        // A PNG file tells its size in the first 24 bytes.
        Span<byte> head = stackalloc byte[24];
        using var stream = File.OpenRead(file);
        return stream.ReadAtLeast(head, 24, throwOnEndOfStream: false) < 24 ? (0, 0) : (BinaryPrimitives.ReadInt32BigEndian(head[16..]), BinaryPrimitives.ReadInt32BigEndian(head[20..]));
    }
}
