using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>A finger drags the cannon along its rail and shows how to play. It keeps clear of the gates, which the player reads meanwhile.</summary>
public sealed class HoldHand : Component
{
    /// <summary>Metres from the cannon to words of advice.</summary>
    public const float Ahead = 5.4f;

    /// <summary>Metres to each side of the cannon.</summary>
    private const float Reach = 2.6f;

    [Inject]
    private LevelManager m_Levels = null!;

    private Node m_Words = null!,
        m_Finger = null!;
    private Tween? m_Moves;
    private Text m_Advice = null!;
    private float m_Aside;

    /// <summary>A finger that was down before the chunk began doesn't fire.</summary>
    private bool m_MustLift;

    protected override void Build(Builder b) =>
        b.Child(out m_Words, w => w.Text(out m_Advice, "heading", size: new(900, 80)))
            .Child(out m_Finger, f => f.Image(out _, "icons/hand", hand => hand.CatchesHits = false, size: new(190, 190), at: new(12, -45)));

    protected override void OnEnable()
    {
        // Also where the fight stands still.
        m_Moves = Tween.Value(-Reach, Reach, 0.9f, aside => m_Aside = aside, owner: this).Ease(Ease.InOutSine).Loops(-1, back: true).On(Clock.Real);
        Advise(mustLift: Input.Pointer.Held);
    }

    protected override void OnDisable() => m_Moves?.Kill();

    protected override void OnLateUpdate()
    {
        if (m_Levels.CurrentLevel?.PlayerController.Cannon is not { } cannon || Camera.Main is not { } camera)
            return;
        if (m_MustLift && !Input.Pointer.Held)
            Advise(mustLift: false);
        m_Words.Position = camera.ToScreen(cannon.ToWorld(new(0, 0, Ahead))) with { Z = 0 };
        m_Finger.Position = camera.ToScreen(cannon.ToWorld(m_MustLift ? new(0, MathF.Abs(m_Aside), 0) : new(m_Aside, 0, 0))) with { Z = 0 };
    }

    private void Advise(bool mustLift)
    {
        m_MustLift = mustLift;
        m_Advice.Value = Localization.GetTranslation(mustLift ? "Battle_LiftFirst" : "Battle_HoldAndMove");
    }
}
