/*
 * Shows a duel as a rocket on a track, with the player pushing right and the rival left.
 * InitDueling sets the rocket where the duel stands; ShowPointsNotification then starts
 * ShowPointsUpdate, which plays each side's waiting wins as one Move. Move reports to the duels
 * manager only after its flight, so the stored step and the rocket agree between moves.
 * InitDueling needs a rival's profile and should come before the first playback.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The duel's tug of war. It plays the moves that wait, and only then they count.</summary>
public sealed class MobWarsProgressBar : Component
{
    private const float HalfTrack = 165,
        TrackHeight = 28,
        InitialDelay = 1,
        FinalDelay = 1,
        DelayAfterExplosion = 0.5f,
        SecondsPerStep = 0.75f,
        TurnSeconds = 0.5f;

    [Inject]
    private MobWarsDuelsManager m_Duels = null!;

    [Inject]
    private PlayerProfileManager m_Profiles = null!;

    private Portrait m_Player = null!,
        m_Rival = null!;
    private Node m_Steps = null!,
        m_Indicator = null!,
        m_LeftBar = null!,
        m_RightBar = null!;
    private Chip m_RivalWon = null!;
    private Particles m_Explosion = null!;
    private Routine? m_Playback;
    private Tween? m_Flight;

    /// <summary>
    /// Wins that wait are the sum of both sides, so equal numbers do not cancel out: two against
    /// two are still played.
    /// </summary>
    public bool NeedsUpdate => m_Duels.IsDueling && Duel.PlayerWinsToNotify + Duel.RivalWinsToNotify > 0;
    public bool IsNotificationActive => m_Playback is { IsRunning: true };
    private DuelData Duel => m_Duels.DuelData;

    protected override void Build(Builder b)
    {
        b.Size(540, 100)
            .At(0, 2)
            .Child("Track", c => c.Size(2 * HalfTrack + 12, TrackHeight + 12).Panel("bar"))
            .Child(out m_LeftBar, c => c.Panel("bar-fill", p => p.Face = Palette.Of("red")))
            .Child(out m_RightBar, c => c.Panel("bar-fill"))
            .Child("Middle", c => c.Size(6, TrackHeight + 12).Panel("frame", p => p.Face = Rgba.White))
            .Child(out m_Steps, c => c.Size(0, 0))
            .Portrait(out m_Player, 68, at: new(20, 0), pin: Align.Left)
            .Portrait(out m_Rival, 68, at: new(-20, 0), pin: Align.Right)
            .Child(out m_Indicator, c =>
                c.Size(0, 0).Child("Rocket", r => r.Size(84, 84).Turn(new Vector3(0, 0, -45)).Image("icons/rocket", size: new(84)))
            )
            .Particles(out m_Explosion, "fx/canvas-confetti", p => p.Stop())
            .Piece(out m_RivalWon, x => (x.Height, x.TextStyle) = (48, "caption"), at: new(40, -56), pin: Align.BottomRight);
        // This label holds the rival's name, which is to be shown as written and not read as rich
        // text.
        m_RivalWon.Label.Rich = false;
        m_RivalWon.Face = "redDark";
    }

    protected override void OnCreate()
    {
        for (int step = 0; step < m_Duels.MaxSteps; step++)
        {
            var dot = Create<Image>(m_Steps, i => (i.Sprite, i.Alpha) = (Content.Sprite("pictures/disc"), 0.6f));
            dot.Rect.Place(new(12), new(PlaceOf(step), 0), Align.Center);
        }
    }

    protected override void OnEnable() => m_Profiles.OnPlayerProfileDataUpdated.Listen(WhileOn, ShowPlayer);

    /// <summary>
    /// m_Flight is whichever tween Move waits for, so this stops a turn as well as a push. The
    /// rocket may be left between steps until InitDueling places it again.
    /// </summary>
    protected override void OnDisable() => m_Flight?.Kill();

    /// <summary>Shows the duel as it stands, without the moves that wait.</summary>
    public void InitDueling()
    {
        ShowPlayer();
        m_Rival.Show(Duel.RivalProfile!.AvatarData);
        m_RivalWon.Text = "";
        // A step below zero means that the duel has no place yet: the rocket stands in the middle,
        // faces right, and neither bar is shown.
        bool isPlaced = Duel.DuelStep >= 0;
        m_Indicator.Scale = new(isPlaced && m_Duels.Step < m_Duels.WinningStep ? -1 : 1, 1, 1);
        Pose(isPlaced ? PlaceOf(m_Duels.Step) : 0);
    }

    /// <summary>A bar that is hidden stops; what it has not reported by then waits for the next time.</summary>
    public void ShowPointsNotification()
    {
        // Both numbers are handed over as they are now. Wins that arrive during the playback are
        // not in it and wait for the next call.
        if (NeedsUpdate && !IsNotificationActive)
            m_Playback = Run(ShowPointsUpdate(Duel.PlayerWinsToNotify, Duel.RivalWinsToNotify));
    }

    private void ShowPlayer() => m_Player.Show(m_Profiles.PlayerProfile.AvatarData);

    private IEnumerator<Wait> ShowPointsUpdate(int playerMoves, int rivalMoves)
    {
        yield return Wait.Seconds(InitialDelay);
        // Who is about to lose moves first.
        int[] turns = Duel.DuelStep <= m_Duels.WinningStep ? [playerMoves, -rivalMoves] : [-rivalMoves, playerMoves];
        // IsDueling is asked before each turn, so a duel that ends with the first gets no second.
        // From step 3 with a winning step of 5, two player wins and one rival win go 3, 5, 4.
        foreach (int steps in turns)
            if (steps != 0 && m_Duels.IsDueling)
                yield return Wait.For(Move(steps));
        yield return Wait.Seconds(FinalDelay);
        m_RivalWon.Text = "";
    }

    private IEnumerator<Wait> Move(int steps)
    {
        // The target stays on the track: of 10 steps, 4 more from step 8 end at 9. The sound, the
        // flight's length and the reported wins still go by the full 4.
        int to = Math.Clamp(m_Duels.Step + steps, 0, m_Duels.MaxSteps - 1),
            way = Math.Sign(steps);
        if (steps < 0)
            m_RivalWon.Text = Localization.GetFormattedTranslation("MobWars_duelWidget_rivalFeedback", Duel.RivalProfile!.Name, -steps);
        // Turns the rocket only if it faces the other way; a scale of 1 looks right and -1 left.
        if (m_Indicator.Scale.X != way)
            yield return m_Flight = m_Indicator.ScaleTo(way, TurnSeconds, Axis.X).Ease(Ease.InOutBack);
        Sound.Post(steps > 0 ? "duelPush" : "duelPushed", this);
        // Starts from where the rocket is and not from its step, so a duel without a place sets
        // off from the middle.
        yield return m_Flight = Tween
            .Value(m_Indicator.Rect.Anchored.X, PlaceOf(to), SecondsPerStep * Math.Abs(steps), Pose, owner: this)
            .Ease(Ease.InOutSine);
        if (to == 0 || to == m_Duels.MaxSteps - 1)
        {
            // A push to the right can only beat the rival, and one to the left the player.
            var beaten = steps > 0 ? m_Rival : m_Player;
            beaten.PunchScale(new(0.3f), DelayAfterExplosion);
            m_Explosion.Position = beaten.Rect.Center;
            m_Explosion.Scale = new(0.5f);
            m_Explosion.Play();
            Sound.Post("towerFall", this);
            yield return Wait.Seconds(DelayAfterExplosion);
        }
        // The sign is split into two counts, so steps of -2 report 0 for the player and 2 for the
        // rival. A move that is cut off never gets here, and its wins go on waiting.
        m_Duels.AddDuelWins(Math.Max(steps, 0), Math.Max(-steps, 0), to);
    }

    /// <summary>
    /// The half puts each step in the middle of its field, and the track's middle between two
    /// fields. With a winning step of 5, step 4 lies at -16.5, step 5 at 16.5 and step 0 at -148.5.
    /// </summary>
    private float PlaceOf(int step) => (step + 0.5f - m_Duels.WinningStep) / m_Duels.WinningStep * HalfTrack;

    /// <summary>The fill reaches from the middle to the rocket.</summary>
    private void Pose(float x)
    {
        m_Indicator.Rect.Anchored = new(x, 0);
        // At exactly 0 both bars are off. Otherwise one bar as long as the distance is centred at
        // half of it: for x = -100 it is 100 wide and sits at -50.
        m_LeftBar.Active = x < 0;
        m_RightBar.Active = x > 0;
        (x < 0 ? m_LeftBar : m_RightBar).Rect.Place(new(MathF.Abs(x), TrackHeight), new(x / 2, 0), Align.Center);
    }
}
