using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>The attacks that wait for this player, in their list; behind it the emojis.</summary>
[PlayerShowcase("attacks", "day-60")]
public sealed class PvpShowcase : Component
{
    [Inject]
    private TruePvpManager m_Pvp = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    [Inject]
    private IEmojiMenu m_Emojis = null!;

    protected override void OnStart() => Run(Show());

    private IEnumerator<Wait> Show()
    {
        m_Pvp.Sync();
        yield return Wait.Until(() => m_Pvp.NonProcessedAttacksCount > 0);
        foreach (var attack in m_Pvp.GetNonProcessedAttacksToPresent())
            m_Pvp.ProcessAttack(attack, null, out _);
        m_Frame.Open<TruePvpReceivedAttacksPopup>(new TruePvpReceivedAttacksPopupProperties(m_Pvp.GetProcessedAttacks(), m_Pvp.NotNotifiedAttacks));
        yield return m_Frame.UntilClosed<TruePvpReceivedAttacksPopup>();
        m_Emojis.Open("Anna", null);
    }
}
