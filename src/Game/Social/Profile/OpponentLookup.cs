/*
 * Fetches another player's data by user id while the frame is kept busy, then opens the tooltip at
 * the anchor, or the popup about the internet when no data comes back.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>Asks the server about another player, and shows the answer beside his picture.</summary>
public sealed class OpponentLookup(ITruePvp pvp, IOpponentTooltip tooltip, UIFrame frame)
{
    /// <summary>
    /// A null profile fails the pattern too. Show repeats this check, which is what allows it to
    /// use the profile and its id without further tests.
    /// </summary>
    public bool CanShow(UserProfile? profile) => pvp.IsFeatureEnabled && profile is { IsPlayer: false, UserId: not null };

    public void Show(UserProfile? profile, Thing anchor, bool showAttackButton)
    {
        if (!CanShow(profile))
            return;
        Busy.While(frame, Localization.GetTranslation("Rival_Loading"), async () =>
        {
            if (await pvp.GetPlayerData(profile!.UserId!) is { } player)
                tooltip.Open(player, anchor, showAttackButton);
            else
                frame.Open<InternetRequiredPopup>();
        });
    }
}
