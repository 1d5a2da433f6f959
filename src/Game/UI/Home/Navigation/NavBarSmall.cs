using Tumbrix.Events;

namespace Tumbrix.UI;

/// <summary>What only the small bar has: the win streak. It stands below the play button, and so comes and goes with it and the decks.</summary>
public sealed class NavBarSmall : Component
{
    [Inject]
    private WinStreakManager m_WinStreakManager = null!;

    protected override void Build(Builder b) => b.Size(0, 0).Pin(Align.Bottom).At(22, -Footer.StreakRoom);

    protected override void OnCreate()
    {
        if (m_WinStreakManager.IsFeatureEnabled)
            CreateWinStreakWidget();
        else
            m_WinStreakManager.OnFeatureEnabled.Listen(this, CreateWinStreakWidget);
    }

    private void CreateWinStreakWidget() => m_WinStreakManager.CreateWidget(this);
}
