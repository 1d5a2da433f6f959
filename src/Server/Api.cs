/*
 * Builds the server's table of routes once, in the constructor, and finds the endpoint for a
 * method and path. A route's function comes in two parts: the first gets the request, and the
 * function it returns gets the account and the time and makes the answer. Most routes use the
 * shorter Add, which wraps both parts, hands the function a Call and saves the account if it
 * changed. What a feature stores for a caller goes through call.With, which reads the state, runs
 * the function and writes the state back. The settings decide whether the provider and debug
 * routes exist.
 */
using System.Security.Cryptography;
using BackendHttp;

namespace Tumbrix.Server;

/// <summary>Every route that the server serves, with the function behind it.</summary>
internal sealed class Api
{
    /// <summary>The game asks for one. Each takes a league of its own, and all other requests wait meanwhile.</summary>
    private const int MostPlayersAtOnce = 20;

    private readonly Dictionary<(string Method, string Path), Endpoint> m_Endpoints = [];
    /// <summary>
    /// Paths without their methods, so that Find can tell a wrong method (405) from an unknown path
    /// (404).
    /// </summary>
    private readonly HashSet<string> m_Paths = [];
    private readonly Database m_Database;
    private readonly Accounts m_Accounts;
    private readonly ServerSettings m_Settings;
    private readonly SimulatedPlayers m_Players;

    /// <summary>
    /// The fields must be set before the routes are added, since AddRecordRoutes hands the database
    /// on at once. IsOpen and DebugRoutes are read here to choose the routes, so a later change to
    /// them adds or removes none.
    /// </summary>
    public Api(Database database, Accounts accounts, ServerSettings settings)
    {
        m_Database = database;
        m_Accounts = accounts;
        m_Settings = settings;
        m_Players = new(settings.Avatars);

        Add(Routes.ServerTime, Caller.Anybody, _ => (_, now) => new() { EpochSeconds = now });

        AddAccountRoutes();
        if (!settings.IsOpen)
            AddProviderRoutes();
        AddRecordRoutes();
        AddPlayerRoutes();
        AddRivalRoutes();
        AddEventRoutes();
        if (settings.DebugRoutes)
            AddDebugRoutes();
    }

    /// <summary>
    /// Method and path must match exactly, upper and lower case included. A miss throws a Refusal,
    /// so callers never get null.
    /// </summary>
    public Endpoint Find(string method, string path) =>
        m_Endpoints.GetValueOrDefault((method, path))
        ?? throw (m_Paths.Contains(path) ? new Refusal(405, 12, "The route has no such method.") : new Refusal(404, 12, "There is no such route."));

    private void AddAccountRoutes()
    {
        // Tries the account linked to the device, then the one named by Owner, then makes a new
        // one. The last two link the device, so its next sign-in takes the first way. Needed has
        // already refused a request without Account when Owner is read, hence the bare "!". Only a
        // new account is reported as created.
        Add(Routes.AuthenticateDevice, Caller.Game, request => (_, now) =>
            {
                string device = Needed(request.Account?.Id);
                if (m_Accounts.OfCredential("device", device) is { } known)
                    return m_Accounts.SignIn(known, created: false, now);
                // A game that has lost its sign-in still knows whose records it has. Where nobody else comes, that is enough.
                var lost = m_Settings.IsOpen ? null : m_Accounts.Find(request.Account!.Owner ?? "");
                var account = lost ?? m_Accounts.Create(now);
                m_Accounts.Link(account, "device", device);
                return m_Accounts.SignIn(account, created: lost is null, now);
            });
        // The hash is worked out in the first part, with the stored one read in a transaction of
        // its own. The returned function reads the password again and compares with that, so a
        // change made in between counts. An unknown email and a wrong password end in the same
        // refusal.
        Add(Routes.AuthenticateEmail, Caller.Game, request =>
        {
            string email = Email(request.Account?.Email);
            byte[]? stored = m_Database.InTransaction(() => m_Accounts.PasswordOf(email));
            byte[] given = Accounts.HashPassword(request.Account?.Password ?? "", stored);
            return (_, now) =>
                m_Accounts.PasswordOf(email) is { } password && CryptographicOperations.FixedTimeEquals(password, given)
                    ? m_Accounts.SignIn(m_Accounts.OfCredential("email", email)!, created: false, now)
                    : throw Refusal.NoSuchCredential();
        });
        // Email and password are checked and the password hashed before the returned function
        // runs, so that function only has to link. The "!" relies on Caller.Account letting nobody
        // through without an account.
        Add(Routes.LinkEmail, Caller.Account, request =>
        {
            string email = Email(request.Email);
            byte[] password = Accounts.HashPassword(Needed(request.Password));
            return (account, _) => Link(account!, "email", email, password);
        });
        // Uses Tidy and not Email, so a missing address isn't refused here as it is when linking.
        Add(Routes.UnlinkEmail, (call, request) => Unlink(call.Account, "email", Tidy(request.Email)));
        // The caller's account is the one that stays in use: its id is the answer, also when both
        // sessions belong to the same account and there is nothing to merge.
        Add(Routes.MergeAccount, (call, request) =>
        {
            var other = m_Accounts.OfSession(request.FromAccountSessionToken ?? "", call.At.Now)
                ?? throw Refusal.Unreadable("The other session is unknown or over.");
            if (other.Id != call.Account.Id)
                m_Accounts.Merge(call.Account, other);
            return new() { Account = new() { User = new() { Id = call.Account.Id } } };
        });
        // The Add for signed-in callers still compares the account after this function. If Delete
        // changed a property of the account object, Save would be called for the deleted account.
        Add(Routes.DeleteAccount, (call, _) =>
        {
            m_Accounts.Delete(call.Account);
            return new();
        });
    }

    /// <summary>A token is the name of an account at an outside service, which nobody asks. So it proves nothing where others come too.</summary>
    private void AddProviderRoutes()
    {
        // The small functions say where each request type keeps its token. They differ: Facebook's
        // link request has it inside Account, the other two have it at the top.
        AddProvider("google", Routes.AuthenticateGoogle, x => x.Account?.Token, Routes.LinkGoogle, x => x.Token, Routes.UnlinkGoogle, x => x.Token);
        AddProvider("apple", Routes.AuthenticateApple, x => x.Account?.Token, Routes.LinkApple, x => x.Token, Routes.UnlinkApple, x => x.Token);
        AddProvider(
            "facebook",
            Routes.AuthenticateFacebook,
            x => x.Account?.Token,
            Routes.LinkFacebook,
            x => x.Account?.Token,
            Routes.UnlinkFacebook,
            x => x.Token
        );
    }

    private void AddRecordRoutes()
    {
        var records = new Records(m_Database);
        Add(Routes.ReadStorageObjects, (call, request) => records.Read(call.Account, request));
        Add(Routes.WriteStorageObjects, (call, request) => records.Write(call.Account, request, call.At.Now));
    }

    private void AddPlayerRoutes()
    {
        Add(Routes.UpdateCheck, (_, _) => new() { Action = m_Settings.UpdateAction, UpdateUrl = m_Settings.UpdateUrl });
        Add(Routes.GetPlayerProfile, (call, _) => new() { PlayerProfile = call.Account.Entry() });
        Add(Routes.UpdatePlayerProfile, (call, request) => Profiles.Update(call.Account, request));
        // Distinct is needed because ToDictionary throws on a repeated key. Each id asked for gets
        // an entry, since Entry falls back on a simulated player.
        Add(Routes.GetPlayerProfilesWithFallback, (_, request) => new() { PlayerProfiles = request.UserIds.Distinct().ToDictionary(x => x, Entry) });
        Add(Routes.GetPendingGifts, (call, _) => call.With((Gifts.State state) => Gifts.Pending(state, call.Account, call.At)));
        Add(Routes.ClaimGifts, (call, request) => call.With((Gifts.State state) => Gifts.Claim(state, request, call.At.Now)));
        Add(Routes.InvitationsSync, (call, request) =>
            call.With((Invitations.State state) => Invitations.Sync(state, request, call.Account, Invited(call, state)))
        );
        // Inviter and Invited are worked out before Accept runs, so the count is the one from
        // before this invitation is accepted.
        Add(Routes.InvitationsAccept, (call, request) =>
            call.With((Invitations.State state) => Invitations.Accept(state, call.Account, Inviter(request.InviteCode), Invited(call, state)))
        );
        Add(Routes.SubscriptionsSync, (call, request) =>
            call.With((Club.State state) => Club.Sync(state, call.Account, request, m_Accounts.NextClubNumber, call.At))
        );
    }

    private void AddRivalRoutes()
    {
        Add(Routes.ChampionsLeagueSync, (call, request) =>
            call.With((Leagues.State state) => Leagues.Sync(state, request.Data, call.Account, call.At))
        );
        Add(Routes.ChampionsLeagueAck, (call, request) =>
            call.With((Leagues.State state) => Leagues.Ack(state, request.Data, call.Account, call.At))
        );
        // Look gets the state that With will write back, not a second copy, so whatever Sync has
        // changed so far is visible to it.
        Add(Routes.TbxPvpSync, (call, request) =>
        {
            var others = new Neighbours(call, m_Accounts, request.ChampionsLeagueMaxAheadScores, request.ChampionsLeagueMaxBehindScores);
            return call.With((Attacks.State state) => Attacks.Sync(state, request, call.Account, id => others.Look(state, id), call.At));
        });
        // The limit counts the ids as sent, before repeats are dropped: 21 ids are refused even if
        // they are all the same. The state comes from Of, so nothing that Look might change in it
        // is stored.
        Add(Routes.TbxGetPlayersData, (call, request) =>
        {
            if (request.UserIds.Count > MostPlayersAtOnce)
                throw Refusal.Unreadable("A list is too long.");
            var others = new Neighbours(call, m_Accounts, request.ChampionsLeagueMaxAheadScores, request.ChampionsLeagueMaxBehindScores);
            var own = call.Of<Attacks.State>(call.Account.Id);
            return new() { PlayersData = request.UserIds.Distinct().ToDictionary(id => id, id => others.Look(own, id)) };
        });
    }

    private void AddEventRoutes()
    {
        Add(Routes.PiggyRaceSync, (call, request) =>
            new() { Data = call.With((Races.State state) => Races.Sync(state, request, call.Account, call.At)) }
        );
        Add(Routes.PiggyRaceJoin, (call, request) =>
            new() { Data = call.With((Races.State state) => Races.Join(state, request, call.Account, call.At)) }
        );
        Add(Routes.PiggyRaceEnd, (call, request) =>
            new() { Data = call.With((Races.State state) => Races.End(state, request, call.Account, call.At)) }
        );
        Add(Routes.MobWarsSync, (call, request) => call.With((Wars.State state) => Wars.Sync(state, request, call.Account, call.At)));
        Add(Routes.MobWarsJoinEvent, (call, request) =>
            new() { Data = call.With((Wars.State state) => Wars.Join(state, request, call.Account, call.At)) }
        );
        Add(Routes.MobWarsEndEvent, (call, request) =>
            new() { Data = call.With((Wars.State state) => Wars.End(state, request.EventId, call.Account, call.At)) }
        );
        // Two features meet here: With holds the GodTier state, while League reads the caller's
        // league as last stored, without syncing it first. The other GodTier routes do the same.
        Add(Routes.GodTierSync, (call, request) =>
            new() { Data = call.With((GodTier.State state) => GodTier.Sync(state, request.Data, call.Account, League(call), call.At)) }
        );
        Add(Routes.GodTierJoin, (call, request) =>
            new() { Data = call.With((GodTier.State state) => GodTier.Join(state, request, call.Account, League(call), call.At)) }
        );
        Add(Routes.GodTierAck, (call, request) =>
            new() { Data = call.With((GodTier.State state) => GodTier.Ack(state, request, call.Account, League(call), call.At)) }
        );
        Add(Routes.StoryEventList, (_, _) => new());
        Add(Routes.StoryEventSync, (call, request) => call.With((Stories.State state) => Stories.Sync(state, request, call.At)));
        Add(Routes.StoryEventVote, (call, request) => call.With((Stories.State state) => Stories.Cast(state, request, call.At)));
    }

    /// <summary>They change what is stored for the caller, and for nobody else.</summary>
    private void AddDebugRoutes()
    {
        Add(Routes.SendGiftsDebug, (call, request) =>
            call.With((Gifts.State state) => Gifts.Send(state, request, Own(call, request.UserId), call.At.Now))
        );
        Add(Routes.InvitationsAcceptDebug, (call, request) => call.With(
                (Invitations.State state) =>
                {
                    // Adds to what is there, so calls with 3 and then 2 make 5 more friends; a
                    // negative number counts as 0 and can't take any away.
                    state.MadeUpFriends += Math.Max(0, request.NumAccepts);
                    return new InvitationsAcceptDebugResp();
                }
            ));
        Add(Routes.TbxPvpAddReceivedAttackDebug, (call, request) =>
        {
            // Called only for its refusal: the id it returns isn't needed, as With works on the
            // caller's state anyway. It comes first so that a foreign id changes nothing.
            Own(call, request.UserId);
            return call.With((Attacks.State state) => Attacks.Add(state, request, call.At));
        });
        Add(Routes.TbxPvpResetDebug, (call, _) => call.With(
                (Attacks.State state) =>
                {
                    state.Received = [];
                    state.Fought = [];
                    state.NextFoe = 0;
                    return new TbxPvpResetDebugResp();
                }
            ));
        Add(Routes.PiggyRaceTeamCreateDebug, (call, request) => call.With((Races.State state) => Races.Create(state, request, call.At)));
        Add(Routes.PiggyRaceTeamDeleteDebug, (call, request) => call.With((Races.State state) => Races.Delete(state, request)));
        Add(Routes.MobWarsEndEventDebug, (call, request) =>
            new() { Data = call.With((Wars.State state) => Wars.Stop(state, request.EventId, call.Account, call.At)) }
        );
        Add(Routes.GodTierCreateSeasonDebug, (call, request) =>
            new() { Data = call.With((GodTier.State state) => GodTier.Create(state, request, call.Account, League(call), call.At)) }
        );
        Add(Routes.GodTierSeasonAddPlayersDebug, (call, request) =>
            new() { Data = call.With((GodTier.State state) => GodTier.AddPlayers(state, request, call.Account, League(call), call.At)) }
        );
        Add(Routes.GodTierAdvanceBotsDebug, (call, request) =>
            new() { Data = call.With((GodTier.State state) => GodTier.AdvanceBots(state, request, call.Account, League(call), call.At)) }
        );
        // Resets two stores. The badge numbers belong to the account and are saved by Add once the
        // function returns; the season belongs to the GodTier state and is written by With.
        // Without a NewBadge both numbers become 0.
        Add(Routes.GodTierResetPlayerDataDebug, (call, request) =>
        {
            Own(call, request.UserId);
            call.Account.BadgeBest = request.NewBadge?.BestPosition ?? 0;
            call.Account.BadgeCount = request.NewBadge?.Counter ?? 0;
            return call.With(
                (GodTier.State state) =>
                {
                    state.Season = null;
                    state.LastClosed = "";
                    return new GodTierResetPlayerDataDebugResp();
                }
            );
        });
    }

    /// <summary>For signed-in accounts: the function gets the caller and may change his account.</summary>
    private void Add<TRequest, TResponse>(Route<TRequest, TResponse> route, Func<Call, TRequest, TResponse> function)
        where TRequest : class, new()
        where TResponse : class, new() => Add(route, Caller.Account, request => (account, now) =>
            {
                // The copy is compared by value with the account afterwards, so an unchanged
                // account costs no write. It is a shallow copy: a change inside an object that
                // both share, such as a list, would go unnoticed. If the function throws, Save
                // isn't reached.
                var before = account! with { };
                var answer = function(new Call(m_Database, account, new(m_Settings, m_Players, now)), request);
                if (account != before)
                    m_Accounts.Save(account);
                return answer;
            });

    private void Add<TRequest, TResponse>(Route<TRequest, TResponse> route, Caller caller, Func<TRequest, Func<Account?, long, TResponse>> prepare)
        where TRequest : class, new()
        where TResponse : class, new()
    {
        // The set takes a path again for a second method, but the dictionary throws if the same
        // method and path are added twice, so a doubled route shows at start-up. The body is read
        // anew for each request; a route without one gets a request with its default values.
        m_Paths.Add(route.Path);
        m_Endpoints.Add((route.Method.Method, route.Path), new(caller, body => prepare(route.HasBody ? route.ReadBody(body.Span) : new())));
    }

    /// <summary>
    /// Adds sign-in, link and unlink for one outside service. Unlike a device, an unknown token
    /// makes no account and is refused. Name looks for the token as typed and lowers it only if
    /// that isn't linked: "Anna" stays "Anna" where such a link exists and otherwise becomes
    /// "anna".
    /// </summary>
    private void AddProvider<TSignIn, TLink, TUnlink>(
        string kind,
        Route<TSignIn, Session> signIn,
        Func<TSignIn, string?> signInToken,
        Route<TLink, Empty> link,
        Func<TLink, string?> linkToken,
        Route<TUnlink, Empty> unlink,
        Func<TUnlink, string?> unlinkToken
    )
        where TSignIn : class, new()
        where TLink : class, new()
        where TUnlink : class, new()
    {
        Add(signIn, Caller.Game, request =>
            (_, now) =>
                m_Accounts.SignIn(m_Accounts.OfCredential(kind, Name(signInToken(request))) ?? throw Refusal.NoSuchCredential(), created: false, now)
        );
        Add(link, (call, request) => Link(call.Account, kind, Name(linkToken(request))));
        // A missing token is passed on without Name, because Needed would refuse it there.
        Add(unlink, (call, request) => Unlink(call.Account, kind, unlinkToken(request) is { Length: > 0 } token ? Name(token) : ""));

        // Who linked "Anna" and types "anna" means the same account. Older links stand as they were typed.
        string Name(string? token) => m_Accounts.OfCredential(kind, Needed(token)) is null ? token!.ToLowerInvariant() : token!;
    }

    /// <summary>
    /// Refuses a credential that another account holds. One that is free, or already the caller's
    /// own, goes on to Accounts together with the password, if any.
    /// </summary>
    private Empty Link(Account account, string kind, string identity, byte[]? password = null)
    {
        if (m_Accounts.OfCredential(kind, identity) is { } owner && owner.Id != account.Id)
            throw Refusal.ForeignCredential();
        m_Accounts.Link(account, kind, identity, password);
        return new();
    }

    private Empty Unlink(Account account, string kind, string identity)
    {
        m_Accounts.Unlink(account, kind, identity);
        return new();
    }

    /// <summary>
    /// A real account comes first; an id that belongs to none is answered by the simulated players.
    /// </summary>
    private PlayerData Entry(string id) => m_Accounts.Find(id)?.Entry() ?? m_Players.Entry(id);

    private string? Inviter(string? code)
    {
        // Blanks inside the code go too, so "ab 12" is looked up as "AB12". A known code gives the
        // account's id, the open code or a well-formed unknown one stands for itself, and anything
        // else gives null.
        string tidy = string.Concat((code ?? "").Where(x => !char.IsWhiteSpace(x))).ToUpperInvariant();
        // A friend's game runs on another computer, which can't be asked: his code is taken as it is.
        return m_Accounts.OfInviteCode(tidy)?.Id ?? (tidy == Invitations.OpenCode || Accounts.IsInviteCode(tidy) ? tidy : null);
    }

    /// <summary>
    /// Real and simulated invitations added together. It needs the state that With has at hand, so
    /// it is called inside With's function.
    /// </summary>
    private int Invited(Call call, Invitations.State state) =>
        m_Accounts.CountInvited(call.Account) + Invitations.Simulated(state, call.Account, call.At);

    /// <summary>
    /// Where nothing is stored yet, Of gives a new state, and the league is that state's starting
    /// value.
    /// </summary>
    private static int League(Call call) => call.Of<Leagues.State>(call.Account.Id).League;

    /// <summary>
    /// Lets a debug request leave the user out or name the caller; both give the caller's id.
    /// </summary>
    private static string Own(Call call, string? user) =>
        string.IsNullOrEmpty(user) || user == call.Account.Id ? call.Account.Id : throw Refusal.Forbidden("This is another account.");

    /// <summary>
    /// Tidies before checking, so an address of nothing but blanks is refused as missing.
    /// </summary>
    private static string Email(string? text) => Needed(Tidy(text));

    private static string Tidy(string? email) => (email ?? "").Trim().ToLowerInvariant();

    /// <summary>
    /// Doesn't trim: a text of one blank passes, unless the caller has tidied it first.
    /// </summary>
    private static string Needed(string? text) => text is { Length: > 0 } ? text : throw Refusal.Unreadable("The credential is missing.");
}
