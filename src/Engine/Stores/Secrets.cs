/*
 * Keeps a dictionary of texts in one file encrypted with AES-GCM, its key in a second file. The
 * first access loads and decrypts it; each real change encrypts the whole dictionary again and
 * writes it at once, not through the journal of Saves. A refused write is remembered, and
 * Saves.Commit has it tried again by way of SaveIfRefused.
 */
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;

namespace Tumbrix.Engine;

/// <summary>Tokens and the like by key: encrypted, in files that only the player's own account can read, and never logged.</summary>
public static class Secrets
{
    private const string FileName = "secrets",
        KeyName = "secrets.key";
    /// <summary>
    /// The file is nonce (bytes 0 to 11), tag (12 to 27), then ciphertext as long as the plain
    /// text. Save and Load must agree on this.
    /// </summary>
    private const int NonceSize = 12,
        TagSize = 16,
        Head = NonceSize + TagSize;

    private static Dictionary<string, string>? s_Values;
    private static bool s_WasRefused;

    private static Dictionary<string, string> Values => s_Values ??= Load();

    public static string Text(string key, string otherwise = "") => Values.GetValueOrDefault(key, otherwise);

    public static void Set(string key, string value)
    {
        if (Values.TryGetValue(key, out string? old) && old == value)
            return;
        Values[key] = value;
        Save();
    }

    public static void Delete(string key)
    {
        if (Values.Remove(key))
            Save();
    }

    /// <summary>Progress that reaches the disk without the device's sign-in would belong to nobody at the next start.</summary>
    internal static void SaveIfRefused()
    {
        if (s_WasRefused)
            Save();
    }

    internal static void Reset()
    {
        s_Values = null;
        s_WasRefused = false;
    }

    private static void Save()
    {
        byte[] plain = Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(Values));
        byte[] whole = new byte[Head + plain.Length];
        // GCM breaks down when a nonce repeats under one key, so each save draws a new one.
        RandomNumberGenerator.Fill(whole.AsSpan(0, NonceSize));
        using var cipher = new AesGcm(Key(), TagSize);
        cipher.Encrypt(whole.AsSpan(0, NonceSize), plain, whole.AsSpan(Head), whole.AsSpan(NonceSize, TagSize));
        // Without its key on the disk the file could not be read after a restart, so a missing key
        // counts as refused too.
        s_WasRefused = !Files.Exists(KeyName) || !Files.Replace(FileName, whole, ownerOnly: true);
    }

    private static Dictionary<string, string> Load()
    {
        try
        {
            if (Files.ReadBytes(FileName) is not { } whole)
                return [];
            // A file of 10 bytes would give -18, whose OverflowException isn't caught below. With
            // 0, slicing the nonce throws an ArgumentException instead, and the file is put aside.
            byte[] plain = new byte[Math.Max(0, whole.Length - Head)];
            using var cipher = new AesGcm(Key(), TagSize);
            cipher.Decrypt(whole.AsSpan(0, NonceSize), whole.AsSpan(Head), whole.AsSpan(NonceSize, TagSize), plain);
            return JsonConvert.DeserializeObject<Dictionary<string, string>>(Encoding.UTF8.GetString(plain)) ?? [];
        }
        catch (Exception e) when (e is CryptographicException or ArgumentException or JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warn("The stored sign-ins can't be read, so they are needed again.");
            Files.PutAside(FileName);
            return [];
        }
    }

    private static byte[] Key()
    {
        try
        {
            if (Files.ReadBytes(KeyName) is { Length: 32 } known)
                return known;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Files.PutAside(KeyName);
        }
        // Reached when the key is missing, unreadable or not 32 bytes long. What an earlier key
        // encrypted then fails its tag check, and Load starts empty.
        byte[] key = RandomNumberGenerator.GetBytes(32);
        Files.Replace(KeyName, key, ownerOnly: true);
        return key;
    }
}
