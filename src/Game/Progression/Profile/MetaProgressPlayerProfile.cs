using Tumbrix.Meta;

namespace Tumbrix.Progression;

/// <summary>How far another player's base is built.</summary>
public sealed class MetaProgressPlayerProfile(DioramaBase? diorama, CityDioramaData? city = null)
{
    private CityDioramaData? m_City = city;

    public DioramaBase? Diorama => diorama;

    /// <summary>His city; or, where he has none, one that suits his diorama and stays the same from then on.</summary>
    public CityDioramaData GetCity(CitySettings settings) =>
        m_City is { IsEmpty: false } ? m_City : m_City = CityDioramaData.FromDioramaBase(diorama!, settings);

    public int GetDioramaIndex() => diorama?.DioramaIndex ?? 0;

    public bool HasShield() => diorama?.HasShield ?? false;

    /// <summary>Shows the base complete.</summary>
    public void SetFull()
    {
        m_City?.SetFull();
        if (diorama is null)
            return;
        diorama.OverrideDioramaSegmentIndexFromGameplay(diorama.SegmentsCount - 1);
        diorama.OverrideDioramaSegmentSpentResourcesFromGameplay(diorama.GetSegmentResources(diorama.DioramaSegmentIndex));
    }
}
