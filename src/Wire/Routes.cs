/*
 * Lists the backend's calls as static Route fields, built once in the order written. A row fixes
 * the request and response records, the HTTP method, the template and the credentials, which are
 * Session unless the row names ServerKey. The route's Name is the field's own name, supplied by
 * CallerMemberName, so renaming a field renames the route. Address and Body then work from the row
 * and a request record. Building a row does not compare its template with the record: a key
 * without a matching member throws InvalidOperationException when Address looks it up.
 */
using static System.Net.Http.HttpMethod;

namespace BackendHttp;

/// <summary>Every route of the backend, one row each. The game's client and the local server both work from this table.</summary>
public static class Routes
{
    // Accounts, sign-in and sessions
    public static readonly Route<Empty, Account> GetAccount = new(Get, "/v2/account");
    /// <summary>
    /// Shares its path with GetAccount, so the method has to be part of any lookup; the path alone
    /// does not name a route.
    /// </summary>
    public static readonly Route<UpdateAccountRequest, Empty> UpdateAccount = new(Put, "/v2/account");
    /// <summary>
    /// The placeholder makes HasBody false although this is a Put. The record's id member is
    /// escaped into the path, and anything else added to the record would not travel.
    /// </summary>
    public static readonly Route<BrokkaId, BrokkaAccount> AssociateBrokkaId = new(Put, "/v2/account/associate_brokka_id/{id}");
    /// <summary>
    /// Answers with a Session and therefore cannot ask for one, which is why the sign-in rows name
    /// ServerKey. The create key is read from the request's member of that wire name and goes into
    /// the query, next to the body.
    /// </summary>
    public static readonly Route<AuthenticateAppleRequest, Session> AuthenticateApple = new(
        Post,
        "/v2/account/authenticate/apple?create",
        Credentials.ServerKey
    );
    /// <summary>
    /// Query keys are written in template order and null ones drop out: without a brokka_id, the
    /// address holds create followed by utc_offset.
    /// </summary>
    public static readonly Route<AuthenticateDeviceRequest, Session> AuthenticateDevice = new(
        Post,
        "/v2/account/authenticate/device?create&brokka_id&utc_offset",
        Credentials.ServerKey
    );
    public static readonly Route<AuthenticateEmailRequest, Session> AuthenticateEmail = new(
        Post,
        "/v2/account/authenticate/email?create",
        Credentials.ServerKey
    );
    /// <summary>
    /// Has a second query key, sync, which LinkFacebook takes as well; the request record must
    /// therefore have members with the wire names create and sync.
    /// </summary>
    public static readonly Route<AuthenticateFacebookRequest, Session> AuthenticateFacebook = new(
        Post,
        "/v2/account/authenticate/facebook?create&sync",
        Credentials.ServerKey
    );
    public static readonly Route<AuthenticateFacebookInstantGameRequest, Session> AuthenticateFacebookInstantGame = new(
        Post,
        "/v2/account/authenticate/facebookinstantgame?create",
        Credentials.ServerKey
    );
    public static readonly Route<AuthenticateGameCenterRequest, Session> AuthenticateGameCenter = new(
        Post,
        "/v2/account/authenticate/gamecenter?create",
        Credentials.ServerKey
    );
    public static readonly Route<AuthenticateGoogleRequest, Session> AuthenticateGoogle = new(
        Post,
        "/v2/account/authenticate/google?create",
        Credentials.ServerKey
    );
    /// <summary>
    /// A Post although it deletes: with the Delete method HasBody would be false, and
    /// DeleteAccountRequest would have no way to travel, since the template has no keys for it.
    /// </summary>
    public static readonly Route<DeleteAccountRequest, DeleteAccountResponse> DeleteAccount = new(Post, "/v2/account/delete");
    /// <summary>
    /// Linking and unlinking take the same record for Apple, device, email, instant game, Game
    /// Center and Google, so a change to one of these records reaches both directions.
    /// </summary>
    public static readonly Route<AccountApple, Empty> LinkApple = new(Post, "/v2/account/link/apple");
    public static readonly Route<AccountDevice, Empty> LinkDevice = new(Post, "/v2/account/link/device");
    public static readonly Route<AccountEmail, Empty> LinkEmail = new(Post, "/v2/account/link/email");
    /// <summary>
    /// Facebook is the exception among the link rows: linking needs the extra sync key and so has a
    /// request record of its own, while UnlinkFacebook takes the plain AccountFacebook.
    /// </summary>
    public static readonly Route<LinkFacebookRequest, Empty> LinkFacebook = new(Post, "/v2/account/link/facebook?sync");
    public static readonly Route<AccountFacebookInstantGame, Empty> LinkFacebookInstantGame = new(Post, "/v2/account/link/facebookinstantgame");
    public static readonly Route<AccountGameCenter, Empty> LinkGameCenter = new(Post, "/v2/account/link/gamecenter");
    public static readonly Route<AccountGoogle, Empty> LinkGoogle = new(Post, "/v2/account/link/google");
    public static readonly Route<MergeAccountRequest, MergeAccountResponse> MergeAccount = new(Post, "/v2/account/merge");
    /// <summary>
    /// Uses ServerKey like the sign-in rows, so a refresh does not depend on the session it is
    /// meant to replace.
    /// </summary>
    public static readonly Route<SessionRefreshRequest, Session> SessionRefresh = new(Post, "/v2/account/session/refresh", Credentials.ServerKey);
    public static readonly Route<AccountApple, Empty> UnlinkApple = new(Post, "/v2/account/unlink/apple");
    public static readonly Route<AccountDevice, Empty> UnlinkDevice = new(Post, "/v2/account/unlink/device");
    public static readonly Route<AccountEmail, Empty> UnlinkEmail = new(Post, "/v2/account/unlink/email");
    public static readonly Route<AccountFacebook, Empty> UnlinkFacebook = new(Post, "/v2/account/unlink/facebook");
    public static readonly Route<AccountFacebookInstantGame, Empty> UnlinkFacebookInstantGame = new(Post, "/v2/account/unlink/facebookinstantgame");
    public static readonly Route<AccountGameCenter, Empty> UnlinkGameCenter = new(Post, "/v2/account/unlink/gamecenter");
    public static readonly Route<AccountGoogle, Empty> UnlinkGoogle = new(Post, "/v2/account/unlink/google");
    /// <summary>
    /// The same records as AssociateBrokkaId with the opposite method; here both the Delete and the
    /// placeholder rule out a body.
    /// </summary>
    public static readonly Route<BrokkaId, BrokkaAccount> UnlinkBrokkaId = new(Delete, "/v2/account/unlink_brokka_id/{id}");
    public static readonly Route<ImportFacebookFriendsRequest, Empty> ImportFacebookFriends = new(Post, "/v2/friend/facebook?reset");
    /// <summary>
    /// The two link rows run under the player's Session and answer with Empty. Their login twins
    /// below have the same last path segments but take ServerKey, because no session exists at that
    /// point.
    /// </summary>
    public static readonly Route<LinkEmailRequestCodeRequest, Empty> LinkEmailRequestCode = new(Post, "/v2/link/email/get_code");
    public static readonly Route<LinkEmailVerifyCodeRequest, Empty> LinkEmailVerifyCode = new(Post, "/v2/link/email/verify_code");
    public static readonly Route<AuthenticateEmailRequestCodeRequest, Empty> AuthenticateEmailRequestCode = new(
        Post,
        "/v2/login/email/get_code",
        Credentials.ServerKey
    );
    /// <summary>
    /// The second step of signing in by email: the get_code row answers with Empty, and the Session
    /// comes from this one.
    /// </summary>
    public static readonly Route<AuthenticateEmailVerifyCodeRequest, Session> AuthenticateEmailVerifyCode = new(
        Post,
        "/v2/login/email/verify_code",
        Credentials.ServerKey
    );

    // Saved records
    public static readonly Route<ReadStorageObjectsRequest, StorageObjects> ReadStorageObjects = new(Post, "/v2/storage");
    /// <summary>
    /// Reading and writing share "/v2/storage" and differ by method alone: Post reads, Put writes.
    /// Swapping the two would send a write request to the reading route.
    /// </summary>
    public static readonly Route<WriteStorageObjectsRequest, StorageObjectAcks> WriteStorageObjects = new(Put, "/v2/storage");
    /// <summary>
    /// Put lets the request travel as a body, which the Delete method would not; the path needs its
    /// own ending because Put on "/v2/storage" already means writing.
    /// </summary>
    public static readonly Route<DeleteStorageObjectsRequest, Empty> DeleteStorageObjects = new(Put, "/v2/storage/delete");

    // Features of the game
    public static readonly Route<ChampionsLeagueAckReq, ChampionsLeagueAckResp> ChampionsLeagueAck = new(Post, "/v2/champions_league/ack");
    /// <summary>
    /// The path ends in "scores" while the field says Sync, so the path cannot be derived from
    /// Name; look up the row when tracing a call.
    /// </summary>
    public static readonly Route<ChampionsLeagueSyncReq, ChampionsLeagueSyncResp> ChampionsLeagueSync = new(Post, "/v2/champions_league/scores");
    public static readonly Route<CollectListReq, CollectListResp> CollectList = new(Post, "/v2/collect/list");
    /// <summary>
    /// Reads like this one are Posts because their request record travels as JSON; Get would send
    /// no body, and the template names no query keys.
    /// </summary>
    public static readonly Route<GetPendingGiftsReq, GetPendingGiftsResp> GetPendingGifts = new(Post, "/v2/gifts");
    public static readonly Route<ClaimGiftsReq, ClaimGiftsResp> ClaimGifts = new(Post, "/v2/gifts/claim");
    /// <summary>
    /// Route gives the word "debug" in a path no meaning: such a row is built like its neighbours
    /// and keeps the Session default.
    /// </summary>
    public static readonly Route<SendGiftsDebugReq, SendGiftsDebugResp> SendGiftsDebug = new(Post, "/v2/gifts/send/debug");
    public static readonly Route<GodTierAckReq, GodTierAckResp> GodTierAck = new(Post, "/v2/god_tier/ack");
    public static readonly Route<GodTierResetPlayerDataDebugReq, GodTierResetPlayerDataDebugResp> GodTierResetPlayerDataDebug = new(
        Post,
        "/v2/god_tier/debug/reset/player"
    );
    public static readonly Route<GodTierAdvanceBotsDebugReq, GodTierAdvanceBotsDebugResp> GodTierAdvanceBotsDebug = new(
        Post,
        "/v2/god_tier/debug/season/bots/advance"
    );
    public static readonly Route<GodTierCreateSeasonDebugReq, GodTierCreateSeasonDebugResp> GodTierCreateSeasonDebug = new(
        Post,
        "/v2/god_tier/debug/season/create"
    );
    public static readonly Route<GodTierDeleteSeasonDebugReq, GodTierDeleteSeasonDebugResp> GodTierDeleteSeasonDebug = new(
        Post,
        "/v2/god_tier/debug/season/delete"
    );
    public static readonly Route<GodTierSeasonAddPlayersDebugReq, GodTierSeasonAddPlayersDebugResp> GodTierSeasonAddPlayersDebug = new(
        Post,
        "/v2/god_tier/debug/season/players/add"
    );
    public static readonly Route<GodTierJoinReq, GodTierJoinResp> GodTierJoin = new(Post, "/v2/god_tier/join");
    public static readonly Route<GodTierSyncReq, GodTierSyncResp> GodTierSync = new(Post, "/v2/god_tier/sync");
    public static readonly Route<InvitationsSyncReq, InvitationsSyncResp> InvitationsSync = new(Post, "/v2/invitations");
    public static readonly Route<InvitationsAcceptReq, InvitationsAcceptResp> InvitationsAccept = new(Post, "/v2/invitations/accept");
    public static readonly Route<InvitationsAcceptDebugReq, InvitationsAcceptDebugResp> InvitationsAcceptDebug = new(
        Post,
        "/v2/invitations/accept/debug"
    );
    public static readonly Route<MobWarsSyncReq, MobWarsSyncResp> MobWarsSync = new(Post, "/v2/mob_wars");
    public static readonly Route<MobWarsEndEventDebugReq, MobWarsEndEventDebugResp> MobWarsEndEventDebug = new(Post, "/v2/mob_wars/debug/end");
    /// <summary>
    /// Its answer has no MobWarsData, unlike the other mob_wars rows, so a caller that wants the
    /// full state has to follow up with another call, such as MobWarsSync.
    /// </summary>
    public static readonly Route<MobWarsCreateEventDebugReq, MobWarsCreateEventDebugResp> MobWarsCreateEventDebug = new(
        Post,
        "/v2/mob_wars/debug/event/create"
    );
    /// <summary>
    /// Its request has the same two fields as that of MobWarsJoinEvent but is a separate type, so a
    /// field added to one has to be added to the other by hand.
    /// </summary>
    public static readonly Route<MobWarsJoinEventDebugReq, MobWarsJoinEventDebugResp> MobWarsJoinEventDebug = new(
        Post,
        "/v2/mob_wars/debug/event/join"
    );
    public static readonly Route<MobWarsEndEventReq, MobWarsEndEventResp> MobWarsEndEvent = new(Post, "/v2/mob_wars/end");
    public static readonly Route<MobWarsJoinEventReq, MobWarsJoinEventResp> MobWarsJoinEvent = new(Post, "/v2/mob_wars/join");
    public static readonly Route<TbxGetPlayersDataReq, TbxGetPlayersDataResp> TbxGetPlayersData = new(Post, "/v2/tbx/player_data");
    /// <summary>
    /// The Tbx debug rows have "debug" in their names but not in their paths; picking out debug
    /// calls by path would miss them.
    /// </summary>
    public static readonly Route<TbxPvpAddFutureOpponentDebugReq, TbxPvpAddFutureOpponentDebugResp> TbxPvpAddFutureOpponentDebug = new(
        Post,
        "/v2/tbx/pvp/add_future_opponent"
    );
    public static readonly Route<TbxPvpAddReceivedAttackDebugReq, TbxPvpAddReceivedAttackDebugResp> TbxPvpAddReceivedAttackDebug = new(
        Post,
        "/v2/tbx/pvp/add_received_attack"
    );
    public static readonly Route<TbxPvpResetDebugReq, TbxPvpResetDebugResp> TbxPvpResetDebug = new(Post, "/v2/tbx/pvp/reset");
    public static readonly Route<TbxPvpResetMatchMakerDebugReq, TbxPvpResetMatchMakerDebugResp> TbxPvpResetMatchMakerDebug = new(
        Post,
        "/v2/tbx/pvp/reset_match_maker"
    );
    public static readonly Route<TbxPvpResetUserDataDebugReq, TbxPvpResetUserDataDebugResp> TbxPvpResetUserDataDebug = new(
        Post,
        "/v2/tbx/pvp/reset_user_data"
    );
    public static readonly Route<TbxPvpSyncReq, TbxPvpSyncResp> TbxPvpSync = new(Post, "/v2/tbx/pvp/sync");
    public static readonly Route<PiggyRaceResetMatchMakerDebugReq, PiggyRaceResetMatchMakerDebugResp> PiggyRaceResetMatchMakerDebug = new(
        Post,
        "/v2/piggy_race/debug/match_maker/reset"
    );
    public static readonly Route<PiggyRacePlayersResetDebugReq, PiggyRacePlayersResetDebugResp> PiggyRacePlayersResetDebug = new(
        Post,
        "/v2/piggy_race/debug/players/reset"
    );
    public static readonly Route<PiggyRaceTeamCreateDebugReq, PiggyRaceTeamCreateDebugResp> PiggyRaceTeamCreateDebug = new(
        Post,
        "/v2/piggy_race/debug/team/create"
    );
    public static readonly Route<PiggyRaceTeamDeleteDebugReq, PiggyRaceTeamDeleteDebugResp> PiggyRaceTeamDeleteDebug = new(
        Post,
        "/v2/piggy_race/debug/team/delete"
    );
    public static readonly Route<PiggyRaceTeamAddMembersDebugReq, PiggyRaceTeamAddMembersDebugResp> PiggyRaceTeamAddMembersDebug = new(
        Post,
        "/v2/piggy_race/debug/team/members/add"
    );
    public static readonly Route<PiggyRaceEndRequest, PiggyRaceEndResponse> PiggyRaceEnd = new(Post, "/v2/piggy_race/end");
    public static readonly Route<PiggyRaceJoinRequest, PiggyRaceJoinResponse> PiggyRaceJoin = new(Post, "/v2/piggy_race/join");
    public static readonly Route<PiggyRaceSyncRequest, PiggyRaceSyncResponse> PiggyRaceSync = new(Post, "/v2/piggy_race/sync");
    /// <summary>
    /// Singular and plural are different routes with different records: "/v2/player_profile" here,
    /// "/v2/player_profiles" below.
    /// </summary>
    public static readonly Route<GetPlayerProfileReq, GetPlayerProfileResp> GetPlayerProfile = new(Post, "/v2/player_profile");
    public static readonly Route<UpdatePlayerProfileReq, UpdatePlayerProfileResp> UpdatePlayerProfile = new(Post, "/v2/player_profile/update");
    public static readonly Route<GetPlayerProfilesReq, GetPlayerProfilesResp> GetPlayerProfiles = new(Post, "/v2/player_profiles");
    /// <summary>
    /// Takes and returns the same records as GetPlayerProfiles, so a caller can switch between the
    /// two by changing the route alone.
    /// </summary>
    public static readonly Route<GetPlayerProfilesReq, GetPlayerProfilesResp> GetPlayerProfilesWithFallback = new(
        Post,
        "/v2/player_profiles/fallback"
    );
    public static readonly Route<StoryEventListReq, StoryEventListResp> StoryEventList = new(Post, "/v2/story_event/list");
    public static readonly Route<StoryEventSyncReq, StoryEventSyncResp> StoryEventSync = new(Post, "/v2/story_event/sync");
    public static readonly Route<StoryEventVoteReq, StoryEventVoteResp> StoryEventVote = new(Post, "/v2/story_event/vote");
    /// <summary>
    /// The body is one number, such as {"last_given_unix":0}; a 0 is written too, because WireJson
    /// leaves out nulls and not zeros.
    /// </summary>
    public static readonly Route<
        SubscriptionsSetLastRewardGivenUnixDebugReq,
        SubscriptionsSetLastRewardGivenUnixDebugResp
    > SubscriptionsSetLastRewardGivenUnixDebug = new(Post, "/v2/subscriptions/debug/set_last_reward_given_unix");
    /// <summary>
    /// With a null RewardIdToAck the body holds state alone. An empty string is not null and would
    /// be sent as reward_id_to_ack.
    /// </summary>
    public static readonly Route<SubscriptionsSyncReq, SubscriptionsSyncRes> SubscriptionsSync = new(Post, "/v2/subscriptions/sync");
    /// <summary>
    /// Delete on the path that UpdateCheck posts to. Empty has nothing to place, so the address is
    /// the bare path, and no body narrows down what is cleared.
    /// </summary>
    public static readonly Route<Empty, BoolValue> ClearAllUpdateCheckRules = new(Delete, "/v2/updatecheck");
    public static readonly Route<UpdateCheckRequest, UpdateCheckResponse> UpdateCheck = new(Post, "/v2/updatecheck");
    /// <summary>
    /// Adding and removing send the same record. A null VersionStart or VersionEnd is left out of
    /// the JSON, so an open end reaches the server as an absent member.
    /// </summary>
    public static readonly Route<UpdateCheckRuleRequest, BoolValue> AddUpdateCheckRule = new(Post, "/v2/updatecheck/add_rule");
    public static readonly Route<UpdateCheckRuleRequest, BoolValue> RemoveUpdateCheckRule = new(Post, "/v2/updatecheck/remove_rule");

    // Operation and tests of the server
    public static readonly Route<Empty, Empty> Readiness = new(Get, "/readiness");
    /// <summary>
    /// Mixes a placeholder with query keys: channel_id must have a value, or its segment is empty,
    /// while a null limit, forward or cursor just drops out. Escaping matters for a cursor such as
    /// "a+b=", which travels as a%2Bb%3D.
    /// </summary>
    public static readonly Route<ListChannelMessagesRequest, ChannelMessageList> ListChannelMessages = new(
        Get,
        "/v2/channel/{channel_id}?limit&forward&cursor"
    );
    /// <summary>
    /// One record serves as request and response, so what is sent can be compared with what comes
    /// back, member by member.
    /// </summary>
    public static readonly Route<CodegenEchoMessage, CodegenEchoMessage> CodeGenEcho = new(Post, "/v2/codegen/echo");
    public static readonly Route<GenericRpcMessageContainer, Empty> Codegen = new(Post, "/v2/codegen/ignore");
    public static readonly Route<GetCompetitiveEventsMinVersionReq, GetCompetitiveEventsMinVersionResp> GetCompetitiveEventsMinVersion = new(
        Post,
        "/v2/competitive_events/min_version"
    );
    public static readonly Route<ResetCompetitiveEventsMinVersionReq, ResetCompetitiveEventsMinVersionResp> ResetCompetitiveEventsMinVersion = new(
        Post,
        "/v2/competitive_events/min_version/reset"
    );
    public static readonly Route<UpdateCompetitiveEventsMinVersionReq, UpdateCompetitiveEventsMinVersionResp> UpdateCompetitiveEventsMinVersion = new(
        Post,
        "/v2/competitive_events/min_version/update"
    );
    public static readonly Route<CreateLeaderboard, Leaderboard> DebugCreateLeaderboard = new(Post, "/v2/debug/leaderboard/create");
    /// <summary>
    /// A Get has no body, so the duration has to be a query key; SleepReq needs a member with that
    /// wire name.
    /// </summary>
    public static readonly Route<SleepReq, Empty> Sleep = new(Get, "/v2/debug/sleep?duration");
    public static readonly Route<Empty, EchoResponse> Echo = new(Get, "/v2/echo", Credentials.ServerKey);
    /// <summary>
    /// Both ids go into the query because a Delete carries no body. A null one is left out
    /// silently, so the request would then name less than a full round.
    /// </summary>
    public static readonly Route<FeatureRoundDeleteReq, FeatureRoundsResp> DeleteFeatureRound = new(Delete, "/v2/feature_rounds?feature_id&round_id");
    /// <summary>
    /// Three rows share "/v2/feature_rounds": Delete, Get and Put. They all answer with
    /// FeatureRoundsResp.
    /// </summary>
    public static readonly Route<Empty, FeatureRoundsResp> GetScheduledFeatureRounds = new(Get, "/v2/feature_rounds");
    public static readonly Route<FeatureRoundOptions, FeatureRoundsResp> ScheduleFeatureRound = new(Put, "/v2/feature_rounds");
    /// <summary>
    /// The key here is id, not feature_id as in DeleteFeatureRound, since keys follow the members
    /// of their own request record.
    /// </summary>
    public static readonly Route<FeatureId, Empty> DeleteFeatureRounds = new(Delete, "/v2/feature_rounds/feature?id");
    public static readonly Route<Empty, FeatureRoundsResp> GetNotFinishedFeatureRounds = new(Get, "/v2/feature_rounds/not_finished");
    /// <summary>
    /// A Get that acts rather than reads, going by its name, and it returns Empty; callers learn
    /// nothing from the answer's content.
    /// </summary>
    public static readonly Route<Empty, Empty> StopHammertime = new(Get, "/v2/hammertime");
    /// <summary>
    /// The delete and get forms return the same record but take different ones, so a request built
    /// for one does not fit the other.
    /// </summary>
    public static readonly Route<LeaderboardCleanupRequest, LeaderboardCleanupResponse> LeaderboardDeleteOwnersOlderThan = new(
        Post,
        "/v2/leaderboard/cleanup/delete"
    );
    public static readonly Route<LeaderboardLookupCleanupRequest, LeaderboardCleanupResponse> LeaderboardGetOwnersOlderThan = new(
        Post,
        "/v2/leaderboard/cleanup/get"
    );
    /// <summary>
    /// A List&lt;string&gt; under owner_ids becomes one owner_ids pair per entry. The same request
    /// record serves ListLeaderboardRecords; the answers differ in their record type.
    /// </summary>
    public static readonly Route<ListLeaderboardRecordsRequest, LeaderboardPlayerDataRecordList> ListLeaderboardPlayerDataRecords = new(
        Get,
        "/v2/leaderboard/player_data/{leaderboard_id}?sort_order&limit&offset&owner_ids"
    );
    public static readonly Route<
        ListLeaderboardRecordsAroundOwnerRequest,
        LeaderboardPlayerDataRecordList
    > ListLeaderboardPlayerDataRecordsAroundOwner = new(Get, "/v2/leaderboard/player_data/{leaderboard_id}/owner/{owner_id}?limit");
    /// <summary>
    /// The leaderboard is not in the path here: a placeholder would turn HasBody off and the record
    /// to write would be lost.
    /// </summary>
    public static readonly Route<WriteLeaderboardRecordRequest, LeaderboardRecord> WriteLeaderboardRecord = new(Post, "/v2/leaderboard/record/write");
    /// <summary>
    /// Shares its path with ListLeaderboardRecords, and the method tells them apart. The literal
    /// paths such as "/v2/leaderboard/record/write" have one segment more, so they cannot be
    /// mistaken for a leaderboard_id.
    /// </summary>
    public static readonly Route<DeleteLeaderboardRecordRequest, Empty> DeleteLeaderboardRecord = new(Delete, "/v2/leaderboard/{leaderboard_id}");
    public static readonly Route<ListLeaderboardRecordsRequest, LeaderboardRecordList> ListLeaderboardRecords = new(
        Get,
        "/v2/leaderboard/{leaderboard_id}?sort_order&limit&offset&owner_ids"
    );
    /// <summary>
    /// For leaderboard "a b", owner "x" and limit 10 the address is
    /// "/v2/leaderboard/a%20b/owner/x?limit=10&amp;"; the builder ends each pair with '&amp;', the
    /// last one included.
    /// </summary>
    public static readonly Route<ListLeaderboardRecordsAroundOwnerRequest, LeaderboardRecordList> ListLeaderboardRecordsAroundOwner = new(
        Get,
        "/v2/leaderboard/{leaderboard_id}/owner/{owner_id}?limit"
    );
    public static readonly Route<
        PushServiceSendStringNotificationDebugRequest,
        PushServiceSendStringNotificationDebugResponse
    > PushServiceSendStringNotificationDebug = new(Post, "/v2/push_service/debug/send_string");
    public static readonly Route<
        PushServiceSendTemplateNotificationDebugRequest,
        PushServiceSendTemplateNotificationDebugResponse
    > PushServiceSendTemplateNotificationDebug = new(Post, "/v2/push_service/debug/send_template");
    public static readonly Route<AddRewardItemsDebugReq, AddRewardItemsDebugResp> AddRewardItemsDebug = new(Post, "/v2/reward_items/add/debug");
    public static readonly Route<DeleteRewardItemsDebugReq, DeleteRewardItemsDebugResp> DeleteRewardItemsDebug = new(
        Post,
        "/v2/reward_items/delete/debug"
    );
    /// <summary>
    /// The field and its response record share a name; inside the angle brackets it means the
    /// record.
    /// </summary>
    public static readonly Route<Empty, ServerTime> ServerTime = new(Get, "/v2/server_time");
    public static readonly Route<GetUserClientAttributesReq, GetUserClientAttributesResp> GetUserClientAttributes = new(
        Post,
        "/v2/user/client/attributes"
    );
    /// <summary>
    /// Takes ServerKey like Echo, so it can be asked before anyone has signed in, whereas
    /// ServerTime above needs a Session.
    /// </summary>
    public static readonly Route<Empty, StringValue> Version = new(Get, "/v2/version", Credentials.ServerKey);
    /// <summary>
    /// Another row whose Debug is in the name alone. Reading has its own path ending in "get",
    /// because both directions are Posts.
    /// </summary>
    public static readonly Route<SetKnobwiseConfigReq, SetKnobwiseConfigResp> SetKnobwiseConfigDebug = new(Post, "/v2/knobwiseconfig");
    public static readonly Route<GetKnobwiseConfigReq, GetKnobwiseConfigResp> GetKnobwiseConfig = new(Post, "/v2/knobwiseconfig/get");
    public static readonly Route<GetKnobwiseConfigReq, GetKnobwiseConfigResp> GetKnobwiseConfigWithFallback = new(
        Post,
        "/v2/knobwiseconfig/get/fallback"
    );
}
