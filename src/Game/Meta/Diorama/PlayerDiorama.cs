/*
 * Keeps the player's base and its stored record in step. The constructor mends the stored
 * position, hands it to the base class and then listens to its events. Damage, repair and a change
 * of segment or diorama write the whole position through SaveProgress, while completions store the
 * level at which they happened. UpdateProgressFromCity goes the other way: it sets the record
 * first and places the base from what the record then holds.
 */
using Tumbrix.Progression;
using Tumbrix.Social;

namespace Tumbrix.Meta;

/// <summary>The player's own base. It saves itself.</summary>
public sealed class PlayerDiorama : DioramaBase
{
    private readonly DioramaProgressData m_Data;
    private readonly IPlayerShields m_Shields;

    /// <summary>
    /// Arguments are evaluated from left to right, so Mended has corrected the record before its
    /// segment and bricks are read for the next two. Moving it behind them would hand on the old
    /// values.
    /// </summary>
    public PlayerDiorama(
        DioramaProgressData data,
        IDioramaConfigProvider provider,
        IPlayerShields shields,
        ProgressionManager progression,
        Lifetime lifetime
    )
        : base(data.DioramaIndex, Mended(data, provider), data.DioramaSegmentIndex, data.DioramaSegmentSpentResources, data.IsDamaged)
    {
        m_Data = data;
        m_Shields = shields;
        OnDioramaDamaged.Listen(lifetime, _ => SaveProgress());
        OnDioramaRepaired.Listen(lifetime, _ => SaveProgress());
        // Who spends the bricks saves.
        OnSegmentProgressed.Listen(lifetime, _ => data.DioramaSegmentSpentResources = DioramaSegmentSpentResources);
        OnSegmentCompleted.Listen(lifetime, _ =>
        {
            data.LastSegmentCompletedLevel = progression.Level;
            data.Save();
        });
        OnDioramaCompleted.Listen(lifetime, _ =>
        {
            data.LastDioramaCompletedLevel = progression.Level;
            data.Save();
        });
    }

    public override int Shields => m_Shields.SavedShieldsCount;

    /// <summary>The record has the last word: it never goes back.</summary>
    public void UpdateProgressFromCity(int progressIndex, IDioramaConfigProvider provider)
    {
        m_Data.SetPlayerDioramaIndex(progressIndex);
        m_Data.Save();
        Place(m_Data.DioramaIndex, provider.GetDioramaConfiguration(m_Data.DioramaIndex));
    }

    private protected override void OnSegmentIndexUpdated() => SaveProgress();

    private protected override void OnDioramaIndexUpdated() => SaveProgress();

    /// <summary>A stored position that no longer fits its diorama is mended in the record too.</summary>
    private static DioramaConfiguration Mended(DioramaProgressData data, IDioramaConfigProvider provider)
    {
        // Sanitise changes its arguments in place, so it works on copies that are then written
        // back. Nothing is saved here: the mended values wait for the next Save.
        var configuration = provider.GetDioramaConfiguration(data.DioramaIndex);
        int segment = data.DioramaSegmentIndex,
            spent = data.DioramaSegmentSpentResources;
        DioramaFactory.Sanitise(configuration, ref segment, ref spent);
        data.DioramaSegmentIndex = segment;
        data.DioramaSegmentSpentResources = spent;
        return configuration;
    }

    private void SaveProgress()
    {
        m_Data.SetPlayerDioramaIndex(DioramaIndex);
        m_Data.DioramaSegmentIndex = DioramaSegmentIndex;
        m_Data.DioramaSegmentSpentResources = DioramaSegmentSpentResources;
        m_Data.IsDamaged = IsDamaged;
        m_Data.Save();
    }
}
