using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed record GodTierInviteMessage(UserProfile TopPlayerProfile, string Description, string ButtonText) : IScreenProperties
{
    public bool HideBackgroundUI => false;
}

/// <summary>Long before he can be invited, one of the god tier's best writes to the player.</summary>
public interface IGodTierInviteController
{
    /// <summary>A letter waits.</summary>
    bool ShouldShowWidget { get; }

    GodTierInviteMessage? GetGodTierInviteMessage();
    void MarkMessageAsShown();
}

public sealed class NullGodTierInviteController : IGodTierInviteController
{
    public bool ShouldShowWidget => false;

    public GodTierInviteMessage? GetGodTierInviteMessage() => null;

    public void MarkMessageAsShown() { }
}
