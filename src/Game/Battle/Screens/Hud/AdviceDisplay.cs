using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>Says at the cannon what to do, and shows it with a finger. It covers nothing but the cannon: the player aims at all that lies ahead of it.</summary>
public sealed class AdviceDisplay : Component
{
    /// <summary>Metres from the cannon to the words.</summary>
    private const float Ahead = 2.2f;

    /// <summary>Metres that the finger goes to each side of the cannon, and up from it.</summary>
    private const float Reach = 2.6f,
        Lift = 0.9f;

    private static readonly Dictionary<Advice, string> s_Words = new()
    {
        [Advice.HoldAndMove] = "Battle_HoldAndMove",
        [Advice.Move] = "Battle_NowMove",
        [Advice.LetGo] = "Cannon_ChampionWaits",
    };

    [Inject]
    private LevelManager m_Levels = null!;

    private Adviser m_Adviser = null!;
    private Text m_Words = null!;
    private Node m_Hand = null!;
    private Tween? m_Moves;
    private Advice m_Advice;
    private float m_Aside;

    public FightStage Stage { get; set; }

    protected override void Build(Builder b) =>
        b.Text(out m_Words, "heading", size: new(900, 80))
            .Child(out m_Hand, f => f.Image(out _, "icons/hand", hand => hand.CatchesHits = false, size: new(190, 190), at: new(12, -45)));

    protected override void OnCreate()
    {
        m_Adviser = Instantiator.New<Adviser>();
        m_Words.Active = m_Hand.Active = false;
    }

    // The finger moves also where the fight stands still.
    protected override void OnEnable() =>
        m_Moves = Tween.Value(-Reach, Reach, 0.9f, aside => m_Aside = aside, owner: this).Ease(Ease.InOutSine).Loops(-1, back: true).On(Clock.Real);

    protected override void OnDisable() => m_Moves?.Kill();

    protected override void OnLateUpdate()
    {
        if (Stage == FightStage.Over || m_Levels.CurrentLevel?.PlayerController.Cannon is not { } cannon || Camera.Main is not { } camera)
        {
            Show(Advice.None);
            return;
        }
        float place = cannon.MovingElement.LocalPosition.X;
        Show(m_Adviser.Advise(Stage, Input.Pointer.Held, place, place + FingerBeside(camera, cannon), cannon.ShootFever.IsFeverFull, Time.Delta));
        if (m_Advice == Advice.None)
            return;
        m_Words.Position = new(Screen.Width / 2f, camera.ToScreen(cannon.ToWorld(new(0, 0, Ahead))).Y, 0);
        Vector3 finger = m_Advice == Advice.LetGo ? new(0, 0, Lift * MathF.Abs(m_Aside) / Reach) : new(MiddleBeside(cannon) + m_Aside, 0, 0);
        m_Hand.Position = camera.ToScreen(cannon.ToWorld(finger)) with { Z = 0 };
    }

    /// <summary>The finger goes only where the cannon can: beside one at the edge of the road it would leave the picture.</summary>
    private static float MiddleBeside(Cannon cannon)
    {
        float place = cannon.MovingElement.LocalPosition.X,
            room = MathF.Max(0, cannon.MovingElement.Limit - Reach);
        return Math.Clamp(place, -room, room) - place;
    }

    /// <summary>Metres.</summary>
    private static float FingerBeside(Camera camera, Cannon cannon)
    {
        float muzzle = camera.ToScreen(cannon.Position).X,
            metre = camera.ToScreen(cannon.ToWorld(Vector3.UnitX)).X - muzzle;
        return (Input.Pointer.Position.X - muzzle) / metre;
    }

    private void Show(Advice advice)
    {
        if (advice == m_Advice)
            return;
        m_Advice = advice;
        m_Words.Active = m_Hand.Active = advice != Advice.None;
        if (m_Hand.Active)
            m_Words.Value = Localization.GetTranslation(s_Words[advice]);
    }
}
