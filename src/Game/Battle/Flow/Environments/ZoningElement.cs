namespace Tumbrix.Battle;

/// <summary>Something in an arena that takes the colours of the base under attack.</summary>
public abstract class ZoningElement : Component
{
    public ZoningType ZoningType;

    [Inject]
    private ZoningManager m_ZoningManager = null!;

    public abstract void ApplyZoning(ZoningData zoning);

    protected override void OnEnable() => m_ZoningManager.Register(this);

    protected override void OnDestroy() => m_ZoningManager.Unregister(this);
}
