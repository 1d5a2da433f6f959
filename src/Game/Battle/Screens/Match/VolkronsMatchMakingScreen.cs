using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>For levels with a guest: his card stands in the player's deck, on the place of the one that he replaces.</summary>
public sealed class VolkronsMatchMakingScreen : MatchMakingScreen
{
    public CardConfig CardConfig = Content.Get<CardConfig>("cards/wizard")!;

    [Inject]
    private IArmory m_ArmoryManager = null!;

    protected override ITemplate<DifficultyIndicatorController> MakeDifficultyIndicator() => new Template<VolkronsDifficultyIndicator>();

    protected override void OnOpening()
    {
        base.OnOpening();
        if (m_ArmoryManager.GetCard(CardConfig.Id) is not { } guest)
            return;
        PlayerRankDisplay.OverrideCardVisual(guest);
        DecksContainer.OverrideCardVisual(guest);
    }
}
