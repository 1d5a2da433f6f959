/*
 * Types out one side's lines and shows who is talking. The conversation calls SetUp to name and
 * picture a toy, then ShowMessage for each line: a tween reveals the letters through Type and
 * raises Completed at the end, which the conversation reads to tell whether a tap finishes the
 * line or asks for the next. Each change between speaking and listening passes through Step.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>One side of a conversation: a toy, and the box in which his lines are typed out. While he listens he steps back into the shade.</summary>
public sealed class ConversationSpeaker : Speaker
{
    private const float ListeningScale = 0.82f,
        StepSeconds = 0.2f;
    private const int LettersPerBlip = 4;
    private static readonly Rgba s_Shade = new(0.55f, 0.55f, 0.72f, 1);

    private Image m_Indicator = null!;
    private Chip m_Name = null!;
    private Tween? m_Typing;

    public bool Completed { get; private set; }

    protected override void BuildBox(Builder b)
    {
        base.BuildBox(b);
        b.Piece(out m_Name, x => (x.Height, x.TextStyle) = (84, "section"), at: new(Side * -50, 46), pin: IsRight ? Align.TopRight : Align.TopLeft)
            .Child("Next", c =>
                c.Size(64, 64).Pin(Align.BottomRight).At(-36, 34).With<ScaleAnimation>(Beat).Image(out m_Indicator, "icons/play", size: new(64, 64))
            );

        static void Beat(ScaleAnimation beat)
        {
            beat.Curve = new(new(0, 1), new(0.5f, 1.2f), new(1, 1));
            beat.Duration = 0.8f;
            beat.Loop = true;
        }
    }

    public void SetUp(string nameKey, Sprite? picture)
    {
        Show();
        Clear();
        m_Name.Text = Localization.GetTranslation(nameKey);
        m_Name.Face = IsRight ? "violet" : "blue";
        m_Character.Sprite = picture;
        m_Figure.Scale = default;
    }

    public void ShowMessage(string text, float duration)
    {
        Step(isSpeaking: true);
        m_Box.PunchScale(new(0.03f), StepSeconds, 1);
        m_Character.PunchRotation(new(0, 0, 4), MathF.Min(duration, 0.8f), 4);
        m_Message.Value = text;
        m_Message.Shown = 0;
        m_Typing = Tween.Value(0f, m_Message.Length, duration, Type, owner: this).Then(() => m_Indicator.Active = Completed = true);
    }

    public void CompleteMessage() => m_Typing?.Finish();

    public void Clear()
    {
        m_Typing?.Kill();
        Step(isSpeaking: false);
    }

    private void Step(bool isSpeaking)
    {
        // Lowered again with each step, so a tap during a new line does not find the flag of the
        // previous one.
        m_Indicator.Active = Completed = false;
        m_Box.Active = isSpeaking;
        m_Character.Color = isSpeaking ? Rgba.White : s_Shade;
        m_Figure.StopTweens();
        m_Figure.ScaleTo(isSpeaking ? 1 : ListeningScale, StepSeconds).Ease(Ease.OutBack);
        if (isSpeaking)
            ToFront();
    }

    private void Type(float letters)
    {
        // Whole division gives one blip for four letters: from 3 to 4 the group goes from 0 to 1
        // and sounds, from 4 to 5 it stays. Shown still holds the last count here, so it is set
        // afterwards.
        if ((int)letters / LettersPerBlip != m_Message.Shown / LettersPerBlip)
            Sound.Post(IsRight ? "storyMumble" : "storyChatter", this);
        m_Message.Shown = (int)letters;
    }
}
