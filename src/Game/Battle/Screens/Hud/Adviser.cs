using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>Where a fight stands for the finger.</summary>
public enum FightStage
{
    Over,

    /// <summary>It begins with the first touch.</summary>
    Waiting,

    /// <summary>The player looked away. It goes on with his next touch.</summary>
    StandsStill,

    Running,
}

public enum Advice
{
    None,
    HoldAndMove,

    /// <summary>To who holds and has never moved, and to a learner who points beside the cannon and waits for it to come.</summary>
    Move,
    LetGo,
}

/// <summary>
/// Chooses the one advice that helps the player at his cannon now.
/// Who has done a thing three times knows it, and is told again only when he doesn't do it for long. That a held cannon can be moved he sees at once.
/// </summary>
public sealed class Adviser(PlayerData player)
{
    /// <summary>Seconds without an advice: for the very first champion, for a learner, for who knows, and for who keeps his champion for the right moment.</summary>
    private const float FirstPatience = 0.5f,
        ShortPatience = 2,
        LongPatience = 6,
        ChampionPatience = 20;

    /// <summary>A finger that lies for less only taps, and its owner goes on waiting for an advice.</summary>
    private const float TapSeconds = 0.4f;

    /// <summary>So long and so far the finger steers who means it.</summary>
    private const float SteeredSeconds = 1,
        SteeredMetres = 1;
    private const float Beside = 2;

    private FightStage m_Stage;
    private Advice m_Wanted;
    private bool m_IsHolding,
        m_HasSteered,
        m_PointsBeside,
        m_IsChampionReady;

    /// <summary>Seconds since the finger came or left, and since the advice would have helped.</summary>
    private float m_Steady,
        m_Waited;

    /// <summary>Where the finger found the cannon.</summary>
    private float m_From;

    /// <param name="place">The cannon's, in metres to the side.</param>
    /// <param name="finger">The same of the finger.</param>
    /// <param name="seconds">Since the last call.</param>
    public Advice Advise(FightStage stage, bool isHolding, float place, float finger, bool isChampionReady, float seconds)
    {
        bool isNewStage = stage != m_Stage;
        if (isNewStage || isHolding != m_IsHolding)
            (m_Stage, m_IsHolding, m_HasSteered, m_Steady, m_From) = (stage, isHolding, false, 0, place);
        m_Steady += seconds;
        m_PointsBeside = MathF.Abs(finger - place) > Beside;
        if (stage == FightStage.Running)
            Learn(place, hasSentChampion: m_IsChampionReady && !isChampionReady);
        m_IsChampionReady = isChampionReady;
        var wanted = Choose();
        m_Waited = isNewStage || wanted != m_Wanted ? 0 : m_Waited + seconds;
        m_Wanted = wanted;
        return m_Waited >= Patience ? wanted : Advice.None;
    }

    private bool KnowsSteering => player.TimesSteered >= PlayerData.Lessons;

    private float Patience =>
        m_Stage == FightStage.StandsStill ? 0
        : m_Wanted == Advice.LetGo
            ? player.ChampionsSent switch
            {
                0 => FirstPatience,
                < PlayerData.Lessons => ShortPatience,
                _ => ChampionPatience,
            }
        : KnowsSteering ? LongPatience
        : m_Stage == FightStage.Waiting ? 0
        : ShortPatience;

    private Advice Choose()
    {
        if (m_Stage == FightStage.Over)
            return Advice.None;
        if (!m_IsHolding)
            return Advice.HoldAndMove;
        if (m_Stage != FightStage.Running)
            return Advice.None;
        if (m_Steady < TapSeconds)
            return Advice.HoldAndMove;
        if (m_IsChampionReady)
            return Advice.LetGo;
        return player.TimesSteered == 0 || !KnowsSteering && !m_HasSteered && m_PointsBeside ? Advice.Move : Advice.None;
    }

    private void Learn(float place, bool hasSentChampion)
    {
        if (hasSentChampion && player.ChampionsSent < PlayerData.Lessons)
            player.ChampionsSent++;
        if (!m_IsHolding || m_HasSteered || m_Steady < SteeredSeconds || MathF.Abs(place - m_From) < SteeredMetres)
            return;
        m_HasSteered = true;
        if (!KnowsSteering)
            player.TimesSteered++;
    }
}
