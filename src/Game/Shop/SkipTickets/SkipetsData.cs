/*
 * Stores the player's skip tickets, whether he ever had any, and whether he has paused them.
 */
using Newtonsoft.Json;
using Tumbrix.Data;

namespace Tumbrix.Shop;

/// <summary>Tickets that skip a video.</summary>
public sealed class SkipetsData : BaseData
{
    /// <summary>
    /// The saved name is fixed here, so renaming the property doesn't lose the stored amount.
    /// </summary>
    [JsonProperty("m_OwnedAmount")]
    public int OwnedAmount
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The player has had some, from wherever.</summary>
    [JsonProperty("m_WereSkipetsPurchased")]
    public bool WereSkipetsPurchased
    {
        get;
        set => Change(ref field, value);
    }

    [JsonProperty("m_AreSkipetsPaused")]
    public bool AreSkipetsPaused
    {
        get;
        set => Change(ref field, value);
    }

    public override void InitFromDefaults()
    {
        OwnedAmount = 0;
        WereSkipetsPurchased = false;
        AreSkipetsPaused = false;
    }

    public override void MergeWith(BaseData other)
    {
        if (other is not SkipetsData o)
            return;
        // The larger amount counts, not the sum: 3 and 5 make 5.
        OwnedAmount = Math.Max(OwnedAmount, o.OwnedAmount);
        WereSkipetsPurchased |= o.WereSkipetsPurchased;
        // Stays paused only when both sides are paused.
        AreSkipetsPaused &= o.AreSkipetsPaused;
    }
}
