using Tumbrix.Core;

namespace Tumbrix.UI;

/// <summary>Today's date in words, in the text beside it.</summary>
public sealed class TodayLongDateDisplay : Component
{
    [Inject]
    private IDateTimeProvider m_Clock = null!;

    protected override void OnEnable() => Get<Text>()!.Value = m_Clock.Today.ToString("D", Localization.Culture);
}
