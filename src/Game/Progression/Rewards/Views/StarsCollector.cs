using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>The player's stars. They count up as new ones land.</summary>
public sealed class StarsCollector : BaseCollector
{
    [Inject]
    private StarsManager m_StarsManager = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private Routine? m_Settling;

    public StarsCollector()
    {
        Type = ERewardConfigType.Stars;
        Flight = Content.Get<Flight>("ui/flights/stars")!;
        Icon = "icons/star";
        DoAbbreviate = true;
    }

    protected override int Amount => m_StarsManager.Stars;

    protected override void OnCreate()
    {
        base.OnCreate();
        OnReceiveParticles += _ => SettleLater();
        OnIndividualParticleDone += _ => SettleLater();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        m_StarsManager.onStarsCollected.Listen(WhileOn, (_, _) => SettleLater());
    }

    /// <summary>Others may be the player's already and not have set out yet.</summary>
    protected override int Before(int shown, int arriving) => Math.Min(shown, Amount - arriving);

    private void SettleLater()
    {
        m_Settling?.Stop();
        m_Settling = Run(Settle());
    }

    private IEnumerator<Wait> Settle()
    {
        yield return Wait.For(RewardsEmitter.UntilAllHaveSetOut(m_Frame));
        Refresh();
    }
}
