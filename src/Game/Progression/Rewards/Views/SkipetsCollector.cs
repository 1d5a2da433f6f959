using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>The player's skip tickets. They count up as new ones land.</summary>
public sealed class SkipetsCollector : BaseCollector
{
    [Inject]
    private SkipetsManager m_SkipetsManager = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private bool m_HasMore;

    public SkipetsCollector()
    {
        Type = ERewardConfigType.Skipets;
        Flight = Content.Get<Flight>("ui/flights/tickets")!;
        Icon = "icons/ticket";
    }

    protected override int Amount => m_SkipetsManager.NbSkipetsOwned;

    protected override void OnEnable()
    {
        base.OnEnable();
        m_SkipetsManager.OnNbSkipetsUpdated.Listen(WhileOn, OnChanged);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        OnReceiveParticles += _ => m_HasMore = false;
    }

    /// <summary>New ones may still fly in after a purchase's other rewards, which keep the finger away until then.</summary>
    protected override void OnUpdate()
    {
        if (!m_HasMore || !m_Frame.IsInteractable)
            return;
        m_HasMore = false;
        Refresh();
    }

    private void OnChanged(int total, int change)
    {
        m_HasMore = change > 0;
        if (!m_HasMore)
            Refresh();
    }
}
