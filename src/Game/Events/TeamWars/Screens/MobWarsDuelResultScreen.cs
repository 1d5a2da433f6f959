/*
 * Shows both duelists after a duel, with the winner enlarged under a trophy and the points the
 * player has gained. OnOpening fills the page from the properties, and the button closes it. After
 * a win, OnClosing opens the main war screen and passes the caller's callback on to it; after a
 * loss the callback runs from here.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class MobWarsDuelResultScreenProperties(DuelData duel, Action onScreenClosed) : MobWarsScreenProperties(onScreenClosed)
{
    /// <summary>
    /// The duel must have its rival by now, as OnOpening shows this profile without a check.
    /// </summary>
    public UserProfile Rival { get; } = duel.RivalProfile!;
    /// <summary>
    /// A duel without a result counts as lost, with 0 points.
    /// </summary>
    public DuelResultData Result { get; } = duel.ResultData ?? new(0, false);
}

/// <summary>Who has won the duel. A win leads on to the war, where its points are added.</summary>
public sealed class MobWarsDuelResultScreen : UIScreen<MobWarsDuelResultScreenProperties>
{
    [Inject]
    private MobWarsManager m_War = null!;

    [Inject]
    private PlayerProfileManager m_Profiles = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private MobWarsGround m_Ground = null!;
    private Duelist m_Player = null!,
        m_Rival = null!;
    private Text m_Title = null!,
        m_Points = null!;
    private Image m_Trophy = null!;
    private Button m_Continue = null!;
    private Particles m_Confetti = null!;

    private bool HasWon => Properties!.Result.PlayerWon;

    protected override void Build(Builder b) =>
        b.WarPage(this, out m_Ground, c =>
            c.Label(out m_Title, "page-title", "", size: new(960, 140), at: new(0, 640))
                .Piece(out m_Player, at: new(-270, 60))
                .Piece(out m_Rival, at: new(270, 60))
                .Image(out m_Trophy, "icons/trophy", size: new(220))
                .Child("Gain", g =>
                    g.Size(640, 190)
                        .At(0, -360)
                        .Panel("plate-gold")
                        .Column(w => w.Label(out m_Points, "paper-title", "").Label("note", "MobWars_Duel_ForTeam"), pad: new Edges(20, 10, 20, 0))
                )
                .Button(out m_Continue, "action", Localization.GetTranslation("OK_Button"), size: new(520, 160), at: new(0, -720))
                .Particles(out m_Confetti, "fx/canvas-confetti", p => p.Stop())
        );

    protected override void OnOpening()
    {
        m_Continue.OnClick(UI_Close);
        m_Ground.Show(m_War.LastSeenData.LeftTeam, m_War.LastSeenData.RightTeam);
        m_Player.Show(m_Profiles.PlayerProfile);
        m_Rival.Show(Properties!.Rival);
        m_Title.Value = Localization.GetTranslation(HasWon ? "MobWars_Duel_Won" : "MobWars_Duel_Lost");
        m_Points.Value = Localization.Compose(() =>
            "+ " + Localization.GetFormattedTranslation("MobWars_Contributors_Points", Properties.Result.PlayerPoints)
        );
        // Sorted out once, so that the scaling and the trophy's place below need no further test
        // of who has won.
        var (winner, loser) = HasWon ? (m_Player, m_Rival) : (m_Rival, m_Player);
        winner.ScaleTo(1.12f, 0.5f).Ease(Ease.OutBack);
        loser.ScaleTo(0.8f, 0.5f).Ease(Ease.OutCubic);
        // The trophy stands 340 above the winner: if the player, placed at (-270, 60), has won, it
        // goes to (-270, 400).
        m_Trophy.Rect.Anchored = winner.Rect.Anchored + new Vector2(0, 340);
        m_Trophy.PopUp();
        Sound.Post(HasWon ? "win" : "lose", this);
        if (HasWon)
            m_Confetti.Play();
    }

    /// <summary>
    /// Runs before OnClosed, which is why the callback can still be moved here.
    /// </summary>
    protected override void OnClosing()
    {
        if (!HasWon)
            return;
        // The main screen takes the callback over and calls it when it closes in turn. It must be
        // handed on before it is cleared below, and the clearing keeps OnClosed from calling it a
        // second time, too early.
        m_Frame.Open<MobWarsMainScreen>(new MobWarsScreenProperties(Properties!.OnScreenClosed));
        Properties.OnScreenClosed = null;
    }

    protected override void OnClosed() => Properties!.OnScreenClosed?.Invoke();
}
