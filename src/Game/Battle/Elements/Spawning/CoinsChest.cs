using Tumbrix.Simulation;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>A chest on the road: it takes the player's units and gives coins for them, until it is empty.</summary>
public sealed class CoinsChest : SpawnableBase
{
    private const float LookScale = 1.7f,
        LidOpen = 65;

    /// <summary>Gates stand from so many metres of a chunk on.</summary>
    private const float NearestGate = 6;

    /// <summary>Where its number stands: over the open lid, where a gate before the chest doesn't hide it; or on its front, where it doesn't hide a gate's.</summary>
    private static readonly Vector3 s_OverLid = new(0, 3.7f, 0),
        s_OnFront = new(0, 1.5f, -1.4f);

    /// <summary>Least and most, before the league multiplies them.</summary>
    public Vector2 CoinsAmountRange = new(100, 200);
    public int DamageReference = CoinsStock.DefaultDamageReference;

    /// <summary>The least and the most of its content, in percent, that it gives for each reference damage; and the most for one blow.</summary>
    public Vector2 PercentageOfCoinsPerDamage = new(1, 1);
    public int MaxPercentageOfCoinsPerDamage = 25;

    [Inject]
    private ILevelPurse m_Purse = null!;

    [Inject]
    private EffectPools m_Effects = null!;

    private TouchedModel m_Chest = null!;
    private Node m_Bubble = null!;
    private WorldLabel m_CoinDisplay = null!;
    private Particles m_Coins = null!;
    private CoinsStock? m_Stock;

    /// <summary>For what chunk files wire to them.</summary>
    public event Action? Hit,
        Gave,
        Died;

    public int CoinsLeft => m_Stock?.Left ?? 0;

    protected override void Build(Builder b)
    {
        base.Build(b);
        b.Child("Look", c => c.Scale(LookScale).Use(out m_Chest, new Template<TouchedModel>(chest => (chest.File, chest.Squash) = ("chest", 0.12f))))
            .Child("Lid", c => c.At(0, 1.6f, 0).Particles(out m_Coins, "fx/falling-coins", coins => coins.Emits = false))
            .Child(out m_Bubble, c =>
                c.Scale(0).Use(out m_CoinDisplay, new Template<WorldLabel>(label => (label.Style, label.Size) = ("income", 1.15f)))
            );
    }

    /// <summary>For what chunk files wire to it: the chest is gone, with all that it still holds.</summary>
    public void DestroyChest()
    {
        ActivateInChunk(false);
        Active = false;
    }

    protected override void SetSpawnableState(bool isActive)
    {
        if (!isActive)
            return;
        int coins = Num.Round(m_Purse.CoinMultiplier * Rng.IntTo((int)CoinsAmountRange.X, (int)CoinsAmountRange.Y));
        m_Stock = new(coins, DamageReference, PercentageOfCoinsPerDamage, MaxPercentageOfCoinsPerDamage);
        UpdateCoinDisplay();
        bool isBeforeGates = Node.Above<LevelDesignChunk>() is { } chunk && chunk.ToLocal(Position).Z < NearestGate;
        m_Bubble.LocalPosition = isBeforeGates ? s_OnFront : s_OverLid;
        m_Chest.Model.Find("chest/lid")!.LocalTurnTo(LidOpen, 0.5f, Axis.X).Ease(Ease.OutBack);
        m_Bubble.ScaleTo(1, 0.25f).Ease(Ease.OutBack);
    }

    protected override void OnUnitTouch(UnitOpti unit)
    {
        TakeDamage(m_Stock!.BlowOf(unit));
        GameController.SpendUnit(unit.Id, byTeam: 0);
    }

    internal void TakeDamage(int damage)
    {
        m_Chest.Touch();
        Hit?.Invoke();
        if (m_Stock!.TakeDamage(damage) is not { } coins)
            return;
        if (coins > 0)
            GiveCoin(coins);
        if (m_Stock.Left <= 0)
            KillChest();
    }

    private void GiveCoin(int coins)
    {
        m_Purse.Earn(coins, m_Coins.Position);
        UpdateCoinDisplay();
        m_Coins.Emit(1);
        Sound.Post("chestCoin", this);
        Gave?.Invoke();
    }

    private void UpdateCoinDisplay() => m_CoinDisplay.Show("<sprite index=0>" + NumberAbbreviation.Abbreviate(CoinsLeft, decimals: 1, maxDigits: 4));

    private void KillChest()
    {
        Trigger.SetActive(false);
        m_Bubble.Active = false;
        m_Coins.Emit(20);
        m_Effects.Play("power-up", Position);
        Sound.Post("chestEmpty", this);
        m_Chest.ScaleTo(0, 0.35f).Ease(Ease.InBack);
        Died?.Invoke();
    }
}
