/*
 * Decides when the player gets each of two letters and who signs them. Two saved counters carry
 * the progress: the letter that is due and the number already shown, and the widget appears while
 * the second is smaller. They run from 0/0 through 1/0, 1/1 and 2/1 to 2/2: Send raises the first,
 * MarkMessageAsShown the second. Initialize also fetches the top players' profiles, one of which
 * becomes the sender.
 */
using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>The first letter comes after the prelude's second chapter; the second with the next promotion after the first was read.</summary>
public sealed class GodTierInviteController(
    GodTierInviteData data,
    GodTierSettings settings,
    IGodTierManager godTier,
    IPreludeSeasonManager prelude,
    ChampionsLeagueManager league,
    TimedElementsManager timers,
    BackendServer server,
    Lifetime lifetime
) : IGodTierInviteController, IInitialize
{
    /// <summary>
    /// Chapter indexes count from 0, so 1 is the second.
    /// </summary>
    private const int SecondChapter = 1,
        OperationCoolDown = 5;

    private List<BackendHttp.PlayerData> m_TopPlayers = [];

    public bool ShouldShowWidget => godTier.IsFeatureEnabled && data.MessageIndexWasShown < data.MessageIndexThatShouldBeShown;

    /// <summary>
    /// Until profiles have come, the default player signs, with a badge added. Otherwise the user
    /// id's hash picks one; the cast to uint keeps the index from being negative: -7 becomes
    /// 4294967289, which modulo 4 gives 1, where -7 itself would give -3.
    /// </summary>
    private UserProfile TopPlayer =>
        m_TopPlayers.Count == 0
            ? UserProfile.CreateFromPlayerData(settings.DefaultTopPlayer, false).CloneWithBadge(new(1, 1))
            : UserProfile.CreateFromPlayerData(m_TopPlayers[(int)((uint)Num.StableHash(server.UserId) % m_TopPlayers.Count)], false);

    public void Initialize()
    {
        prelude.OnChapterFinished.Listen(lifetime, OnChapterFinished);
        league.OnPromoted.Listen(lifetime, OnPromoted);
        new Operation<GetPlayerProfilesReq, GetPlayerProfilesResp>(
            Routes.GetPlayerProfilesWithFallback,
            OperationCoolDown,
            timers,
            server,
            UpdateTopPlayers
        ).Execute(new() { UserIds = settings.TopPlayerUserIds });
    }

    /// <summary>
    /// Null when no letter is due, as with index 0, and an error is logged; ask ShouldShowWidget
    /// first.
    /// </summary>
    public GodTierInviteMessage? GetGodTierInviteMessage()
    {
        var sender = TopPlayer;
        switch (data.MessageIndexThatShouldBeShown)
        {
            case 1:
                return new(
                    sender,
                    Localization.GetFormattedTranslation("GodTier_IntroLetter_Description1", sender.Name),
                    Localization.GetTranslation("GodTier_IntroLetter_Button1")
                );
            case 2:
                // The rank is that of the moment of reading, which may be higher or lower than at
                // the promotion that sent the letter.
                string rank = Localization.GetTranslation(league.GetLeagueRankConfig(league.PlayerLeagueTier).RankTranslationKey);
                return new(
                    sender,
                    Localization.GetFormattedTranslation("GodTier_IntroLetter_Description2", rank),
                    Localization.GetTranslation("GodTier_IntroLetter_Button2")
                );
            default:
                GameLog.LogError(
                    $"GodTierInviteController::GetGodTierInviteMessage - There is no message for index {data.MessageIndexThatShouldBeShown}"
                );
                return null;
        }
    }

    public void MarkMessageAsShown()
    {
        // Call it once per letter: OnPromoted needs the count to be exactly 1 before it sends the
        // second.
        data.MessageIndexWasShown++;
        data.Save();
    }

    /// <summary>In the settings' order: that of the reply may differ from start to start.</summary>
    private void UpdateTopPlayers(GetPlayerProfilesResp reply) =>
        m_TopPlayers = [.. settings.TopPlayerUserIds.Where(reply.PlayerProfiles.ContainsKey).Select(id => reply.PlayerProfiles[id])];

    private void OnChapterFinished(int chapterIndex)
    {
        // The check for 0 keeps a chapter reported again from setting the counter back to 1 after
        // the second letter.
        if (chapterIndex == SecondChapter && data.MessageIndexThatShouldBeShown == 0)
            Send(1);
    }

    private void OnPromoted()
    {
        // A promotion while the first letter is unread sends nothing; the next one after reading
        // does.
        if (data is { MessageIndexThatShouldBeShown: 1, MessageIndexWasShown: 1 })
            Send(2);
    }

    private void Send(int letter)
    {
        data.MessageIndexThatShouldBeShown = letter;
        data.Save();
    }
}
