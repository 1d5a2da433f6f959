using System.Buffers.Binary;
using System.Collections.Concurrent;
using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>
/// A picture for drawing. Its pixels go to the graphics card when it is first drawn, so without a window it can be made,
/// measured and painted too. Colours are kept multiplied by their alpha: scaled edges then get no dark rims.
/// </summary>
public sealed unsafe class Texture : IDisposable, IPictureSource
{
    private static readonly ConcurrentDictionary<string, Task<Raylib_cs.Image>> s_Expected = [];

    private readonly string? m_File;
    private Raylib_cs.Image m_Image;
    private uint m_Id;
    private int m_Width,
        m_Height;
    private bool m_HasImage,
        m_IsChanged;

    /// <summary>An empty picture, see-through everywhere.</summary>
    public Texture(int width, int height)
    {
        m_Width = width;
        m_Height = height;
    }

    internal Texture(string file) => m_File = file;

    /// <summary>Stands for a picture that is drawn into on the graphics card.</summary>
    internal Texture(uint id, int width, int height)
    {
        m_Id = id;
        m_Width = width;
        m_Height = height;
    }

    /// <summary>A picture from a file is shared, so nobody disposes it.</summary>
    ~Texture()
    {
        if (IsFromFile)
            Leftovers.Add(Leftovers.Kind.Texture, m_Id);
    }

    public int Width
    {
        get
        {
            Measure();
            return m_Width;
        }
    }

    public int Height
    {
        get
        {
            Measure();
            return m_Height;
        }
    }

    /// <summary>Rows of pictures that were drawn on the graphics card start at the bottom.</summary>
    internal bool IsUpsideDown { get; init; }

    internal bool IsFromFile => m_File is not null;

    /// <summary>The pixels of the file, 8 bits for each of RGBA, not multiplied; the caller unloads them. Needs no window.</summary>
    internal Raylib_cs.Image ReadFile()
    {
        var image = Load(m_File!);
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8A8);
        return image;
    }

    /// <summary>Reads a picture on another core, until somebody wants it.</summary>
    internal static void Expect(string file)
    {
        // The window will say so too, but it isn't there yet.
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        s_Expected[file] = Task.Run(() => Multiplied(Load(file)));
    }

    /// <summary>By itself the library finds no file on Windows whose folder has letters of another part of the world. Without data when it can't be read.</summary>
    internal static Raylib_cs.Image Load(string file)
    {
        try
        {
            return Unpack(File.ReadAllBytes(file));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return default;
        }
    }

    /// <summary>From the bytes of a PNG or JPEG; null when they are neither.</summary>
    public static Texture? Decode(ReadOnlySpan<byte> bytes)
    {
        var image = Unpack(bytes);
        if (image.Data is null)
            return null;
        var texture = new Texture(image.Width, image.Height);
        texture.Take(Multiplied(image));
        return texture;
    }

    private static Raylib_cs.Image Unpack(ReadOnlySpan<byte> bytes)
    {
        string ending = bytes.StartsWith((ReadOnlySpan<byte>)[0xFF, 0xD8]) ? ".jpg\0" : ".png\0";
        fixed (
            byte* data = bytes,
                type = System.Text.Encoding.ASCII.GetBytes(ending)
        )
            return Raylib.LoadImageFromMemory((sbyte*)type, data, bytes.Length);
    }

    /// <summary>Its number on the graphics card, where it is put now if it isn't there yet.</summary>
    uint IPictureSource.Id => Id;

    internal uint Id
    {
        get
        {
            if (m_Id != 0 && !m_IsChanged)
                return m_Id;
            Read();
            if (m_Id != 0)
            {
                Rlgl.UpdateTexture(m_Id, 0, 0, m_Width, m_Height, PixelFormat.UncompressedR8G8B8A8, m_Image.Data);
                RefreshMipmaps();
            }
            else
                Upload();
            m_IsChanged = false;
            return m_Id;
        }
    }

    /// <summary>The colour of a pixel, counted from the upper left.</summary>
    public Rgba Pixel(int x, int y)
    {
        Read();
        if ((uint)x >= (uint)m_Width || (uint)y >= (uint)m_Height)
            return Rgba.Clear;
        byte* p = (byte*)m_Image.Data + (y * m_Width + x) * 4;
        float a = p[3] / 255f,
            f = p[3] == 0 ? 0 : 1f / p[3];
        return new(p[0] * f, p[1] * f, p[2] * f, a);
    }

    /// <summary>Replaces a rectangle, row by row from its upper left.</summary>
    public void SetPixels(int x, int y, int width, int height, ReadOnlySpan<Rgba> colours)
    {
        Read();
        for (int row = Math.Max(0, -y); row < height && y + row < m_Height; row++)
        for (int column = Math.Max(0, -x); column < width && x + column < m_Width; column++)
        {
            var c = colours[row * width + column];
            byte* p = (byte*)m_Image.Data + ((y + row) * m_Width + x + column) * 4;
            p[0] = Part(c.R * c.A);
            p[1] = Part(c.G * c.A);
            p[2] = Part(c.B * c.A);
            p[3] = Part(c.A);
        }
        m_IsChanged = true;

        static byte Part(float v) => (byte)(Math.Clamp(v, 0, 1) * 255 + 0.5f);
    }

    public void SetPixels(ReadOnlySpan<Rgba> colours) => SetPixels(0, 0, Width, Height, colours);

    public void Dispose() => Forget();

    private void Forget()
    {
        if (m_HasImage)
            Raylib.UnloadImage(m_Image);
        if (m_Id != 0 && Window.IsOpen)
            Rlgl.UnloadTexture(m_Id);
        m_HasImage = false;
        m_IsChanged = false;
        m_Id = 0;
        m_Image = default;
    }

    private void MakeEmpty()
    {
        m_Image = Raylib.GenImageColor(m_Width, m_Height, Color.Blank);
        m_HasImage = true;
    }

    /// <summary>The size stands in the first bytes of a PNG; other files are read whole.</summary>
    private void Measure()
    {
        if (m_Width != 0 || m_File is null)
            return;
        Span<byte> head = stackalloc byte[24];
        using (var file = File.OpenRead(m_File))
            if (file.ReadAtLeast(head, head.Length, throwOnEndOfStream: false) == head.Length && head[1..4].SequenceEqual("PNG"u8))
            {
                m_Width = BinaryPrimitives.ReadInt32BigEndian(head[16..]);
                m_Height = BinaryPrimitives.ReadInt32BigEndian(head[20..]);
                return;
            }
        Read();
    }

    private void Read()
    {
        if (m_HasImage)
            return;
        if (m_File is null)
        {
            MakeEmpty();
            return;
        }
        var image = s_Expected.TryRemove(m_File, out var expected) ? expected.GetAwaiter().GetResult() : Multiplied(Load(m_File));
        if (image.Data is null)
        {
            Log.Error($"{m_File} is no picture that can be read.");
            image = Raylib.GenImageColor(4, 4, Color.Blank);
        }
        Take(image);
    }

    private static Raylib_cs.Image Multiplied(Raylib_cs.Image image)
    {
        if (image.Data is null)
            return image;
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8A8);
        Raylib.ImageAlphaPremultiply(ref image);
        return image;
    }

    private void Take(Raylib_cs.Image image)
    {
        m_Image = image;
        m_HasImage = true;
        m_Width = image.Width;
        m_Height = image.Height;
    }

    private void Upload()
    {
        m_Id = Rlgl.LoadTexture(m_Image.Data, m_Width, m_Height, PixelFormat.UncompressedR8G8B8A8, 1);
        RefreshMipmaps();
        // A file can be read again, so its pixels need not stay here too.
        if (m_File is null)
            return;
        Raylib.UnloadImage(m_Image);
        m_HasImage = false;
        m_Image = default;
    }

    private void RefreshMipmaps()
    {
        int levels = 0;
        Rlgl.GenTextureMipmaps(m_Id, m_Width, m_Height, PixelFormat.UncompressedR8G8B8A8, &levels);
        Rlgl.TextureParameters(m_Id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_MIP_LINEAR);
        Rlgl.TextureParameters(m_Id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(m_Id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(m_Id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
    }
}
