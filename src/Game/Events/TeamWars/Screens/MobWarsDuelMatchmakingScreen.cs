/*
 * Plays a short search for a rival, starts the duel and closes by itself. OnOpening sets the page
 * up with the rival hidden, and OnOpened runs Search, which shows random faces and hands the last
 * of them to the duels manager. The caller's callback runs when the screen has closed.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Faces whirl by, and the duel begins against the last one.</summary>
public sealed class MobWarsDuelMatchmakingScreen : UIScreen<MobWarsScreenProperties>
{
    /// <summary>
    /// The first is the time for the whole whirl, not for one face: ten faces stand for 0.1 seconds
    /// each. The second lets the player look at the chosen rival.
    /// </summary>
    private const float AvatarAnimationTime = 1,
        ClosingDelay = 2;

    [Inject]
    private MobWarsManager m_War = null!;

    [Inject]
    private PlayerProfileManager m_Profiles = null!;

    [Inject]
    private RivalsGenerator m_Rivals = null!;

    private MobWarsGround m_Ground = null!;
    private Text m_Title = null!;
    private Duelist m_Player = null!,
        m_Rival = null!;

    protected override void Build(Builder b) =>
        b.WarPage(this, out m_Ground, c =>
            c.Label(out m_Title, "page-title", "", size: new(960, 220), at: new(0, 560))
                .Piece(out m_Player, at: new(-290, 60))
                .Piece(out m_Rival, at: new(290, 60))
                .Versus(new(0, 110), Align.Center)
                .Child("Rule", r =>
                    r.Size(960, 190)
                        .At(0, -420)
                        .Panel("plate")
                        .Row(
                            w =>
                                w.Image("icons/brick", size: new(120))
                                    .Label("notice", "MobWars_Duel_Rule", size: new(640, 160))
                                    .Image("icons/rocket", size: new(120)),
                            gap: 20
                        )
                )
        );

    protected override void OnOpening()
    {
        m_Ground.Show(m_War.LastSeenData.LeftTeam, m_War.LastSeenData.RightTeam);
        m_Title.Value = Localization.GetTranslation("MobWars_Duel_Searching");
        m_Player.Show(m_Profiles.PlayerProfile);
        m_Rival.Active = false;
    }

    protected override void OnOpened() => Run(Search());

    protected override void OnClosed() => Properties!.OnScreenClosed?.Invoke();

    private IEnumerator<Wait> Search()
    {
        m_Rival.Active = true;
        // There must be at least one turn, because rival is null until the loop sets it and
        // StartDuel needs it.
        int count = Rng.IntTo(8, 11);
        UserProfile rival = null!;
        for (int i = 0; i < count; i++)
        {
            // Drawn anew for each face, so generic and other rivals mix at about even odds.
            rival = m_Rivals.GetRandomRival(generic: Rng.Float() < 0.5f);
            m_Rival.Show(rival);
            Sound.Post("notch", this);
            yield return Wait.Seconds(AvatarAnimationTime / count);
        }
        m_Title.Value = Localization.GetTranslation("MobWars_DuelWidget_ReadyToFight");
        m_Rival.PunchScale(new(0.15f), 0.4f, vibrato: 3);
        Sound.Post("duelFound", this);
        yield return Wait.Seconds(ClosingDelay);
        // The duel starts before the screen closes, so the callback in OnClosed runs after
        // StartDuel has been called.
        m_War.DuelsManager.StartDuel(rival);
        UI_Close();
    }
}
