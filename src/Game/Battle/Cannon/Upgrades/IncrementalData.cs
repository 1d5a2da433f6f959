using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>A value that the player raises step by step for a price. The step is stored under a key; the asset itself holds none.</summary>
public class IncrementalData : Asset
{
    /// <summary>Where a step no longer fits 32 bits.</summary>
    protected const float IntegerRange = 2147483648f;

    public string Key = "MyIncrementalValue";
    public float BaseValue = 1,
        ValueIncrementationPerStep = 1;

    /// <summary>Below 0: as far as value and price can be counted.</summary>
    public int MaxStep = -1;
    public int BasePrice = 100;
    public float PriceMultiplier = 1.07f;

    /// <summary>The price of the next step.</summary>
    public virtual int GetPrice() => GetPriceAtStep(GetCurrentStep());

    public virtual int GetPriceAtStep(int step) => (int)MathF.Floor(MathF.Pow(PriceMultiplier, step) * BasePrice);

    public virtual float GetCurrentValue() => GetValueAtStep(GetCurrentStep());

    public virtual float GetValueAtStep(int step) => BaseValue + ValueIncrementationPerStep * step;

    public virtual int GetCurrentStep() => Prefs.Int(Key);

    public virtual void SetStep(int step) => Prefs.Set(Key, step);

    public virtual int GetMaxStep() =>
        MaxStep >= 0 ? MaxStep : Math.Min(ToStep((float.MaxValue - BaseValue) / ValueIncrementationPerStep), LastPayableStep);

    public bool IsMaxStep() => GetCurrentStep() >= GetMaxStep();

    public bool CanBuyNextStep(int currency) => !IsMaxStep() && currency >= GetPrice();

    /// <summary>What to take from the player for the next step; 0 when he can't have it.</summary>
    public int GetCost(int currency)
    {
        if (CanBuyNextStep(currency))
            return GetPrice();
        Log.Warn($"Cannot buy next step of the incremental value (currency: {currency}, price: {GetPrice()})");
        return 0;
    }

    /// <summary>False when the player can't have the next step.</summary>
    public bool Buy(CurrencyManager wallet, EGameLocation location)
    {
        int cost = GetCost(wallet.Coins);
        if (cost == 0)
            return false;
        IncrementStep();
        wallet.RemoveCoins(cost, location);
        return true;
    }

    public void IncrementStep()
    {
        if (IsMaxStep())
        {
            Log.Warn($"Trying to increment beyond max step of {GetMaxStep()}");
            return;
        }
        SetStep(GetCurrentStep() + 1);
    }

    public override IEnumerable<string> Validate()
    {
        if (Key.Length == 0)
            yield return "the Key is missing";
        if (BasePrice <= 0)
            yield return "the BasePrice must be above 0";
    }

    /// <summary>The last step whose price still fits an integer.</summary>
    protected int LastPayableStep => ToStep(MathF.Log(IntegerRange / BasePrice, PriceMultiplier));

    protected static int ToStep(float step) => step >= IntegerRange ? int.MaxValue : (int)MathF.Floor(step);
}
