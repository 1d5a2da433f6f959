/*
 * Holds the saved flags of avatars by Id, and merges two such records so that neither loses a
 * flag.
 */
using Newtonsoft.Json;
using Tumbrix.Data;

namespace Tumbrix.Social;

/// <summary>The avatars that the player may choose from.</summary>
public sealed class CustomizationData : BaseData
{
    [JsonProperty("m_Avatars")]
    public List<SerializedProfileAvatar> Avatars { get; set; } = [];

    public override void InitFromDefaults() { }

    /// <summary>What was unlocked on one device is unlocked on all.</summary>
    public override void MergeWith(BaseData other)
    {
        if (other is not CustomizationData o)
            return;
        foreach (var avatar in o.Avatars)
        {
            // An unknown Id is taken over whole. For a known one each flag is joined by itself:
            // unlocked here and notified there gives both.
            int own = Avatars.FindIndex(known => known.Id == avatar.Id);
            if (own < 0)
                Avatars.Add(avatar);
            else
                Avatars[own] = new(avatar.Id, Avatars[own].IsUnlocked || avatar.IsUnlocked, Avatars[own].IsNotified || avatar.IsNotified);
        }
    }
}

public readonly record struct SerializedProfileAvatar(int Id, bool IsUnlocked, bool IsNotified);
