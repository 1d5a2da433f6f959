using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>The player's stars. They count up as new ones land.</summary>
public sealed class StarsCollector : BaseCollector
{
    /// <summary>Nothing counts before it has flown in.</summary>
    public bool CountsOnlyArrivals;

    [Inject]
    private StarsManager m_StarsManager = null!;

    public StarsCollector()
    {
        Type = ERewardConfigType.Stars;
        Flight = Content.Get<Flight>("ui/flights/stars")!;
        Icon = "icons/star";
        DoAbbreviate = true;
    }

    protected override int Amount => m_StarsManager.Stars;

    protected override void OnEnable()
    {
        base.OnEnable();
        m_StarsManager.onStarsCollected.Listen(WhileOn, Refresh);
    }

    /// <summary>Others may be the player's already and not have set out yet.</summary>
    protected override int Before(int shown, int arriving) => CountsOnlyArrivals ? Math.Min(shown, Amount - arriving) : base.Before(shown, arriving);

    /// <summary>Those that fly in begin to count right after.</summary>
    private void Refresh(EGameLocation source, int amount)
    {
        if (!CountsOnlyArrivals)
            Refresh();
    }
}
