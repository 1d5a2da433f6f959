namespace Tumbrix.Battle;

/// <summary>What a level brought in for an event.</summary>
public sealed class CollectedResourceReward(Sprite? icon, int amount, bool isMultiplicative, float defaultMultiplier)
{
    /// <summary>Whoever counts for the event multiplies his sum too.</summary>
    public event Action<float>? OnAmountMultiplied;

    public Sprite? Icon => icon;

    /// <summary>The amount as it was at the level's end.</summary>
    public int Amount => amount;

    /// <summary>What multiplies the level's coins multiplies it as well.</summary>
    public bool IsMultiplicative => isMultiplicative;

    /// <summary>The event's own.</summary>
    public float DefaultMultiplier => defaultMultiplier;

    public void MultiplyAmount(float multiplier)
    {
        if (isMultiplicative)
            OnAmountMultiplied?.Invoke(multiplier);
    }
}
