using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>A duel is a tug of war: the player's moves push the marker up the bar, the rival's down. A move counts once the bar has shown it.</summary>
public sealed class MobWarsDuelsManager(MobWarsDataManager data, MobWarsSettings settings, IDateTimeProvider clock)
{
    /// <summary>No duel runs into the war's last seconds, so that its result reaches the server in time.</summary>
    private static readonly TimeSpan s_DuelSyncSafeTime = TimeSpan.FromSeconds(30);

    private MobWarsDuelBot? m_Bot;
    private DuelData? m_BotsDuel;

    public event Action? DuelFinished;

    public DuelData DuelData => data.DuelData;
    public bool IsDueling => DuelData.DuelState == EDuelSate.Dueling;

    /// <summary>From this step on the player is ahead.</summary>
    public int WinningStep => settings.DuelMaxConsecutiveWins;
    public int MaxSteps => 2 * WinningStep;

    /// <summary>A new duel begins just on the rival's side.</summary>
    public int Step => DuelData.DuelStep < 0 ? WinningStep - 1 : Math.Min(DuelData.DuelStep, MaxSteps - 1);
    public bool ShouldFinishDuel => DuelData.DuelStep <= 0 || DuelData.DuelStep >= MaxSteps - 1;

    /// <summary>Moves that this building site has brought, and how much of the next one, 0 to 1.</summary>
    public float MovesOfSite => IsDueling ? DuelData.CurrentMoves + (float)DuelData.BricksInTank / BricksForNextMove : 0;

    private int BricksForNextMove => Math.Max(1, settings.GetResourcesByMove(DuelData.CurrentMoves));

    public TimeSpan GetDuelRemainingTime() => DuelData.DuelEndTime - clock.Now;

    public TimeSpan GetDuelDuration()
    {
        var usual = TimeSpan.FromMinutes(settings.DuelTimeInMinutes);
        var left = data.GetEventRemainingTime() - s_DuelSyncSafeTime;
        return usual < left ? usual : left;
    }

    public bool CanStartDuel() => GetDuelDuration() > TimeSpan.Zero;

    public void StartDuel(UserProfile rivalProfile)
    {
        if (!CanStartDuel())
            return;
        int bot = settings.BotConfigs.GetBotConfigId(data.DuelNumber);
        data.SetDuelData(
            new()
            {
                DuelId = Guid.NewGuid().ToString(),
                RivalProfile = rivalProfile,
                DuelTier = data.Tier,
                DuelEndTime = clock.Now + GetDuelDuration(),
                DuelState = EDuelSate.Dueling,
                BotData = new()
                {
                    Id = bot,
                    LasUpdateTime = clock.Now,
                    WinChances = [.. settings.BotConfigs.GetBotConfigById(bot).WinChances],
                },
            }
        );
        InitBot();
    }

    /// <summary>The rival catches up with the time in which the game was closed.</summary>
    public void InitBot()
    {
        if (!IsDueling)
            return;
        m_BotsDuel = DuelData;
        m_Bot = new(settings.BotConfigs.GetBotConfigById(data.BotData.Id), data, clock);
        m_Bot.UpdateBotMatches();
    }

    public void UpdateState()
    {
        if (data.State != EEventState.Joined || !IsDueling)
            return;
        // A copy from the cloud may have brought another duel.
        if (m_BotsDuel != DuelData)
            InitBot();
        m_Bot!.UpdateBotMatches();
        if (GetDuelRemainingTime() <= TimeSpan.Zero)
            FinishDuelByTime();
    }

    /// <summary>Bricks that are built in fill a tank, and each full tank is a move.</summary>
    public void AddBricks(int bricks)
    {
        if (!IsDueling)
            return;
        int tank = DuelData.BricksInTank + bricks;
        for (; tank >= BricksForNextMove; AddMove())
            tank -= BricksForNextMove;
        data.SetBricksInTank(tank);
    }

    /// <summary>From now on the duel's bar plays its moves. The next site begins with an empty tank.</summary>
    public void FinishSite()
    {
        if (!IsDueling)
            return;
        NotifyPlayerMoves();
        data.SetBricksInTank(0);
    }

    public void AddMove() => data.AddDuelMove();

    public void NotifyPlayerMoves() => data.NotifyPlayerMoves();

    /// <summary>These moves have been shown. The duel's time may have run out meanwhile, and then they are counted already.</summary>
    public void AddDuelWins(int playerWins, int rivalWins, int currentStep)
    {
        if (!IsDueling)
            return;
        data.NotifyDuelWins(playerWins, rivalWins, Math.Clamp(currentStep, 0, MaxSteps - 1));
        if (ShouldFinishDuel)
            FinishDuel();
    }

    public void FinishDuelByTime()
    {
        NotifyPlayerMoves();
        var (player, rival) = (DuelData.PlayerWinsToNotify, DuelData.RivalWinsToNotify);
        AddDuelWins(player, rival, Step + player - rival);
        FinishDuel();
    }

    private void FinishDuel()
    {
        if (!IsDueling)
            return;
        var war = data.MobWarsEventData;
        bool won = DuelData.DuelStep >= WinningStep;
        data.FinishDuel(won, war.GetDuelPoints(won, DuelData.DuelTier));
        DuelFinished?.Invoke();
    }
}
