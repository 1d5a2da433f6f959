using Tumbrix.Core;
using Tumbrix.Simulation;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>A chest of bonus levels: it turns damage into coins, which a won level pays.</summary>
public sealed class BonusLevelChest : Component, ICheckedContent
{
    /// <summary>The coins that it pays for each whole hundred of damage.</summary>
    public int CoinPerDamageTaken = 1;
    public string FX = "fx/falling-coins",
        CoinsSpawnSound = "coin";

    [Inject]
    private GameEventsDispatcher m_GameEventsDispatcher = null!;

    private AttackableObstacle m_AttackableComponent = null!;
    private WorldLabel m_CoinDisplay = null!;
    private Particles m_Coins = null!;
    private int m_StoredDamage;

    /// <summary>What it has given so far.</summary>
    public int Coin { get; private set; }

    protected override void Build(Builder b) =>
        b.With(out m_AttackableComponent, chest =>
            {
                chest.Look = "chest";
                chest.LookScale = 1.7f;
                chest.Size = new(2.6f, 2);
                chest.IsTarget = true;
                chest.Health = 0;
                chest.IsDeathProtected = true;
                chest.LabelHeight = 0;
                chest.HitSound = "";
                chest.OnHitParticles = "";
            })
            .Model("coin", coin =>
            {
                coin.LocalPosition = new(0, 4.9f, 0);
                coin.LocalEuler = new(-35, 180, 0);
                coin.Scale = new(1.8f);
            })
            .Child("Lid", c => c.At(0, 1.6f, 0).Particles(out m_Coins, FX, p => p.Emits = false).With<CoinsFallSound>())
            .Use(out m_CoinDisplay, l =>
            {
                l.IsInFront = true;
                l.Style = "heading";
                l.Plate = "pill";
                l.Size = 1.9f;
                l.LocalPosition = new(0, 3.6f, 0);
            });

    protected override void OnCreate()
    {
        m_AttackableComponent.onTakenDamage += OnTakenDamage;
        m_GameEventsDispatcher.onGamePhaseChanged.Listen(this, OnGamePhaseChanged);
        m_CoinDisplay.Show(Coin);
        m_CoinDisplay.Color = Palette.Of("sun");
    }

    private void OnTakenDamage(int damage)
    {
        (int whole, m_StoredDamage) = Math.DivRem(m_StoredDamage + damage, FakeHealthMultiplier.Multiplier);
        if (whole == 0)
            return;
        Coin += (int)(GeneralSettings.ShootMultiplierScoreMultiplier / GeneralSettings.ShootMultiplier * (CoinPerDamageTaken * whole));
        m_CoinDisplay.Show(NumberAbbreviation.SimpleFormat(Coin));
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
    }
}
