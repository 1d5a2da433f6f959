/*
 * Stands in for the services through which players meet, replacing three interfaces with one
 * object. It answers at once with fixed or echoed data and keeps what it was told, so a test can
 * read afterwards whom the tooltip showed and who was greeted.
 */
using BackendHttp;
using Tumbrix.Battle;
using Tumbrix.Progression;
using Tumbrix.Social;

namespace Tumbrix.Tests;

/// <summary>Players attack each other: "Bo" right now. The server knows them all.</summary>
internal sealed class OtherPlayers : Installer, ITruePvp, IOpponentTooltip, IEmojiMenu
{
    /// <summary>Of whom the tooltip told.</summary>
    public string? Told { get; private set; }

    /// <summary>Who got which emoji.</summary>
    public (string Name, int Emoji)? Greeted { get; private set; }

    public bool IsMenuOpen { get; private set; }

    public bool IsFeatureEnabled => true;
    public IPlayedAttack? GameplayAttackData => null;
    public TruePvpAttackType CurrentAttackType { get; init; } = TruePvpAttackType.RandomBattle;
    public StarRankDioramaProgressPlayerProfile? CurrentRival { get; } =
        new(new("id", "Bo", UserType.Normal, false, null, null, null, default), 0, new(null), default);

    public override void Install(Bindings b)
    {
        b.Instance<ITruePvp>(this).Replaces();
        b.Instance<IOpponentTooltip>(this).Replaces();
        b.Instance<IEmojiMenu>(this).Replaces();
    }

    /// <summary>
    /// Knows any id: the answer is a finished task whose player carries the id that was asked for.
    /// </summary>
    public Task<TbxPlayerData?> GetPlayerData(string userId) => Task.FromResult<TbxPlayerData?>(new() { PlayerData = new() { UserId = userId } });

    public void Open(TbxPlayerData player, Thing anchor, bool showAttackButton) => Told = player.PlayerData!.UserId;

    /// <summary>
    /// Plays the user's part by choosing emoji 7 at once. Name and open state are set before the
    /// callback, because SelectEmoji may be called from inside it.
    /// </summary>
    public void Open(string attackedUserName, Action<int>? onEmojiSelected)
    {
        IsMenuOpen = true;
        Greeted = (attackedUserName, 0);
        onEmojiSelected!(7);
    }

    public void Close() => IsMenuOpen = false;

    /// <summary>
    /// Needs an earlier Open, since it keeps the name and changes only the emoji. Without one,
    /// reading Value throws.
    /// </summary>
    public void SelectEmoji(int emojiId) => Greeted = Greeted!.Value with { Emoji = emojiId };

    public float GetRewardMultiplier(TruePvpAttackType attackType) => 1;

    /// <summary>
    /// Keeps no queue, so each call makes a new opponent.
    /// </summary>
    public StarRankDioramaProgressPlayerProfile PopNextOpponent(Func<StarRankDioramaProgressPlayerProfile> makeOne) => makeOne();

    public void OnGameplayStart() { }

    public void OnGameplayEnd(EndGameReason reason) { }

    public void OnOpponentShieldBroken() { }

    public void OnReturnToHome() { }
}
