using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Tumbrix.Server;

/// <summary>Chance that always falls the same way for the same text, so that nothing about simulated players has to be stored.</summary>
internal static class Dice
{
    /// <summary>From 0 to below 1.</summary>
    public static double Roll(string text) =>
        (BinaryPrimitives.ReadUInt64BigEndian(SHA256.HashData(Encoding.UTF8.GetBytes(text))) >> 11) / (double)(1L << 53);

    public static double Roll(string eventId, int place, string word) => Roll($"{eventId}:{place}:{word}");
}
