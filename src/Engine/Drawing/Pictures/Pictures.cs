/*
 * Fetches a picture from a web address and decodes it into a Texture, with limits on time, bytes
 * and pixels. Download checks address and connection, loads the whole file, and lets LongerSideOf
 * read the size from its head before Texture.Decode unpacks anything. Expected failures come back
 * as a PictureResult instead of an exception.
 */
using static System.Buffers.Binary.BinaryPrimitives;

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
    private const int LargestBytes = 8 << 20,
        LongestSide = 4096;

    /// <summary>
    /// A body over the limit makes GetAsync throw HttpRequestException, which Download reports as
    /// NoConnection.
    /// </summary>
    private static readonly HttpClient s_Http = new() { MaxResponseContentBufferSize = LargestBytes };

    /// <summary>The picture is null unless the result is Ok. Takes http and https only.</summary>
    public static async Task<(PictureResult Result, Texture? Picture)> Download(string url, float patience = 20)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
            return (PictureResult.BadData, null);
        if (!Device.Online)
            return (PictureResult.NoConnection, null);
        try
        {
            // GetAsync completes only when the body is loaded too, so patience covers the whole
            // transfer.
            using var tooLate = new CancellationTokenSource(TimeSpan.FromSeconds(patience));
            using var answer = await Async.Outside(s_Http.GetAsync(address, tooLate.Token));
            if (!answer.IsSuccessStatusCode)
                return (PictureResult.ErrorStatus, null);
            byte[] file = await answer.Content.ReadAsByteArrayAsync();
            // A null size compares as false, so a file of another kind ends as BadData without
            // being decoded.
            var picture = LongerSideOf(file) <= LongestSide ? Texture.Decode(file) : null;
            return (picture is null ? PictureResult.BadData : PictureResult.Ok, picture);
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException)
        {
            return (PictureResult.NoConnection, null);
        }
    }

    /// <summary>As the head of a PNG or JPEG tells it: a small file may unpack into gigabytes.</summary>
    private static uint? LongerSideOf(ReadOnlySpan<byte> file)
    {
        if (file.Length >= 24 && file[12..16].SequenceEqual("IHDR"u8) && file[0] == 0x89)
            return Math.Max(ReadUInt32BigEndian(file[16..]), ReadUInt32BigEndian(file[20..]));
        if (file is not [0xFF, 0xD8, ..])
            return null;
        // A segment's length counts itself but not the two marker bytes, hence the 2: a length of
        // 16 leads from 2 to 20. Even a length of 0 moves on, so the loop ends.
        for (int at = 2; at + 9 <= file.Length && file[at] == 0xFF; at += 2 + ReadUInt16BigEndian(file[(at + 2)..]))
            if (file[at + 1] is >= 0xC0 and <= 0xC2)
                return Math.Max(ReadUInt16BigEndian(file[(at + 5)..]), ReadUInt16BigEndian(file[(at + 7)..]));
        return null;
    }
}
