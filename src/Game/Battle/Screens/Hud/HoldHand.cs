using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>A finger drags the cannon along its rail, while a fight waits for the first touch.</summary>
public sealed class HoldHand : Component
{
    /// <summary>Metres from the cannon to the words, and to each side of it.</summary>
    private const float Ahead = 2.2f,
        Reach = 2.6f;

    [Inject]
    private LevelManager m_Levels = null!;

    private Text m_Words = null!;
    private Node m_Hand = null!;
    private Tween? m_Moves;
    private float m_Aside;

    protected override void Build(Builder b) =>
        b.Text(out m_Words, "heading", t => t.Value = Localization.GetTranslation("Battle_HoldAndMove"), size: new(900, 80))
            .Child(out m_Hand, f => f.Image(out _, "icons/hand", hand => hand.CatchesHits = false, size: new(190, 190), at: new(12, -45)));

    // Also where the fight stands still.
    protected override void OnEnable() =>
        m_Moves = Tween.Value(-Reach, Reach, 0.9f, aside => m_Aside = aside, owner: this).Ease(Ease.InOutSine).Loops(-1, back: true).On(Clock.Real);

    protected override void OnDisable() => m_Moves?.Kill();

    protected override void OnLateUpdate()
    {
        if (m_Levels.CurrentLevel?.PlayerController.Cannon is not { } cannon || Camera.Main is not { } camera)
            return;
        m_Words.Position = new(Screen.Width / 2f, camera.ToScreen(cannon.ToWorld(new(0, 0, Ahead))).Y, 0);
        m_Hand.Position = camera.ToScreen(cannon.ToWorld(new(m_Aside, 0, 0))) with { Z = 0 };
    }
}
