using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>A chest of bonus levels: it turns damage into coins, which a won level pays.</summary>
public sealed class BonusLevelChest : Component, ICheckedContent
{
    /// <summary>Of a chest a metre wide, and where its lid is.</summary>
    private const float LookScale = 0.65f,
        LidHeight = 0.62f;

    /// <summary>Metres. The number of a chest with a higher lid stands before it: above, the clock would cover it.</summary>
    private const float HighestLidBelowNumber = 1.65f;

    /// <summary>The coins that it pays for each whole hundred of damage.</summary>
    public int CoinPerDamageTaken = 1;

    /// <summary>The player's units run to it.</summary>
    public bool IsTarget = true;

    /// <summary>Metres. A wide one takes in a whole flood at once.</summary>
    public float Width = 2.6f;
    public string FX = "fx/falling-coins",
        CoinsSpawnSound = "coin";

    [Inject]
    private GameEventsDispatcher m_GameEventsDispatcher = null!;

    private AttackableObstacle m_AttackableComponent = null!;
    private Node m_Number = null!;
    private WorldLabel m_CoinDisplay = null!;
    private Particles m_Coins = null!;
    private int m_StoredDamage;

    /// <summary>What it has given so far.</summary>
    public int Coin { get; private set; }

    /// <summary>There only while its phase is on, if it belongs to one.</summary>
    public AttackableObstacle Obstacle => m_AttackableComponent;

    protected override void Build(Builder b)
    {
        float lid = LidHeight * Width,
            height = MathF.Min(lid, HighestLidBelowNumber);
        b.With(out m_AttackableComponent, chest =>
            {
                chest.Look = "chest";
                chest.LookScale = LookScale * Width;
                chest.Size = new(Width, 0.77f * Width);
                chest.IsTarget = IsTarget;
                chest.Health = 0;
                chest.IsDeathProtected = true;
                chest.LabelHeight = 0;
                chest.HitSound = "";
                chest.OnHitParticles = "";
            })
            .Child("Lid", c => c.At(0, lid, 0).Particles(out m_Coins, FX, p => p.Emits = false).With<CoinsFallSound>())
            .Child(out m_Number, number => number.Use(out m_CoinDisplay, l =>
                {
                    l.IsInFront = true;
                    l.Style = "heading";
                    l.Plate = "pill";
                    l.Size = 1.9f;
                    l.LocalPosition = new(0, height + 2, height - lid);
                }));
    }

    protected override void OnCreate()
    {
        m_AttackableComponent.onTakenDamage += OnTakenDamage;
        m_GameEventsDispatcher.onGamePhaseChanged.Listen(this, OnGamePhaseChanged);
        m_CoinDisplay.Show("<sprite index=0>");
    }

    protected override void OnUpdate()
    {
        m_Number.Active = Obstacle.IsActive || Obstacle.IsNext;
        m_Number.LocalPosition = new(0, Obstacle.NumberRise, 0);
        m_CoinDisplay.Color = Palette.Of("sun");
        m_CoinDisplay.Bump(0);
        if (Obstacle.IsNext)
            m_CoinDisplay.ShowAsNext();
    }

    private void OnTakenDamage(int damage)
    {
        (int whole, m_StoredDamage) = Math.DivRem(m_StoredDamage + damage, FakeHealthMultiplier.Multiplier);
        if (whole == 0)
            return;
        Coin += (int)(GeneralSettings.ShootMultiplierScoreMultiplier / GeneralSettings.ShootMultiplier * (CoinPerDamageTaken * whole));
        m_CoinDisplay.Show(Coin);
        m_CoinDisplay.FitPlate();
        m_Coins.Emit(whole);
        Sound.Post(CoinsSpawnSound, this);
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
        if (Width <= 0)
            yield return "needs a Width";
    }
}
