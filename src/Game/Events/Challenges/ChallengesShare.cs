using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>A prepared player has joined today's challenge before he had his league and his cards: he joins it anew.</summary>
public sealed class ChallengesShare : PlayerShare
{
    [Inject]
    private CollectChallengeData m_Collect = null!;

    [Inject]
    private LoadoutChallengeData m_Loadout = null!;

    public override Task Give()
    {
        m_Collect.InitFromDefaults();
        m_Loadout.InitFromDefaults();
        return Task.CompletedTask;
    }
}
