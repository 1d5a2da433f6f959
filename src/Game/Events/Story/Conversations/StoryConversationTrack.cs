namespace Tumbrix.Events;

/// <summary>A conversation: who steps up, and who says what, in order.</summary>
public sealed class StoryConversationTrack : Asset
{
    /// <summary>Letters a second.</summary>
    public float SpeechSpeed = 20;

    public List<SpeakerSignalEmitter> Signals = [];

    public override IEnumerable<string> Validate()
    {
        if (SpeechSpeed <= 0 || Signals.Exists(signal => signal.Speaker is not (0 or 1)))
            yield return "the SpeechSpeed is above 0, and a Speaker is 0 or 1";
    }
}

public abstract class SpeakerSignalEmitter
{
    /// <summary>0 stands on the left, 1 on the right.</summary>
    public int Speaker;
}

public sealed class SpeakerSetUpSignalEmitter : SpeakerSignalEmitter
{
    public string SpeakerNameKey = "";
    public Sprite? Picture;
}

public sealed class SpeakerMessageSignalEmitter : SpeakerSignalEmitter
{
    public List<string> TextKeys = [];
}
