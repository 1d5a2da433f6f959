using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>The farewell to the islands: the number that the player has reached rises as a trophy, and clouds close over it.</summary>
public sealed class LeaveDioramaSequence : Component
{
    /// <summary>As the camera sees it.</summary>
    private static readonly Vector3 s_Below = new(0, -8, 13),
        s_Shown = new(0, -1.9f, 13),
        s_Above = new(0, 7, 13);

    /// <summary>They part the trophy from the island behind it, which may be built in the shape of a number too.</summary>
    private static readonly Vector3[] s_Clouds = [new(-1.7f, -1.5f, 17), new(1.7f, -1.5f, 17), new(0, -0.6f, 18), new(0, -2.6f, 17)];

    public int MementoLevel;

    [Inject]
    private UIFrame m_UiFrame = null!;

    private DioramaMemento m_Memento = null!;
    private Particles m_Confetti = null!;

    protected override void Build(Builder b) =>
        b.Use(out m_Memento, new Template<DioramaMemento>(x => x.Number = MementoLevel))
            .Particles(out m_Confetti, "fx/base-done", p => p.LocalPosition = s_Shown + new Vector3(0, 0, 4));

    public IEnumerator<Wait> TriggerLeaveDioramaRoutine()
    {
        if (Camera.Main is { } camera)
        {
            Position = camera.Position;
            Rotation = camera.Rotation;
        }
        m_Memento.Scale = new(1.2f);
        m_Memento.LocalPosition = s_Below;
        Sound.Post("cityRise", this);
        foreach (var place in s_Clouds)
        {
            var cloud = Create(new Template<Model>(m => m.File = "cloud"), this, m => m.LocalPosition = place);
            cloud.Scale = default;
            cloud.ScaleTo(0.85f, 0.7f).Ease(Ease.OutBack);
        }
        Tween.Value(-380f, -12, 1.2f, yaw => m_Memento.LocalEuler = new(-10, yaw, 0), owner: this).Ease(Ease.OutCubic);
        yield return m_Memento.LocalMoveTo(s_Shown, 0.9f).Ease(Ease.OutBack);
        m_Confetti.Play();
        bool isDone = false;
        m_UiFrame.Open<LeaveDioramaMetaTransitionPopup>(new MetaTransitionPopupProperties(() => isDone = true));
        yield return Wait.Until(() => isDone);
        Sound.Post("cameraAway", this);
        m_Memento.LocalMoveTo(s_Above, 0.6f).Ease(Ease.InBack);
        yield return Create<CloudCover>(this).Close();
    }
}
