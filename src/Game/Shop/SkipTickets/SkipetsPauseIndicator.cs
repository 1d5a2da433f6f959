namespace Tumbrix.Shop;

/// <summary>A pause sign on the corner of a ticket counter, while the player keeps his tickets.</summary>
public sealed class SkipetsPauseIndicator : Component
{
    [Inject]
    private SkipetsManager m_SkipetsManager = null!;

    private Node m_Paused = null!;

    protected override void Build(Builder b) =>
        b.Fill().Child(out m_Paused, c => c.Size(44, 44).Pin(Align.BottomLeft).At(34, -12).Panel("badge").Row(r => Bar(Bar(r)), gap: 5));

    protected override void OnEnable() => m_SkipetsManager.OnSkipetsPausedChanged.Listen(WhileOn, Refresh, now: true);

    private static Builder Bar(Builder b) => b.Child("Bar", c => c.Size(8, 22).Panel("card-flash", p => p.Radius = 3));

    private void Refresh() => m_Paused.Active = m_SkipetsManager is { AreSkipetsPaused: true, NbSkipetsOwned: > 0 };
}
