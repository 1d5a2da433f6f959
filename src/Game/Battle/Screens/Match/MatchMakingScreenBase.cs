/*
 * Gives the match screens their common frame: two walls, rays, the word between them and the
 * player's half. A subclass calls Build, adds a child named "Rival", and begins its own clip with
 * Come; "Leave" is the common way out. Two things then run side by side: the base class lets the
 * menu go after OpenTime, and the subclass reports the end of its presentation through the
 * properties. Neither waits for the other.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>
/// Two brick walls slam together over the main menu, one for each side of the coming fight, and draw apart over the arena.
/// Between them the game changes scenes.
/// </summary>
public abstract class MatchMakingScreenBase : UIScreen<MatchMakingScreenProperties>
{
    /// <summary>Seconds until the walls meet.</summary>
    protected const float Slam = 0.26f;

    /// <summary>How far the middle of the rival's half lies above the middle of the screen.</summary>
    protected const float RivalHeight = 490;

    /// <summary>
    /// Away is how far off a wall waits, Rest how far each one reaches past the middle, and Slant
    /// the turn of both in degrees.
    /// </summary>
    private const float Away = 1700,
        Rest = 60,
        Slant = 5;

    /// <summary>Seconds until the menu behind it may go.</summary>
    public float OpenTime = 1;

    [Inject]
    private LocalPlayer m_Player = null!;

    [Inject]
    private RoundManager m_RoundManager = null!;

    private Text m_Versus = null!;
    private RivalUISetup m_PlayerRankDisplay = null!;

    protected Text Versus => m_Versus;

    protected RivalUISetup PlayerRankDisplay => m_PlayerRankDisplay;

    /// <summary>
    /// There has to be a current round before a subclass reads this.
    /// </summary>
    protected GameplayRoundConfig Round => m_RoundManager.CurrentRound!;

    protected override void Build(Builder b)
    {
        b.Fill()
            .With<AnimatorTransition>(t => (t.OpenClip, t.CloseClip) = ("", "Leave"))
            .HitArea(out _)
            .Child("Walls", w =>
            {
                // The walls reach well beyond the screen, since the turn would otherwise bare its
                // corners.
                w.Fill(new Edges(-260, -420))
                    .Turn(new Vector3(0, 0, Slant))
                    .Child("Upper", c =>
                    {
                        c.Fill(new Edges(0, 0, 0, -Rest));
                        // Starts at half the height, which leaves this wall the upper half; the
                        // lower one ends there in the same way.
                        c.Node.Rect.AnchorMin = new(0, 0.5f);
                        BuildRivalsWall(c);
                    })
                    .Child("Lower", c =>
                    {
                        c.Fill(new Edges(0, -Rest, 0, 0)).Panel("wall-player");
                        c.Node.Rect.AnchorMax = new(1, 0.5f);
                    });
            })
            .Child("RivalRays", c => Rays(c, RivalHeight))
            .Child("PlayerRays", c => Rays(c, -RivalHeight))
            .Text(out m_Versus, "hero", t => t.Value = Localization.GetTranslation("MatchMaker_Title3"), size: new(900, 210), at: new(0, 6))
            .Child("Player", p => p.Size(1000, 580).At(0, -RivalHeight).Use(out m_PlayerRankDisplay, x => x.Frame = "portrait"))
            .Clip("Leave", 0.34f, k =>
                k.Active("RivalRays", false)
                    .Active("PlayerRays", false)
                    .On(Clock.Real)
                    .AnchorTo("Walls/Upper", new(0, Away), Ease.InQuad, at: 0.06f)
                    .AnchorTo("Walls/Lower", new(0, -Away), Ease.InQuad, at: 0.06f)
                    .ScaleTo("Versus", 0, Ease.InBack, seconds: 0.2f)
                    .ScaleTo("Rival", 0, Ease.InBack, seconds: 0.2f)
                    .ScaleTo("Player", 0, Ease.InBack, seconds: 0.2f)
            );

        static void Rays(Builder b, float height) =>
            b.Size(1060, 1060).At(0, height).Turn(new Vector3(0, 0, 8)).Image("pictures/rays", i => i.Alpha = 0.35f, size: new(1060, 1060));
    }

    /// <summary>
    /// Called in the middle of Build, when nothing of a subclass's own Build after the base call
    /// exists yet; an override must not rely on it.
    /// </summary>
    protected virtual void BuildRivalsWall(Builder b) => b.Panel("wall-rival");

    /// <summary>
    /// The player goes in as a list of one, since the display takes as many profiles as a side has.
    /// </summary>
    protected void ShowPlayer() => m_PlayerRankDisplay.RefreshRivalWithRankUI([m_Player.Profile]);

    /// <summary>The beginning of every presentation.</summary>
    protected ClipBuilder Come(ClipBuilder k) =>
        k.Active("RivalRays", true)
            .Active("PlayerRays", true)
            .AnchorTo("Walls/Upper", default, Ease.InQuad, from: new(0, Away), seconds: Slam)
            .AnchorTo("Walls/Lower", default, Ease.InQuad, from: new(0, -Away), seconds: Slam)
            .At(Slam, () => Sound.Post("versus", this))
            .PunchPosition("Walls", new(0, 26, 0), 3, at: Slam, seconds: 0.3f)
            .ScaleTo("Versus", 1, Ease.OutBack, from: 0, at: Slam, seconds: 0.3f)
            .ScaleTo("RivalRays", 1, Ease.OutSine, from: 0, at: Slam, seconds: 0.3f)
            .ScaleTo("PlayerRays", 1, Ease.OutSine, from: 0, at: Slam, seconds: 0.3f)
            .ScaleTo("Player", 1, Ease.OutBack, from: 0, at: Slam, seconds: 0.3f);

    /// <summary>
    /// Makes the transition added in Build the one this screen uses, so that closing plays "Leave".
    /// </summary>
    protected override void OnCreated() => Transition = Node.Get<AnimatorTransition>();

    protected override void OnOpened() => Run(LetMenuGo());

    private IEnumerator<Wait> LetMenuGo()
    {
        // With the usual values the walls have been shut for some 0.7 seconds by then, and hide
        // the change behind them.
        yield return Wait.Seconds(OpenTime);
        Properties!.OpenCallback();
    }
}
