/*
 * Runs two things side by side, the loading coroutine and the presentation of the match, and goes
 * on only when both are done. Each sets its own flag and then calls StartGameplay, which lets only
 * the later one through. What was instantiated for warming up is held in m_Instances and destroyed
 * on exit.
 */
using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>Loads what play must not wait for, while the match is still being presented.</summary>
public sealed class GameplayLoadingState(
    GameplayFlow flow,
    Instantiator instantiator,
    RoundManager rounds,
    BattleScreens screens,
    IWinStreak winStreak
) : IState
{
    /// <summary>Made only to be ready: of each kind of unit that may come.</summary>
    private readonly List<Thing> m_Instances = [];
    /// <summary>
    /// Either may become true first; StartGameplay needs both.
    /// </summary>
    private bool m_Loaded,
        m_AnimationDone;

    public Action OnLoadingDone { get; set; } = null!;

    public void OnEnter()
    {
        flow.Run(Load(rounds.CurrentRound!));
        screens.WhenMatchIsPresented(() =>
        {
            m_AnimationDone = true;
            StartGameplay();
        });
        winStreak.RequestFlagReset(rounds.CurrentRound!.LevelConfig.SupportWinStreak);
    }

    /// <summary>
    /// Setting the next state from OnLoadingDone leads here, so the warmed-up instances live only
    /// as long as loading does.
    /// </summary>
    public void OnExit()
    {
        foreach (var instance in m_Instances)
            instance.Destroy();
        m_Instances.Clear();
    }

    /// <summary>One thing a frame, so that the presentation goes on smoothly.</summary>
    private IEnumerator<Wait> Load(GameplayRoundConfig round)
    {
        yield return Wait.Frame;
        foreach (var mob in new[] { round.MobsConfiguration.AllyMobParameters, round.MobsConfiguration.EnemyMobParameters })
        {
            // A mob without a visual definition, or whose resource yields nothing, is passed over,
            // but its frame is still given up.
            if (mob.VisualDefinition?.UnitAnimator3DResource.Load() is { } look)
                m_Instances.Add(instantiator.Create(look, flow));
            yield return Wait.Frame;
        }
        foreach (var champion in new[] { round.ChampionsConfig.AllyChampionParameters, round.ChampionsConfig.RivalChampionParameters })
        {
            // A side may have no champion, and then costs no frame.
            if (champion is null)
                continue;
            // Both looks of a champion are loaded in the same frame, so two champions take two
            // frames for up to four instances.
            foreach (var link in new[] { champion.PlayerPrefabLink, champion.RivalPrefabLink })
                if (link.Load() is { } template)
                {
                    var instance = instantiator.Create(template, flow);
                    instance.Preload();
                    m_Instances.Add(instance);
                }
            yield return Wait.Frame;
        }
        Shaders.WarmUp(Content.Get<ShaderSet>("levels/shaders")!);
        yield return Crowd.Load();
        yield return Wait.For(screens.Prepare());
        m_Loaded = true;
        StartGameplay();
    }

    /// <summary>
    /// If loading ends while the match is still shown, the first call returns here and the
    /// presentation's callback makes the second, which passes; in the other order it is the
    /// coroutine that passes.
    /// </summary>
    private void StartGameplay()
    {
        if (!m_Loaded || !m_AnimationDone)
            return;
        screens.CloseMatch();
        OnLoadingDone();
    }
}
