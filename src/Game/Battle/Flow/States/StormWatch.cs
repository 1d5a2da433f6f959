using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Sees when nobody storms a base any more. A champion whose lane leads past it stands at its end for good, and counts no longer.</summary>
public sealed class StormWatch
{
    /// <summary>A champion may stand so long before he strikes, and the last blow is still seen.</summary>
    private const float Patience = 1.5f;

    /// <summary>Seconds between two looks.</summary>
    private const float LooksEvery = 0.25f;

    /// <summary>Metres: who is jostled on his place gets nowhere.</summary>
    private const float Step = 0.25f;

    private readonly List<ChampionBridge> m_Champions = [];
    private Vector3 m_Places;
    private double m_LastStep,
        m_NextLook;

    public bool IsOver()
    {
        if (Time.Now >= m_NextLook)
            Look();
        return Time.Now > m_LastStep + Patience;
    }

    private void Look()
    {
        m_NextLook = Time.Now + LooksEvery;
        m_Champions.Clear();
        Scenes.All(m_Champions).RemoveAll(champion => champion.TeamId != 0 || !champion.IsAliveInWorld);
        var places = Vector3.Zero;
        foreach (var champion in m_Champions)
            places += champion.Position;
        if (GameController.GetUnitCount(0) > m_Champions.Count || Vector3.Distance(places, m_Places) > Step)
            (m_LastStep, m_Places) = (Time.Now, places);
    }
}
