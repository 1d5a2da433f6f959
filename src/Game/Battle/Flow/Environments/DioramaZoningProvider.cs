using Tumbrix.Meta;

namespace Tumbrix.Battle;

/// <summary>The player fights in the colours of the base that he attacks; where no single rival has one, in any.</summary>
public sealed class DioramaZoningProvider
{
    private readonly MatchMaker m_MatchMaker;
    private readonly DioramaProgressionDescriptor m_DioramaProgressionDescriptor;
    private readonly ZoningManager m_ZoningManager;

    public DioramaZoningProvider(MatchMaker matchMaker, DioramaProgressionDescriptor descriptor, ZoningManager zoningManager, Lifetime lifetime)
    {
        m_MatchMaker = matchMaker;
        m_DioramaProgressionDescriptor = descriptor;
        m_ZoningManager = zoningManager;
        m_MatchMaker.OnMatchMakerSetup.Listen(lifetime, OnMatchCreated);
    }

    private void OnMatchCreated(Match match)
    {
        if (match.GameMode == GameMode.Normal)
            m_ZoningManager.SetZoning(m_DioramaProgressionDescriptor.GetZoningData(match.Rivals![0].MetaProgress.GetDioramaIndex()));
        else
            m_ZoningManager.SetRandomZoning();
    }
}
