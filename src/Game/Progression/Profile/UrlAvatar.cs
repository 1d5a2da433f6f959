namespace Tumbrix.Progression;

/// <summary>A player's picture from the web. Its sprite shows a placeholder at first and the picture once that is there, so nobody has to be told.</summary>
public sealed class UrlAvatar
{
    private const int Size = 96;

    private readonly string m_Url;
    private double m_LastTimeRequested,
        m_TimeToWaitBeforeRequestingAgain = 5;

    public UrlAvatar(string url, Sprite placeholder)
    {
        m_Url = url;
        Sprite = new(AvatarSpriteService.UrlAvatarId, new Texture(Size, Size), new(0, 0, Size, Size)) { PixelsPerUnit = 50 };
        Paint(placeholder.Texture, placeholder.Area);
    }

    public Sprite Sprite { get; }

    public bool IsLoading { get; private set; }

    public bool Loaded { get; private set; }

    /// <summary>Does nothing while a download runs, after one has succeeded, or too soon after one has failed.</summary>
    public async void GetAvatar()
    {
        if (IsLoading || Loaded || m_LastTimeRequested + m_TimeToWaitBeforeRequestingAgain > Time.RealNow)
            return;
        IsLoading = true;
        var (result, picture) = await Pictures.Download(m_Url);
        IsLoading = false;
        m_LastTimeRequested = Time.RealNow;
        if (result is PictureResult.ErrorStatus or PictureResult.BadData)
            m_TimeToWaitBeforeRequestingAgain *= 2;
        if (picture is null)
            return;
        using (picture)
            Paint(picture, new(0, 0, picture.Width, picture.Height));
        Loaded = true;
    }

    /// <summary>The square in the middle of the area, at this avatar's size.</summary>
    private void Paint(Texture source, Vector4 area)
    {
        float side = MathF.Min(area.Z, area.W);
        var corner = new Vector2(area.X + (area.Z - side) / 2, area.Y + (area.W - side) / 2);
        var pixels = new Rgba[Size * Size];
        for (int i = 0; i < pixels.Length; i++)
        {
            var at = corner + new Vector2(i % Size + 0.5f, i / Size + 0.5f) * side / Size;
            pixels[i] = source.Pixel((int)at.X, (int)at.Y);
        }
        Sprite.Texture.SetPixels(pixels);
    }
}
