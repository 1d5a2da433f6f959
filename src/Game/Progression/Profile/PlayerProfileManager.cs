using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.Social;

namespace Tumbrix.Progression;

/// <summary>
/// Keeps the player's own profile and the server's copy alike. Name and user type are the device's;
/// picture, country and badge come from the server, once it has heard of every change made here.
/// </summary>
public sealed class PlayerProfileManager(BackendServer server, PlayerProfileData data, CustomizationConfiguration customization, Lifetime lifetime)
    : IInitialize,
        IDisposable
{
    public const string DefaultAvatarId = "ProfileAvatars_0";

    /// <summary>Holds the id of the user whose change the server has not heard of yet.</summary>
    private const string UnsentChangeKey = "ProfileUnsentChange";

    /// <summary>Counts up with each change, so that an answer to an older request undoes none.</summary>
    private int m_Revision;

    public Signal OnPlayerProfileDataUpdated { get; } = new();

    public UserProfile PlayerProfile => data.PlayerProfile!;

    /// <summary>He has chosen a name or a picture.</summary>
    public bool IsCustomized => !IsDefaultName(PlayerProfile.Name) || PlayerProfile.AvatarId != DefaultAvatarId;

    private bool HasUnsentChange => Prefs.Text(UnsentChangeKey) is { Length: > 0 } id && (id == server.UserId || id == PlayerProfileData.NoUserId);

    void IInitialize.Initialize()
    {
        server.OnUserAuthenticated.Listen(lifetime, RefreshProfileFromServer);
        Localization.LanguageChanged.Listen(lifetime, TranslateDefaultName, now: true);
        TakeUserId();
        if (PlayerProfile.AvatarId == AvatarSpriteService.UrlAvatarId && !customization.ShowUrlAvatars)
            UpdateUserProfile(PlayerProfile.Name, DefaultAvatarId, PlayerProfile.CountryCode);
        else
            RefreshProfileFromServer();
    }

    void IDisposable.Dispose() => m_Revision++;

    public static AvatarData GetDefaultAvatar() => AvatarData.FromAvatar(DefaultAvatarId);

    /// <summary>In any language: the player may have changed his since the name was stored.</summary>
    public bool IsDefaultName(string? name) =>
        Localization.LanguageCodes.Any(language => name == Localization.GetTranslation(PlayerProfileData.DefaultNameLocalizationKey, language));

    /// <summary>An entry of a ranking as it is shown: the player's own with the profile that he has now.</summary>
    public UserProfile ProfileOf(BackendHttp.PlayerData entry) =>
        entry.UserId == PlayerProfile.UserId ? PlayerProfile : UserProfile.CreateFromPlayerData(entry, isPlayer: false);

    public void UpdateUserProfile(string? name, string? avatarId, string? countryCode) =>
        UpdateUserProfile(name, avatarId, PlayerProfile.AvatarUrl, countryCode, PlayerProfile.UserType, PlayerProfile.BadgeData);

    public void UpdateBadge(BadgeData badge) => UpdateMarks(PlayerProfile.UserType, badge);

    public void SetPlayerType(UserType userType) => UpdateMarks(userType, PlayerProfile.BadgeData);

    public void UpdateUserProfile(string? name, string? avatarId, string? avatarUrl, string? countryCode, UserType userType, BadgeData badge)
    {
        if (!data.Update(name, avatarId, avatarUrl, countryCode, userType, badge))
            return;
        m_Revision++;
        Prefs.Set(UnsentChangeKey, PlayerProfile.UserId ?? PlayerProfileData.NoUserId);
        SavetoServer();
        OnPlayerProfileDataUpdated.Invoke();
    }

    /// <summary>A change made without a connection is sent instead: the server's copy would undo it.</summary>
    public void RefreshProfileFromServer()
    {
        TakeUserId();
        if (HasUnsentChange)
            SavetoServer();
        else
            Send(Routes.GetPlayerProfile, new(), answer => UpdateProfileFromServer(answer.PlayerProfile));
    }

    /// <summary>An account that took the place of a lost one doesn't know yet how he looks, and is told.</summary>
    private void TakeUserId()
    {
        if (!server.IsUserAuthenticated || server.UserId == PlayerProfile.UserId)
            return;
        if (PlayerProfile.UserId != PlayerProfileData.NoUserId)
            Prefs.Set(UnsentChangeKey, server.UserId);
        data.UpdateUserId(server.UserId);
    }

    private void TranslateDefaultName()
    {
        if (IsDefaultName(PlayerProfile.Name))
            UpdateUserProfile(
                Localization.GetTranslation(PlayerProfileData.DefaultNameLocalizationKey),
                PlayerProfile.AvatarId,
                PlayerProfile.CountryCode
            );
    }

    private void UpdateMarks(UserType userType, BadgeData badge) =>
        UpdateUserProfile(PlayerProfile.Name, PlayerProfile.AvatarId, PlayerProfile.AvatarUrl, PlayerProfile.CountryCode, userType, badge);

    private void SavetoServer()
    {
        var request = new UpdatePlayerProfileReq
        {
            DisplayName = PlayerProfile.Name,
            AvatarId = PlayerProfile.AvatarId,
            CountryCode = PlayerProfile.CountryCode,
        };
        Send(Routes.UpdatePlayerProfile, request, answer =>
        {
            Prefs.Delete(UnsentChangeKey);
            if (answer.Result == UpdatePlayerProfileResult.SUCCESS)
                UpdateProfileFromServer(answer.PlayerProfile);
            else
                LogFailure(answer.Result.ToString());
        });
    }

    private void UpdateProfileFromServer(BackendHttp.PlayerData? entry)
    {
        if (entry is null || UserProfile.CreateFromPlayerData(entry, isPlayer: true) is var theirs && theirs.IsEqual(PlayerProfile))
            return;
        string? name = PlayerProfile.Name;
        data.UpdateUserId(entry.UserId);
        if (string.IsNullOrEmpty(name) != string.IsNullOrEmpty(entry.DisplayName) && !IsDefaultName(name))
            Log.Warn($"UpdateProfileFromServer : Server should be giving us the local name {name} instead of {entry.DisplayName}");
        data.Update(name, entry.AvatarId ?? DefaultAvatarId, entry.AvatarUrl, entry.CountryCode, PlayerProfile.UserType, BadgeData.From(entry.Badge));
        OnPlayerProfileDataUpdated.Invoke();
    }

    /// <summary>Without a session nothing is sent: the next sign-in asks again.</summary>
    private void Send<TRequest, TResponse>(Route<TRequest, TResponse> route, TRequest request, Action<TResponse> onAnswer)
        where TRequest : class, new()
        where TResponse : class, new()
    {
        if (!server.IsUserAuthenticated || !Device.Online)
            return;
        int revision = m_Revision;
        server.Client!.Send(route, request, OnAnswer, OnFailure, OnFailure);

        void OnAnswer(TResponse answer)
        {
            if (revision == m_Revision)
                onAnswer(answer);
        }

        void OnFailure(Exception error)
        {
            if (revision == m_Revision)
                LogFailure(error.Message);
        }
    }

    private static void LogFailure(string reason) => BackendLog.LogError("Profile update error: " + reason);
}
