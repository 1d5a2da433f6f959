using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>Who closes a window before the pack from it has opened finds the pack on the home page, not after the next battle.</summary>
public sealed class UnopenedPacks : Component
{
    /// <summary>Whoever gives a pack may open it himself.</summary>
    private const double Patience = 1;

    [Inject]
    private ArmoryBoosterPackController m_Packs = null!;

    [Inject]
    private GiveBoosterPackFullScreenPreMainMenuSequenceTrigger m_Opening = null!;

    [Inject]
    private HomeScreenSequenceRunner m_Home = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private double m_WaitingSince;

    /// <summary>The way into a level opens over the home page.</summary>
    private bool IsHomeQuiet => m_Home.IsQuiet && m_Frame.IsClear && m_Frame.GetTopScreen() is MainMenuScreen;

    protected override void OnEnable() => m_WaitingSince = Time.RealNow;

    protected override void OnUpdate()
    {
        if (m_Packs.CollectedBoosterPacksAmount == 0 || !IsHomeQuiet)
            m_WaitingSince = Time.RealNow;
        else if (Time.RealNow - m_WaitingSince > Patience)
            Run(m_Opening.TriggerSequence());
    }
}
