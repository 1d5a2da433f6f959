/*
 * Builds the view that one player gets of another. Look tries the stored accounts first; an id
 * without one is treated as a simulated player, whose league and ranking are worked out from the
 * caller's own league state. The caller's group is built on first need and kept for later lookups
 * by the same instance.
 */
using BackendHttp;

namespace Tumbrix.Server;

/// <summary>How one player sees another: accounts as they are stored, simulated players like the caller himself.</summary>
internal sealed class Neighbours(Call call, Accounts accounts, int ahead, int behind)
{
    private readonly Leagues.State m_League = call.Of<Leagues.State>(call.Account.Id);
    private Ranking? m_Group;

    public TbxPlayerData Look(Attacks.State own, string id)
    {
        var account = accounts.Find(id);
        var (league, group) = account != null ? GroupOf(account) : GroupOf(id);
        return new()
        {
            PlayerData = account?.Entry() ?? call.At.Players.Entry(id),
            PvpPlayerData = (account == null ? null : call.Of<Attacks.State>(id).Own) ?? Attacks.Base(own, id),
            ChampionsLeagueData = new()
            {
                PlayerData = group.All[group.Position - 1],
                AheadPlayers = group.Ahead(ahead),
                BehindPlayers = group.Behind(behind),
                LeagueId = league,
            },
            AchievementsData = new(),
            CooldownData = Attacks.Pause(own, id, call.At),
        };
    }

    private (int League, Ranking) GroupOf(Account account)
    {
        var state = call.Of<Leagues.State>(account.Id);
        return (state.League, Leagues.Group(state, account.Entry(state.Stars), call.At));
    }

    /// <summary>A rival of the caller stands in the same list; any other one has a group like it.</summary>
    private (int League, Ranking) GroupOf(string id)
    {
        m_Group ??= GroupOf(call.Account).Item2;
        if (m_Group.SeenBy(id) is { } same)
            return (m_League.League, same);
        // The roll shifts the caller's league by -1, 0 or +1, and the clamp keeps the result
        // between 0 and the highest league. A roll of 0.5 gives (int)1.5 = 1, which is the
        // caller's own league.
        int league = Math.Clamp(m_League.League - 1 + (int)(3 * Dice.Roll($"{id}:league")), 0, call.At.Settings.Leagues - 1);
        // This state is built for the one lookup and not stored. With the caller's entry values,
        // the group forms around similar stars.
        var state = new Leagues.State
        {
            League = league,
            EntryStars = m_League.EntryStars,
            EntryTime = m_League.EntryTime,
            InStepUntil = m_League.InStepUntil,
        };
        return (league, Leagues.Group(state, call.At.Players.Entry(id, m_League.Stars), call.At));
    }
}
