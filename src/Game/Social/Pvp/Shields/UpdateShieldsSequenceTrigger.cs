using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>On the home page, the shields of the last level take their places.</summary>
public sealed class UpdateShieldsSequenceTrigger(PlayerShields shields, UIFrame frame) : ISequenceTrigger
{
    public SequenceOrder Order => SequenceOrder.Shields;

    public bool ShouldTriggerSequence => shields.ShownCount < shields.SavedShieldsCount;

    public IEnumerator<Wait> TriggerSequence()
    {
        var home = frame.GetScreen<MainMenuScreen>()!.HomeScreen;
        yield return Wait.For(home.ShowDioramaHomeScreen());
        yield return Wait.For(home.Below<PlayerShieldUI>(inactive: true)!.RefreshShieldsUi());
    }
}
