/*
 * Reads and sets the two letter counters directly in GodTierInviteData; unlike the controller, it
 * calls no Save.
 */
namespace Tumbrix.Events;

public sealed class GodTierInviteCheats(GodTierInviteData data)
{
    public int MessageIndexThatShouldBeShown
    {
        get => data.MessageIndexThatShouldBeShown;
        set => data.MessageIndexThatShouldBeShown = value;
    }
    public int MessageIndexWasShown
    {
        get => data.MessageIndexWasShown;
        set => data.MessageIndexWasShown = value;
    }
}
