/*
 * Presents a rival who is known beforehand, under a banner that names the kind of attack. On
 * opening it picks the banner, fills in both sides, plays the entrance and starts a timer. When
 * the timer ends, the properties tell the waiting level that the presentation is over.
 */
using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>Before an attack that the player chose himself: there is nobody to look for.</summary>
public sealed class MatchMakerPvpAttackScreen : MatchMakingScreenBase
{
    private const string Show = "Show";

    public float VisibilityDuration = 3;

    [Inject]
    private MatchMaker m_MatchMaker = null!;

    [Inject]
    private ITruePvp m_Pvp = null!;

    private Node m_RevengeObj = null!,
        m_CounterAttackObj = null!,
        m_DirectAttackObj = null!;
    private RivalUISetup m_OpponentRivalUISetup = null!;

    protected override void Build(Builder b)
    {
        base.Build(b);
        // The name "Rival" matters: the "Leave" clip of the base class shrinks a child of that
        // name.
        b.Child("Rival", r =>
                r.Size(1000, 580)
                    .At(0, RivalHeight)
                    .Use(out m_OpponentRivalUISetup, x => x.ShowsShields = true)
                    .Child(out m_RevengeObj, c => Banner(c, "Battle_Revenge"))
                    .Child(out m_CounterAttackObj, c => Banner(c, "Battle_CounterAttack"))
                    .Child(out m_DirectAttackObj, c => Banner(c, "Battle_DirectAttack"))
            )
            .Clip(Show, Slam + 0.3f, k => Come(k).ScaleTo("Rival", 1, Ease.OutBack, from: 0, at: Slam, seconds: 0.3f));

        static void Banner(Builder b, string key) => b.Size(900, 120).At(0, 394).Text("title", Localization.GetTranslation(key), size: new(900, 120));
    }

    protected override void OnOpening()
    {
        // The three tests exclude each other, so one banner shows at most, and none for an attack
        // type such as RandomBattle.
        m_RevengeObj.Active = m_Pvp.CurrentAttackType == TruePvpAttackType.Revenge;
        m_CounterAttackObj.Active = m_Pvp.CurrentAttackType == TruePvpAttackType.CounterAttack;
        m_DirectAttackObj.Active = m_Pvp.CurrentAttackType == TruePvpAttackType.DirectAttack;
        ShowPlayer();
        // Without a current match, or with one that has no rivals, the rival's side gets an empty
        // list.
        m_OpponentRivalUISetup.RefreshRivalWithRankUI(m_MatchMaker.CurrentMatch?.Rivals ?? []);
        Anim.Play(Show);
        Run(Present());
    }

    /// <summary>
    /// The end depends on the timer and not on the clip, which is over after 0.56 of the 3 seconds.
    /// </summary>
    private IEnumerator<Wait> Present()
    {
        yield return Wait.Seconds(VisibilityDuration);
        Properties!.NotifyFinished();
    }
}
