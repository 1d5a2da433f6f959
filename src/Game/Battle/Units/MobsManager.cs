using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>Makes a match's mobs from the cards of both sides.</summary>
public sealed class MobsManager(MobsConfigs mobsConfigs, IArmory armory, ProgressionManager progression)
{
    public MobParameters DefaultMobParameters => mobsConfigs.DefaultMob.GetMobParameters(1);

    public MobParameters GetMobParameters(int mobId, int level) => mobsConfigs.GetConfig(mobId).GetMobParameters(level);

    public MobParameters CreateAllyMobParameters() => OfCard(armory.GetSelectedCard(CardType.Mob));

    /// <summary>The first rival's mobs fight for all of them.</summary>
    public MobParameters CreateEnemyMobParameters(StarRankDioramaProgressPlayerProfile[] rivals) =>
        OfCard(rivals.Length == 0 ? null : rivals[0].GameplayArmoryData.MobCardData);

    /// <summary>New players fight with and against the plainest mobs, whatever the cards say.</summary>
    public GameplayMobsConfiguration MobConfigForMatch(StarRankDioramaProgressPlayerProfile[] rivals) =>
        progression.IsFTUE ? new(DefaultMobParameters, DefaultMobParameters) : new(CreateAllyMobParameters(), CreateEnemyMobParameters(rivals));

    private MobParameters OfCard(CardData? card) => card is null ? DefaultMobParameters : GetMobParameters(card.ReferenceId, card.Level);
}
