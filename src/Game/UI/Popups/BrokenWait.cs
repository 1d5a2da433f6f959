using Tumbrix.Core;

namespace Tumbrix.UI;

/// <summary>
/// A message that keeps the finger away until an answer comes would stay for ever when something breaks on the way.
/// Then it makes way for the news that something went wrong.
/// </summary>
public sealed class BrokenWait : ITick, IDisposable
{
    private readonly UIFrame m_Frame;
    private bool m_HasBroken;

    public BrokenWait(UIFrame frame)
    {
        m_Frame = frame;
        Log.Written += Note;
    }

    public void Dispose() => Log.Written -= Note;

    void ITick.Tick()
    {
        if (!m_HasBroken)
            return;
        m_HasBroken = false;
        if (m_Frame.GetScreen<GenericMessagePopup>() is { State: ScreenState.Opened, MayBeDismissed: false } message)
            message.UpdateMessage(Localization.GetTranslation("ErrorPopup_Text"), canBeClosed: true);
        if (!m_Frame.IsOpen<LoadingUI>() && m_Frame.GetScreen<MessagePopup>() is not { State: ScreenState.Opened, HoldsInput: true })
            return;
        m_Frame.TryClose<LoadingUI>();
        m_Frame.TryClose<MessagePopup>();
        m_Frame.Open<ErrorPopup>();
    }

    private void Note(LogLine line) => m_HasBroken |= line.Kind == LogKind.Exception;
}
