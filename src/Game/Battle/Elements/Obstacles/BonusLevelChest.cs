using Tumbrix.Core;
using Tumbrix.Simulation;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>
/// A chest of bonus levels: it turns damage into coins, which a won level pays. An empty one is gone for a while, and so are the toys that were on their
/// way to it: what a level pays depends on where the player points, and not on a full road. As an effector of a phase it is there only in its turn.
/// </summary>
public sealed class BonusLevelChest : Effector, ICheckedContent
{
    /// <summary>Of a chest a metre wide, and where its lid is.</summary>
    private const float LookScale = 0.65f,
        LidHeight = 0.62f;

    /// <summary>Metres. The sign of a chest with a higher lid stands before it: above, the clock and the boosts on offer would cover it.</summary>
    private const float HighestLidBelowSign = 1.65f;

    /// <summary>Of its number, and of one with five digits: chests may stand side by side.</summary>
    private const float NumberSize = 1.9f,
        LongNumberSize = 1.6f;
    private const int FirstLongNumber = 10_000;

    private const float VanishSeconds = 0.35f;

    /// <summary>Metres that the sign of one that comes stands lower: beside it may be one that goes, with a sign as wide.</summary>
    private const float SignRises = 2.4f;

    /// <summary>How often a second its number blinks before it comes or goes.</summary>
    private const float Blinks = 4;

    /// <summary>
    /// The coins that it pays for each whole hundred of damage in the first league. A higher one, in which towers pay four times as much, makes it twice as
    /// many: the stronger cards with which one gets there do the rest.
    /// </summary>
    public int CoinPerDamageTaken = 1;

    /// <summary>Coins in the first league, and the seconds until an empty one has them again. In a higher one it holds as much more as towers pay.</summary>
    public int Holds = 300;
    public float RefillTime = 6;

    /// <summary>Metres. A wide one takes in a whole flood at once.</summary>
    public float Width = 2.6f;

    /// <summary>Toys run to it from ten metres away. Otherwise only champions do, and of the toys those find it that are sent to it.</summary>
    public bool IsSought = true;
    public string FX = "fx/falling-coins",
        CoinsSpawnSound = "coin",
        EmptySound = "chestEmpty";

    [Inject]
    private GameEventsDispatcher m_GameEventsDispatcher = null!;

    [Inject]
    private EffectPools m_Effects = null!;

    [Inject]
    private ILevelPurse m_Purse = null!;

    private AttackableObstacle m_AttackableComponent = null!;
    private TouchedModel m_Chest = null!;
    private Node m_Sign = null!;
    private WorldLabel m_CoinDisplay = null!;
    private RisingSum m_Sum = null!;
    private Particles m_Coins = null!;
    private Routine? m_Refill;
    private int m_StoredDamage,
        m_Full,
        m_Left;
    private float m_Pay,
        m_SignLeft;
    private bool m_IsThere = true;

    /// <summary>What it has given so far.</summary>
    public int Coin { get; private set; }

    /// <summary>There is something to take here now.</summary>
    public bool IsFull => IsActive && m_Left > 0;

    public override void ChangeActiveState(bool active)
    {
        m_Refill?.Stop();
        if (active)
        {
            Come();
            return;
        }
        if (m_IsThere)
            ShowTaken();
        Go();
    }

    protected override void Build(Builder b)
    {
        float lid = LidHeight * Width,
            signHeight = MathF.Min(lid, HighestLidBelowSign),
            signDepth = signHeight - lid;
        b.With(out m_AttackableComponent, chest =>
            {
                chest.Look = "chest";
                chest.LookScale = LookScale * Width;
                chest.Size = new(Width, 0.77f * Width);
                chest.IsTarget = true;
                chest.IsOnlyForChampions = !IsSought;
                chest.Health = 0;
                chest.IsDeathProtected = true;
                chest.LabelHeight = 0;
                chest.HitSound = "";
                chest.OnHitParticles = "";
            })
            .Child(out m_Sign, sign => sign.Model("coin", coin =>
                    {
                        coin.LocalPosition = new(0, signHeight + 3.3f, signDepth);
                        coin.LocalEuler = new(-35, 180, 0);
                        coin.Scale = new(1.8f);
                    })
                    .Use(out m_CoinDisplay, l =>
                    {
                        l.IsInFront = true;
                        l.Style = "heading";
                        l.Plate = "pill";
                        l.Size = NumberSize;
                        l.LocalPosition = new(0, signHeight + 2, signDepth);
                    }))
            .Child("Lid", c => c.At(0, lid, 0).Particles(out m_Coins, FX, p => p.Emits = false).With<CoinsFallSound>())
            .Use(out m_Sum, sum =>
            {
                sum.Height = 1.9f;
                sum.LocalPosition = new(0, signHeight + 0.9f, signDepth);
            });
    }

    protected override void OnCreate()
    {
        m_Chest = this.Below<TouchedModel>()!;
        m_Full = Num.Round(Holds * m_Purse.LeagueGrowth);
        m_CoinDisplay.Size = m_Full < FirstLongNumber ? NumberSize : LongNumberSize;
        m_Pay =
            GeneralSettings.ShootMultiplierScoreMultiplier / GeneralSettings.ShootMultiplier * CoinPerDamageTaken * MathF.Sqrt(m_Purse.LeagueGrowth);
        m_AttackableComponent.onTakenDamage += OnTakenDamage;
        m_GameEventsDispatcher.onGamePhaseChanged.Listen(this, OnGamePhaseChanged);
        m_GameEventsDispatcher.onCompletedChunk.Listen(this, _ => m_Refill?.Stop());
        Fill();
    }

    protected override void OnUpdate()
    {
        m_SignLeft = MathF.Max(0, m_SignLeft - Time.Delta);
        bool blinks = MathF.Sin(m_SignLeft * Blinks * MathF.Tau) > 0;
        m_CoinDisplay.Color = Palette.Of(
            !blinks ? "sun"
            : m_IsThere ? "red"
            : "leaf"
        );
    }

    private void OnTakenDamage(int damage)
    {
        (int whole, m_StoredDamage) = Math.DivRem(m_StoredDamage + damage, FakeHealthMultiplier.Multiplier);
        if (whole == 0 || m_Left <= 0)
            return;
        int coins = Math.Min(m_Left, (int)(m_Pay * whole));
        Coin += coins;
        m_Left -= coins;
        m_Coins.Emit(whole);
        Sound.Post(CoinsSpawnSound, this);
        if (m_Left <= 0)
            m_Refill = Run(Refill());
        else
            Show(m_Left);
    }

    private IEnumerator<Wait> Refill()
    {
        Go();
        m_Effects.Play("power-up", Position);
        Sound.Post(EmptySound, this);
        ShowTaken();
        yield return Wait.Seconds(RefillTime - ChunkTimedEvent.Sign);
        ShowSign(ChunkTimedEvent.Sign);
        yield return Wait.Seconds(ChunkTimedEvent.Sign);
        Come();
    }

    /// <summary>One that comes shows before where it will stand, and what it will hold.</summary>
    private void ShowSign(float seconds)
    {
        m_SignLeft = seconds;
        m_Sign.Active = true;
        if (m_IsThere)
            return;
        m_Sign.LocalPosition = new(0, -SignRises, 0);
        Show(m_Full);
    }

    private void Come()
    {
        m_Chest.ScaleTo(LookScale * Width, VanishSeconds).Ease(Ease.OutBack);
        m_Sign.Active = m_IsThere = true;
        m_Sign.LocalMoveTo(0, VanishSeconds, Axis.Y).Ease(Ease.OutBack);
        m_SignLeft = 0;
        LetTouch(true);
        Fill();
    }

    private void Go()
    {
        LetTouch(false);
        m_Sign.Active = m_IsThere = false;
        m_SignLeft = 0;
        m_Chest.ScaleTo(0, VanishSeconds).Ease(Ease.InBack);
    }

    private void LetTouch(bool touched)
    {
        m_AttackableComponent.IsActive = touched;
        m_AttackableComponent.IsAway = !touched;
        m_AttackableComponent.ActivateInChunk(touched);
    }

    private void Fill()
    {
        m_Left = m_Full;
        Show(m_Left);
    }

    /// <summary>Of one that goes before it is empty the player sees how well he has aimed.</summary>
    private void ShowTaken()
    {
        if (m_Left == m_Full)
            return;
        m_Sum.Coins = m_Full - m_Left;
        m_Sum.Rise();
    }

    private void Show(int coins)
    {
        m_CoinDisplay.Show(NumberAbbreviation.SimpleFormat(coins));
        m_CoinDisplay.FitPlate();
    }

    private void OnGamePhaseChanged(GamePhase phase)
    {
        if (phase == GamePhase.SUCCESS)
            m_CoinDisplay.Active = false;
    }

    public IEnumerable<string> Validate()
    {
        if (CoinPerDamageTaken < 1)
            yield return "gives no coins";
        if (Holds < 1)
            yield return "holds no coins";
        if (Width <= 0)
            yield return "needs a Width";
        if (RefillTime < ChunkTimedEvent.Sign)
            yield return "the RefillTime must be longer than its sign";
    }
}
