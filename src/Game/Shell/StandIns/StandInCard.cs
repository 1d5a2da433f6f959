/*
 * Base of the cards that stand in for outside services: a subclass builds the sheet and calls
 * Close with the answer. Close keeps the first answer, fades the card out and destroys it, and
 * OnDestroy hands the answer to Closed. A card destroyed without Close reports false. The UI
 * frames are blocked from OnCreate to OnDestroy.
 */
using Tumbrix.UI;

namespace Tumbrix.Shell;

/// <summary>A sheet over the whole game, which has finger and back key to itself. It answers exactly once, however it ends.</summary>
public abstract class StandInCard : Component
{
    private const float LeaveSeconds = 0.14f;

    /// <summary>Whether the player went through with it.</summary>
    public Action<bool>? Closed;

    [Inject]
    private IReadOnlyList<UIFrame> m_Frames = null!;

    private Node m_Sheet = null!;
    private Group m_Fade = null!;
    private bool? m_Answer;

    protected abstract void BuildSheet(Builder b);

    protected sealed override void Build(Builder b) =>
        b.Canvas(c => c.Group(out m_Fade).Child("Veil", v => v.Fill().Panel("veil")).Child(out m_Sheet, BuildSheet), order: StandInScreens.Order);

    /// <summary>
    /// An override must call this, or OnDestroy lifts blocks that were never requested.
    /// </summary>
    protected override void OnCreate()
    {
        foreach (var frame in m_Frames)
            frame.RequestUIInteractionBlock();
        Sound.Post("popupIn", this);
        m_Sheet.Scale = new(0.7f);
        m_Sheet.ScaleTo(1, 0.28f).Ease(Ease.OutBack).On(Clock.Real);
        m_Fade.Alpha = 0;
        Tween.Value(0f, 1f, 0.12f, alpha => m_Fade.Alpha = alpha, owner: this).On(Clock.Real);
    }

    protected override void OnUpdate()
    {
        if (Keys.Down(Key.Escape))
            Leave();
    }

    protected override void OnDestroy()
    {
        // The frames are released before Closed runs, so this card no longer blocks what the
        // callback opens.
        foreach (var frame in m_Frames)
            frame.RequestUIInteractionUnblock();
        Closed?.Invoke(m_Answer ?? false);
    }

    /// <summary>By the back key.</summary>
    protected virtual void Leave() => Close(false);

    protected void Close(bool answer)
    {
        // A second press during the 0.14 seconds of fading changes nothing.
        if (m_Answer is not null)
            return;
        m_Answer = answer;
        m_Sheet.ScaleTo(0.85f, LeaveSeconds).Ease(Ease.InQuad).On(Clock.Real);
        Tween.Value(1f, 0f, LeaveSeconds, alpha => m_Fade.Alpha = alpha, owner: this).On(Clock.Real).Then(Destroy);
    }
}
