/*
 * Turns a track's signals into a timeline and runs it with two speakers. Init starts the timeline;
 * OnSignal sets up a speaker, or pauses the timeline and queues the message's keys, and
 * ShowNextMessage takes them one at a time as taps come in through ProcessInput. When the queue is
 * empty the speaker is cleared and the timeline resumes towards the next signal. The finish
 * callback runs when the timeline stops or the skip button is pressed. Track must be set before
 * Build, which reads it.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Plays a conversation. Its timeline stands still while somebody speaks: a tap ends his line, the next one goes on.</summary>
public sealed class StoryConversation : Component, ISignalReceiver
{
    private const float SignalGap = 0.08f;

    public StoryConversationTrack Track = null!;

    private readonly ConversationSpeaker[] m_Speakers = new ConversationSpeaker[2];
    private readonly Queue<string> m_Messages = new();
    private Timeline m_Director = null!;
    private Button m_Skip = null!;
    private ConversationSpeaker? m_CurrentSpeaker;
    private Action? m_FinishCallback;

    protected override void Build(Builder b) =>
        b.Fill()
            .Child("Stage", c =>
                c.Fill().Use(out m_Speakers[0], x => x.IsRight = false, "Left").Use(out m_Speakers[1], x => x.IsRight = true, "Right")
            )
            .Child("Input", c => c.Fill().HitArea(out _).With<PointerRelay>(relay => relay.Pressed += _ => ProcessInput()))
            .Child("Corners", c =>
                c.FillMiddle(KitLayout.PageWidth)
                    .Button(
                        out m_Skip,
                        "small-tin",
                        Localization.GetTranslation("StoryMode_Skip"),
                        size: new(380, 96),
                        at: new(-36, 60),
                        pin: Align.BottomRight
                    )
            )
            .Timeline(out m_Director, (Track.Signals.Count + 1) * SignalGap, k =>
            {
                // Three signals fall at 0.04, 0.12 and 0.20 seconds on a timeline of 0.32, so the
                // last one comes well before the end.
                foreach (var (index, signal) in Track.Signals.Index())
                    k.Signal((index + 0.5f) * SignalGap, signal);
            });

    public void Init(Action finishCallback)
    {
        m_FinishCallback = finishCallback;
        foreach (var speaker in m_Speakers)
            speaker.Hide();
        m_Skip.OnClick(NotifyFinish);
        m_Director.Stopped += NotifyFinish;
        m_Director.Play();
    }

    public void OnSignal(object data)
    {
        if (data is SpeakerSetUpSignalEmitter setUp)
            m_Speakers[setUp.Speaker].SetUp(setUp.SpeakerNameKey, setUp.Picture);
        // A set-up, or a message without keys, does not pause, so the timeline runs straight on to
        // the next signal.
        if (data is not SpeakerMessageSignalEmitter { TextKeys.Count: > 0 } message)
            return;
        m_Director.Pause();
        m_CurrentSpeaker = m_Speakers[message.Speaker];
        foreach (string key in message.TextKeys)
            m_Messages.Enqueue(key);
        ShowNextMessage(m_CurrentSpeaker);
    }

    private void ProcessInput()
    {
        // Before the first message and between messages there is no current speaker, and a tap
        // does nothing.
        if (m_CurrentSpeaker is { Completed: true })
            ShowNextMessage(m_CurrentSpeaker);
        else
            m_CurrentSpeaker?.CompleteMessage();
    }

    private void ShowNextMessage(ConversationSpeaker speaker)
    {
        if (m_Messages.TryDequeue(out string? key))
        {
            string text = Localization.GetTranslation(key);
            // 40 letters at 20 a second take 2 seconds.
            speaker.ShowMessage(text, text.Length / Track.SpeechSpeed);
            return;
        }
        speaker.Clear();
        m_CurrentSpeaker = null;
        m_Director.Resume();
    }

    private void NotifyFinish() => m_FinishCallback?.Invoke();
}
