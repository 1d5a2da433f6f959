using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>How far a prepared player has built. Each finished base has brought him a bonus level.</summary>
public sealed class DioramaShare : PlayerShare
{
    public int DioramaIndex;

    /// <summary>The one that he builds next.</summary>
    public int Segment;

    [Inject]
    private PlayerData m_Player = null!;

    [Inject]
    private PlayerDiorama m_Diorama = null!;

    [Inject]
    private IDioramaConfigProvider m_Provider = null!;

    public override ShareStage Stage => ShareStage.Base;

    public override Task Give()
    {
        m_Player.BonusLevel = DioramaIndex;
        m_Diorama.SetIndex(DioramaIndex, m_Provider.GetDioramaConfiguration(DioramaIndex));
        m_Diorama.IncrementProgress(Enumerable.Range(0, Segment).Sum(m_Diorama.GetSegmentResources), m_Provider);
        return Task.CompletedTask;
    }
}
