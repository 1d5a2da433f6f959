namespace Tumbrix.Meta;

/// <summary>How far the player's base is, for whatever opens or grows with it. Decides whether the base is a diorama or a city.</summary>
public sealed class MetaProgress
{
    private readonly DioramaProgressController m_DioramaProgressController;
    private readonly PlayerDiorama m_PlayerDiorama;
    private readonly IDioramaConfigProvider m_Provider;
    private readonly ICity m_City;

    public MetaProgress(
        DioramaProgressController diorama,
        PlayerDiorama playerDiorama,
        IDioramaConfigProvider provider,
        ICity city,
        IRemoteConfig remote
    )
    {
        m_DioramaProgressController = diorama;
        m_PlayerDiorama = playerDiorama;
        m_Provider = provider;
        m_City = city;
        var config = remote.Get<CityConfig>();
        IsCityEnabled = config.Enabled;
        city.LoadConfigs(config.BalanceConfigIndex);
        Refresh();
    }

    public bool IsCityEnabled { get; }

    public bool IsInCityMeta { get; private set; }

    public bool HasAdvancedInDiorama => m_PlayerDiorama.DioramaIndex > 0;

    public bool HasAdvancedInCity => m_City.HasStarted;

    public bool CanTransitionFromDioramaToCity => IsCityEnabled && !m_City.IsTransitionCompleted;

    public int ProgressIndex => Controller.ProgressIndex;

    /// <summary>Who moves to the city starts it from nothing, but is no beginner: his rivals are as far as he was, and what he has built counts.</summary>
    public int HighestProgressIndex => Math.Max(ProgressIndex, m_DioramaProgressController.ProgressIndex);

    public int ProgressSegmentIndex => Controller.ProgressSegmentIndex;

    /// <summary>Counted from 1 over all dioramas: the one under construction.</summary>
    public int TotalSegmentIndex => Controller.TotalSegmentIndex;

    /// <summary>A city has no segment under construction: its town hall stands for whole dioramas.</summary>
    public int CompletedSegments => IsInCityMeta ? TotalSegmentIndex : TotalSegmentIndex - 1;

    public int ProgressSegmentSpentResources => Controller.ProgressSegmentSpentResources;

    public bool IsDamaged => Controller.IsDamaged;

    public string ProgressTrackingType => Controller.DioramaTrackingType;

    private IMetaProgressController Controller => IsInCityMeta ? m_City : m_DioramaProgressController;

    /// <summary>What the dioramas have opened doesn't close while the first building of the city goes up, which takes many battles.</summary>
    public bool IsChampionsLeagueLocked(int minDioramaIndex, int minDioramaSegmentIndex) =>
        Controller.IsChampionsLeagueLocked(minDioramaIndex, minDioramaSegmentIndex)
        && m_DioramaProgressController.IsChampionsLeagueLocked(minDioramaIndex, minDioramaSegmentIndex);

    public int GetProgressIndexByDioramaIndex(int dioramaIndex) => Controller.GetProgressIndexByDioramaIndex(dioramaIndex);

    /// <summary>A new player begins with the city. Who has built dioramas moves when he has completed one more.</summary>
    public void Refresh()
    {
        IsInCityMeta = IsCityEnabled && (!HasAdvancedInDiorama || HasAdvancedInCity || m_City.IsTransitionCompleted);
        UpdateProgress();
    }

    /// <summary>Who comes back from a city begins with the diorama that it was worth.</summary>
    public void UpdateProgress()
    {
        if (IsInCityMeta || m_City.ProgressIndex <= 0)
            return;
        if (m_PlayerDiorama is not { DioramaIndex: <= 0, DioramaSegmentIndex: <= 0, DioramaSegmentSpentResources: <= 0 })
            return;
        m_PlayerDiorama.UpdateProgressFromCity(m_City.ProgressIndex, m_Provider);
    }
}
