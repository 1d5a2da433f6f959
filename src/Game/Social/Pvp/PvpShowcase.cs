/*
 * Asks the server for the attacks, processes them without the animation on the base, and shows
 * them in the popup; once that is closed, the emoji menu opens.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>The attacks that wait for this player, in their list; behind it the emojis.</summary>
[PlayerShowcase("attacks", "day-60")]
public sealed class PvpShowcase : Component
{
    [Inject]
    private PvpSync m_Sync = null!;

    [Inject]
    private ReceivedAttacks m_Attacks = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    [Inject]
    private IEmojiMenu m_Emojis = null!;

    protected override void OnStart() => Run(Show());

    private IEnumerator<Wait> Show()
    {
        m_Sync.Sync();
        // There is no time limit: without any attack the showcase stays here.
        yield return Wait.Until(() => m_Attacks.NonProcessedAttacksCount > 0);
        // The popup lists processed attacks, so the waiting ones are processed first, with no flag
        // slot.
        foreach (var attack in m_Attacks.GetNonProcessedAttacksToPresent())
            m_Attacks.ProcessAttack(attack, null, out _);
        m_Frame.Open<TruePvpReceivedAttacksPopup>(
            new TruePvpReceivedAttacksPopupProperties(m_Attacks.GetProcessedAttacks(), m_Attacks.NotNotifiedAttacks)
        );
        yield return m_Frame.UntilClosed<TruePvpReceivedAttacksPopup>();
        m_Emojis.Open("Anna", null);
    }
}
