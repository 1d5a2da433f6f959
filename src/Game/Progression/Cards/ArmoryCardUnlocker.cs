/*
 * Brings the locks of the cards in line with the season, the prelude season and the base.
 * CheckConditions runs when the seasons manager is initialized and when the meta is loaded, and
 * goes through season, prelude, base and blueprints in this order. The season has to come before
 * the base, because it hides and shows cards, and the base check passes over hidden ones. Progress
 * in the base runs the base check alone.
 */
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Meta;

namespace Tumbrix.Progression;

/// <summary>
/// Unlocks what the player's progress entitles him to: cards of his base's parts, and cards that a season or a chapter has given. Everything
/// here may run again and again: it only discovers what is locked, and marks what the present season says.
/// </summary>
public sealed class ArmoryCardUnlocker
{
    private readonly MetaManager m_MetaManager;
    private readonly ArmoryManager m_ArmoryManager;
    private readonly ISeasonsManager m_SeasonsManager;
    private readonly IPreludeSeasonManager m_PreludeSeasonManager;
    /// <summary>
    /// What the last season check blacklisted, so that the next one can lift it; empty before the
    /// first.
    /// </summary>
    private IReadOnlyList<int> m_LastSeasonCardBlacklist = [];

    public ArmoryCardUnlocker(
        MetaManager metaManager,
        ArmoryManager armoryManager,
        ISeasonsManager seasonsManager,
        IPreludeSeasonManager preludeSeasonManager,
        Lifetime lifetime
    )
    {
        m_MetaManager = metaManager;
        m_ArmoryManager = armoryManager;
        m_SeasonsManager = seasonsManager;
        m_PreludeSeasonManager = preludeSeasonManager;
        seasonsManager.OnManagerInitialized.Listen(lifetime, CheckConditions);
        metaManager.OnLoaded.Listen(lifetime, CheckConditions);
        metaManager.OnMetaProgression.Listen(lifetime, () => CheckMetaUnlockConditions(metaManager.MetaProgress.TotalSegmentIndex));
    }

    /// <summary>Waits for the season, because its cards don't unlock with the base.</summary>
    private void CheckConditions()
    {
        // The two events may come in either order. If the meta loads first, this call does nothing
        // and the seasons manager's event brings the next; with seasons switched off there is
        // nothing to wait for.
        if (m_SeasonsManager is { IsFeatureEnabled: true, IsInitialized: false })
            return;
        if (m_SeasonsManager.IsFeatureEnabled)
            CheckSeason(m_SeasonsManager.CurrentSeasonConfig!);
        if (m_PreludeSeasonManager.IsFeatureEnabled)
            CheckPreludeSeason();
        CheckMetaUnlockConditions(m_MetaManager.MetaProgress.CompletedSegments);
        CheckBlueprintsConfigChange();
    }

    private void CheckMetaUnlockConditions(int completedSegments)
    {
        foreach (var card in m_ArmoryManager.Cards)
            if (card is { IsHidden: false, IsLocked: true } && card.UnlockCondition.WouldBeUnlockedAtDiorama(completedSegments))
                m_ArmoryManager.DiscoverCard(card.Id, EGameLocation.diorama);
    }

    /// <summary>A new economy table may ask for fewer.</summary>
    private void CheckBlueprintsConfigChange()
    {
        foreach (var card in m_ArmoryManager.Cards)
            m_ArmoryManager.TryToSetAsUsable(card);
    }

    private void CheckSeason(SeasonConfig current)
    {
        // Several seasons, or both tracks of one, may give the same card. Grouping gathers its
        // appearances, so that just one of them decides its state.
        foreach (var appearances in m_SeasonsManager.Settings.Seasons.SelectMany(season => CardsOf(season, current)).GroupBy(unlock => unlock.CardId))
        {
            if (m_ArmoryManager.GetCard(appearances.Key) is not { } card)
                continue;
            // The nearest season counts; of two equally near ones the first.
            var (_, isPremium, months) = appearances.MinBy(unlock => Math.Abs(unlock.MonthsAhead));
            // A card given two months ago and again in five counts as -2, so its season conditions
            // are cleared; one given five months ago and again in two counts as 2 and is hidden.
            if (months < 0)
                card.ClearSeasonConditions();
            else if (months > 0)
                card.MarkAsHidden();
            else
            {
                if (isPremium)
                    card.MarkAsLockedByPremiumSeason();
                else
                    card.MarkAsLockedByFreeSeason();
                // Takes back the hiding from an earlier check, when this season was still ahead.
                card.MarkAsVisible();
            }
        }
        // The old list is lifted before the new one is set: a card on both ends up blacklisted,
        // one only on the old list is free again. The other way round, a card on both would lose
        // its mark.
        foreach (int id in m_LastSeasonCardBlacklist)
            m_ArmoryManager.GetCard(id)?.RemoveBlacklist();
        m_LastSeasonCardBlacklist = m_SeasonsManager.CurrentSeasonCardBlacklist;
        foreach (int id in m_LastSeasonCardBlacklist)
            m_ArmoryManager.GetCard(id)?.BlackList();
    }

    private static IEnumerable<(int CardId, bool IsPremium, int MonthsAhead)> CardsOf(SeasonConfig season, SeasonConfig current)
    {
        // Calendar months from the current season, negative for past ones. A January season seen
        // from the December before gives 12 + 1 - 12 = 1.
        int months = (season.Year - current.Year) * 12 + season.Month - current.Month;
        foreach (var step in season.SeasonStepDefinitions)
        {
            // The free reward goes first, so a card on both tracks of a step counts as free, since
            // a tie goes to the first.
            if (step.RewardDefinition?.RewardTypeDef is UnlockCardRewardType free)
                yield return (free.CardConfig.Id, false, months);
            if (step.PremiumRewardDefinition?.RewardTypeDef is UnlockCardRewardType premium)
                yield return (premium.CardConfig.Id, true, months);
        }
    }

    private void CheckPreludeSeason()
    {
        foreach (var (chapter, config) in m_PreludeSeasonManager.CardsUnlockedPerChapterByPreludeSeason)
        {
            if (m_ArmoryManager.GetCard(config.Id) is not { } card)
                continue;
            // A chapter already past should have given its card, so one still locked is logged and
            // discovered now. At chapter index 3 that concerns chapters up to 2; in the other
            // cases the card is only marked with its chapter.
            if (chapter < m_PreludeSeasonManager.CurrentChapterIndex && card.IsLocked)
            {
                ZorvicLogger.LogError($"Card {card.Id} should have been unlocked by prelude season");
                m_ArmoryManager.DiscoverCard(card.Id, EGameLocation.prelude_season);
            }
            else
                card.MarkAsLockedByPreludeSeason(chapter);
        }
    }
}
