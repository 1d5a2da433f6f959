using Tumbrix.Battle;
using Tumbrix.Meta;
using Tumbrix.Progression;

namespace Tumbrix.Bench.Play;

/// <summary>
/// Gives the player the base, the upgraded cards and the power-ups that somebody has at his level who plays ten levels a day and buys nothing.
/// Packs count through the card levels that they bring; none is opened. He has no win streak, so every third level is a special one.
/// </summary>
public sealed class RegularPlayer(ArmoryManager armory, PlayerDiorama diorama, IDioramaConfigProvider dioramas, PowerUpsManager powerUps)
{
    private const int SegmentsOfABase = 5,
        LevelsWithOneDeck = 4,
        LevelsForAPowerUp = 5;
    private static readonly Curve s_Segments = Curve.Lines((0, 0), (25, 30), (95, 59));
    private static readonly Curve s_CardLevels = Curve.Lines((0, 1), (20, 9), (130, 24), (590, 60));

    /// <summary>Each number of a deck changes to other cards now and then; 1 keeps the first ones. Answers what he fights with.</summary>
    public string Prepare(int level, int deck)
    {
        int segments = (int)s_Segments.At(level),
            index = segments / SegmentsOfABase;
        if (index > diorama.DioramaIndex)
            diorama.SetIndex(index, dioramas.GetDioramaConfiguration(index));

        if (level % LevelsForAPowerUp == LevelsForAPowerUp - 1)
            powerUps.AddPowerUp(powerUps.PowerUps[(deck + level / LevelsForAPowerUp) % powerUps.PowerUps.Count].Type, 1, EGameLocation.cheating);

        var choice = new Random(deck * 1000 + level / LevelsWithOneDeck);
        var chosen = new List<string>();
        foreach (
            var kind in armory
                .Cards.Where(card => !card.IsHidden && card.UnlockCondition.WouldBeUnlockedAtDiorama(segments))
                .GroupBy(card => card.CardType)
        )
        {
            var card = kind.ElementAt(deck == 1 ? 0 : choice.Next(kind.Count()));
            card.SetUsable();
            card.OverrideLevel((int)s_CardLevels.At(level));
            armory.SelectCard(card);
            chosen.Add(card.Config.Name);
        }
        return string.Join(' ', chosen);
    }
}
