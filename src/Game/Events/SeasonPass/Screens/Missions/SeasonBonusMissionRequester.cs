/*
 * Shows which round of missions the player has finished and a button for the next one. The
 * missions list that holds it calls Init once with its type and a refresh callback, then turns the
 * strip on when all its missions are claimed. Enabling it reads the round numbers afresh from the
 * seasons manager.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Offers another, harder round to a player who has claimed all missions of the day.</summary>
public sealed class SeasonBonusMissionRequester : Component
{
    private const string RoundKey = "Season_DailyMissions_Round";

    [Inject]
    private ISeasonsManager m_SeasonsManager = null!;

    private Text m_Iteration = null!;
    private Button m_NextRound = null!;

    protected override void Build(Builder b) =>
        b.Strip(Align.Top, 160)
            .Panel("plate-gold")
            .Row(
                r =>
                    r.Image("icons/trophy", size: new(104, 104))
                        .Column(
                            c => c.Flex().Label(out m_Iteration, "paper-heading", "", Align.Left).Label("strong", "Season_BonusMissions", Align.Left),
                            align: Align.Left
                        )
                        .Button(out m_NextRound, "small", " ", "icons/play"),
                gap: 18,
                pad: new Edges(22, 8, 26, 0)
            );

    public void Init(SeasonMissionsContainerType type, Action onRequestCallback) =>
        m_NextRound.OnClick(() =>
        {
            // The request goes first, because the callback redraws the list from whatever missions
            // the manager then holds.
            m_SeasonsManager.RequestBonusMissions(type);
            onRequestCallback();
        });

    protected override void OnEnable()
    {
        // BonusIteration counts the extra draws, so the round on show is one more: with 0 extra
        // draws the label says 1 and the button 2.
        m_Iteration.Value = Localization.GetFormattedTranslation(RoundKey, m_SeasonsManager.BonusIteration + 1);
        m_NextRound.Caption = Localization.GetFormattedTranslation(RoundKey, m_SeasonsManager.BonusIteration + 2);
    }
}
