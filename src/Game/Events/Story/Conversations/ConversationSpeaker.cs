using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>One side of a conversation: a toy, and the box in which his lines are typed out. While he listens he steps back into the shade.</summary>
public sealed class ConversationSpeaker : Component
{
    private const float ListeningScale = 0.82f,
        StepSeconds = 0.2f;
    private const int LettersPerBlip = 4;
    private static readonly Rgba s_Shade = new(0.55f, 0.55f, 0.72f, 1);

    public bool IsRight;

    private Node m_Figure = null!,
        m_Box = null!;
    private Image m_Character = null!,
        m_Indicator = null!;
    private Chip m_Name = null!;
    private Text m_Message = null!;
    private Tween? m_Typing;

    public bool Completed { get; private set; }

    protected override void Build(Builder b)
    {
        float side = IsRight ? 1 : -1;
        b.Size(1080, 1200)
            .Child(out m_Figure, c => c.Size(0, 0).At(side * 255, -70).Image(out m_Character, size: new(560, 560), at: new(0, 270)).Inactive())
            .Child(out m_Box, c =>
                c.Size(990, 340)
                    .At(0, -260)
                    .Panel("popup")
                    .Text(out m_Message, "story-line", size: new(880, 230), at: new(0, -4))
                    .Piece(
                        out m_Name,
                        x => (x.Height, x.TextStyle) = (84, "section"),
                        at: new(side * -50, 46),
                        pin: IsRight ? Align.TopRight : Align.TopLeft
                    )
                    .Image(out m_Indicator, "icons/play", size: new(64, 64), at: new(-36, 34), pin: Align.BottomRight)
                    .Inactive()
            );
        // The pictures all look to the right.
        m_Character.Scale = new(-side, 1, 1);
    }

    protected override void OnCreate() => m_Indicator.ScaleTo(1.2f, 0.4f).Ease(Ease.InOutSine).Loops(-1, back: true);

    public void SetUp(string nameKey, Sprite? picture)
    {
        Clear();
        m_Name.Text = Localization.GetTranslation(nameKey);
        m_Name.Face = IsRight ? "violet" : "blue";
        m_Character.Sprite = picture;
        m_Figure.Active = true;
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
        if ((int)letters / LettersPerBlip != m_Message.Shown / LettersPerBlip)
            Sound.Post(IsRight ? "storyMumble" : "storyChatter", this);
        m_Message.Shown = (int)letters;
    }
}
