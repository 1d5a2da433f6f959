using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>A finger drags the cannon along its rail, while a fight waits for the first touch. The very first fight says it in words, too.</summary>
public sealed class HoldHand : Component
{
    /// <summary>Metres to each side of the cannon.</summary>
    private const float Reach = 2.6f;

    [Inject]
    private LevelManager m_Levels = null!;

    [Inject]
    private ProgressionManager m_Progression = null!;

    private Text m_Words = null!;
    private Node m_Hand = null!;
    private Tween? m_Moves;
    private float m_Aside;

    protected override void Build(Builder b) =>
        b.Fill()
            .Text(
                out m_Words,
                "heading",
                t => t.Value = Localization.GetTranslation("Battle_HoldAndMove"),
                size: new(900, 80),
                at: new(0, -882),
                pin: Align.Top
            )
            .Child(out m_Hand, f => f.Image(out _, "icons/hand", hand => hand.CatchesHits = false, size: new(190, 190), at: new(12, -45)));

    // Also where the fight stands still.
    protected override void OnEnable()
    {
        m_Words.Active = m_Progression.IsFTUE;
        m_Moves = Tween.Value(-Reach, Reach, 0.9f, aside => m_Aside = aside, owner: this).Ease(Ease.InOutSine).Loops(-1, back: true).On(Clock.Real);
    }

    protected override void OnDisable() => m_Moves?.Kill();

    protected override void OnLateUpdate()
    {
        if (m_Levels.CurrentLevel?.PlayerController.Cannon is { } cannon && Camera.Main is { } camera)
            m_Hand.Position = camera.ToScreen(cannon.ToWorld(new(m_Aside, 0, 0))) with { Z = 0 };
    }
}
