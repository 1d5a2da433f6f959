/*
 * Derives each avatar's state from its configuration and the saved record, and writes changes back
 * to that record. At start it stores an entry for each configured avatar; from then on, signals
 * from the base and the league run CheckUnlocks. Checks, rewards and cheats all unlock through
 * UnlockAvatar, which saves and raises Arrived. MarkAvatarsAsNotified later ends the news and
 * raises Seen.
 */
using Tumbrix.Core;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>An avatar as it stands for the player. It is notified once he has been shown that it is his.</summary>
public readonly record struct ProfileAvatar(ProfileAvatarConfig Config, bool IsUnlocked, bool IsNotified)
{
    public bool IsNew => IsUnlocked && !IsNotified;
}

/// <summary>Which avatars the player has earned. The record is the only state, so what another device has unlocked counts at once.</summary>
public sealed class CustomizationManager(
    ProfileAvatarConfigContainer configs,
    CustomizationData data,
    MetaManager meta,
    DioramaManager dioramas,
    ChampionsLeagueManager league,
    Lifetime lifetime
) : IInitialize, IProfileNews
{
    public Signal Arrived { get; } = new();

    public Signal Seen { get; } = new();

    public IEnumerable<ProfileAvatar> Avatars => configs.AvatarConfigs.Select(StateOf);

    public bool HasNews => GetNonNotifiedUnlockedAvatar().Count > 0;

    void IInitialize.Initialize()
    {
        // Avatars runs over the configuration, so adding entries to the saved list does not
        // disturb this loop.
        foreach (var avatar in Avatars)
            Store(avatar);
        meta.OnLoaded.Listen(lifetime, CheckUnlocks);
        meta.OnMetaProgression.Listen(lifetime, CheckUnlocks);
        league.OnCacheUpdated.Listen(lifetime, CheckUnlocks);
    }

    /// <summary>
    /// Null for an Id that is not configured, even if the record still has an entry for it.
    /// </summary>
    public ProfileAvatar? GetAvatarWithId(int id) => configs.AvatarConfigs.Find(config => config.Id == id) is { } config ? StateOf(config) : null;

    public List<ProfileAvatar> GetNonNotifiedUnlockedAvatar() => [.. Avatars.Where(avatar => avatar.IsNew)];

    public void MarkAvatarsAsNotified()
    {
        if (!HasNews)
            return;
        // The list is complete before the first Store, so the changes cannot alter what is being
        // walked.
        foreach (var avatar in GetNonNotifiedUnlockedAvatar())
            Store(avatar with { IsNotified = true });
        data.Save();
        Seen.Invoke();
    }

    public void UnlockAvatar(int id, EGameLocation source, string subPlacement = "", IReadOnlyDictionary<string, object>? extraParams = null)
    {
        // An unknown Id or an avatar already unlocked ends here. That lets CheckUnlocks run on
        // every signal without saving, announcing or tracking the same avatar twice.
        if (GetAvatarWithId(id) is not { IsUnlocked: false } avatar)
            return;
        Store(avatar with { IsUnlocked = true });
        data.Save();
        Arrived.Invoke();
        // A copy, so the caller's dictionary stays as it was; an avatar_id already in it is
        // replaced in the copy.
        Dictionary<string, object> parameters = extraParams is null ? [] : new(extraParams);
        parameters["avatar_id"] = id;
        EconomyTracking.Track(source, subPlacement, Item.avatar, 1, data.Avatars.Count, parameters);
    }

    /// <summary>Unlocks what the league and the base have earned.</summary>
    public void CheckUnlocks()
    {
        Unlock(UnlockConditionType.ChampionsLeagueRank, league.PlayerLeagueTier);
        Unlock(UnlockConditionType.UnlockDioramaSection, meta.MetaProgress.TotalSegmentIndex);

        // The condition's value is a threshold: with 3 reached, avatars that ask for 1, 2 or 3 are
        // unlocked and one that asks for 4 waits.
        void Unlock(UnlockConditionType type, int reached)
        {
            foreach (var config in configs.AvatarConfigs)
                if (config.UnlockCondition.ConditionType == type && config.UnlockCondition.Value <= reached)
                    UnlockAvatar(config.Id, EGameLocation.achievements, type.ToString());
        }
    }

    /// <summary>What the player has to do for it; empty where nothing can be said.</summary>
    public string GetUnlockConditionText(ProfileAvatarConfig avatar) =>
        avatar.UnlockCondition.ConditionType switch
        {
            UnlockConditionType.UnlockDioramaSection => Localization.GetFormattedTranslation(
                meta.MetaProgress.IsInCityMeta ? "ArmoryUpgradeLockedTownHall" : "UnlockCondition_ReachBase",
                meta.MetaProgress.GetProgressIndexByDioramaIndex(dioramas.GetDioramaIndexFromTotalSegment(avatar.UnlockCondition.Value)) + 1
            ),
            UnlockConditionType.ChampionsLeagueRank => Localization.GetFormattedTranslation(
                "UnlockCondition_ReachRank",
                Localization.GetTranslation(league.GetRankNameTranslationKeyLowerCase(avatar.UnlockCondition.Value))
            ),
            UnlockConditionType.Achievements => Localization.GetTranslation("UnlockCondition_CompleteAchievement"),
            UnlockConditionType.Reward => Localization.GetFormattedTranslation("UnlockCondition_Reward", avatar.UnlockCondition.Value),
            _ => "",
        };

    private ProfileAvatar StateOf(ProfileAvatarConfig config)
    {
        // The entry is a struct, so where none is saved Find gives one with both flags false, and
        // the configuration alone decides. An avatar that is free by default counts as unlocked
        // and notified whatever was saved, and so is never new.
        var saved = data.Avatars.Find(avatar => avatar.Id == config.Id);
        return new(config, saved.IsUnlocked || config.IsUnlockedByDefault, saved.IsNotified || config.IsUnlockedByDefault);
    }

    /// <summary>
    /// Replaces the entry with the same Id or adds one. It changes only the list; callers that want
    /// it kept call Save themselves.
    /// </summary>
    private void Store(ProfileAvatar avatar)
    {
        SerializedProfileAvatar entry = new(avatar.Config.Id, avatar.IsUnlocked, avatar.IsNotified);
        int index = data.Avatars.FindIndex(saved => saved.Id == entry.Id);
        if (index < 0)
            data.Avatars.Add(entry);
        else
            data.Avatars[index] = entry;
    }
}
