namespace Tumbrix.Engine;

public enum PictureResult
{
    Ok,
    NoConnection,
    ErrorStatus,
    BadData,
}

/// <summary>Pictures from the web, such as players' own.</summary>
public static class Pictures
{
    private const int LargestBytes = 8 << 20;

    private static readonly HttpClient s_Http = new() { Timeout = TimeSpan.FromSeconds(20), MaxResponseContentBufferSize = LargestBytes };

    /// <summary>The picture is null unless the result is Ok. Takes http and https only.</summary>
    public static async Task<(PictureResult Result, Texture? Picture)> Download(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
            return (PictureResult.BadData, null);
        if (!Device.Online)
            return (PictureResult.NoConnection, null);
        try
        {
            using var answer = await Async.Outside(s_Http.GetAsync(address));
            if (!answer.IsSuccessStatusCode)
                return (PictureResult.ErrorStatus, null);
            var picture = Texture.Decode(await answer.Content.ReadAsByteArrayAsync());
            return (picture is null ? PictureResult.BadData : PictureResult.Ok, picture);
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException)
        {
            return (PictureResult.NoConnection, null);
        }
    }
}
