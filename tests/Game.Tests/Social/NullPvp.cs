/*
 * Answers ITruePvp and IPlayerShields with fixed values and empty methods, so that code which
 * needs them runs without a server: no battle is ever current, and no shield is held.
 */
using BackendHttp;
using Tumbrix.Battle;
using Tumbrix.Progression;

namespace Tumbrix.Social;

/// <summary>For tests without a server: every rival is made up.</summary>
public sealed class NullTruePvp : ITruePvp
{
    public bool IsFeatureEnabled => false;
    public TruePvpAttackType CurrentAttackType => TruePvpAttackType.None;
    public StarRankDioramaProgressPlayerProfile? CurrentRival => null;

    public IPlayedAttack? GameplayAttackData => null;

    public float GetRewardMultiplier(TruePvpAttackType attackType) => 1;

    /// <summary>
    /// Calls makeOne right away and does not keep the rival, so CurrentRival stays null afterwards.
    /// </summary>
    public StarRankDioramaProgressPlayerProfile PopNextOpponent(Func<StarRankDioramaProgressPlayerProfile> makeOne) => makeOne();

    public Task<TbxPlayerData?> GetPlayerData(string userId) => Task.FromResult<TbxPlayerData?>(null);

    public void OnGameplayStart() { }

    public void OnGameplayEnd(EndGameReason reason) { }

    public void OnOpponentShieldBroken() { }

    public void SelectEmoji(int emojiId) { }

    public void OnReturnToHome() { }
}

public sealed class NullPlayerShields : IPlayerShields
{
    public int SavedShieldsCount => 0;
    /// <summary>
    /// With 0 saved of 3 there is room for shields, though DropShield stays false.
    /// </summary>
    public int MaxShieldsCount => 3;
    public bool DropShield => false;
    public int ShieldsCollected => 0;
}
