using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>The letters that a prepared player has got, and how many of them he has read.</summary>
public sealed class GodTierLettersShare : PlayerShare
{
    public int Received,
        Read;

    [Inject]
    private GodTierInviteData m_Data = null!;

    public override Task Give()
    {
        m_Data.MessageIndexThatShouldBeShown = Received;
        m_Data.MessageIndexWasShown = Read;
        m_Data.Save();
        return Task.CompletedTask;
    }
}
