using BackendHttp;
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>Attacks on other players' bases, as a level sees them.</summary>
public interface ITruePvp
{
    bool IsFeatureEnabled { get; }

    /// <summary>None while no attack is being played.</summary>
    TruePvpAttackType CurrentAttackType { get; }

    /// <summary>Whom the current attack is aimed at.</summary>
    StarRankDioramaProgressPlayerProfile? CurrentRival { get; }

    /// <summary>None while no attack is being played.</summary>
    IPlayedAttack? GameplayAttackData { get; }

    /// <summary>1 for all but a revenge and a counter-attack.</summary>
    float GetRewardMultiplier(TruePvpAttackType attackType);

    /// <summary>The next opponent of the server's queue, or one made up here: either way a random battle begins.</summary>
    StarRankDioramaProgressPlayerProfile PopNextOpponent(Func<StarRankDioramaProgressPlayerProfile> makeOne);

    /// <summary>Asks the server for all that the game shows of another player; null when it can't be had.</summary>
    Task<TbxPlayerData?> GetPlayerData(string userId);

    void OnGameplayStart();

    void OnGameplayEnd(EndGameReason reason);

    void OnOpponentShieldBroken();

    /// <summary>It goes to the attacked player with the news of the attack.</summary>
    void SelectEmoji(int emojiId);

    void OnReturnToHome();
}

/// <summary>What a level reports of the attack that it is.</summary>
public interface IPlayedAttack
{
    string UserId { get; }

    TbxPvpAttackResult AttackResult { get; }

    /// <summary>0 until one is chosen.</summary>
    int SelectedEmojiId { get; }
}
