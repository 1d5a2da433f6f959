using Tumbrix.Data;

namespace Tumbrix.Events;

/// <summary>Letters that invite into the god tier.</summary>
public sealed class GodTierInviteData : BaseData
{
    /// <summary>The latest that is due, from 1; 0 for none.</summary>
    public int MessageIndexThatShouldBeShown;

    /// <summary>How many were opened.</summary>
    public int MessageIndexWasShown;

    public override void InitFromDefaults() => MessageIndexThatShouldBeShown = MessageIndexWasShown = 0;

    public override void MergeWith(BaseData other)
    {
        var o = (GodTierInviteData)other;
        MessageIndexThatShouldBeShown = Math.Max(MessageIndexThatShouldBeShown, o.MessageIndexThatShouldBeShown);
        MessageIndexWasShown = Math.Max(MessageIndexWasShown, o.MessageIndexWasShown);
    }
}
