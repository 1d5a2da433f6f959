/*
 * Replaces the even growth of IncrementalData by a curve from BaseValue to EvolutionEndValue, and
 * limits the last step to match.
 */
namespace Tumbrix.Battle;

/// <summary>Its value follows a curve up to a step, and grows evenly from there.</summary>
public sealed class EvolutiveIncrementalData : IncrementalData
{
    public float EvolutionEndValue;
    public int EvolutionEndStep;
    public Curve IncrementValueEvolutionCurve = Curve.Lines((0, 0), (1, 1));

    public override float GetValueAtStep(int step)
    {
        // Without a curve range the division below would be by zero.
        if (EvolutionEndStep == 0)
            return base.GetValueAtStep(step);
        if (step > EvolutionEndStep)
            return EvolutionEndValue + ValueIncrementationPerStep * (step - EvolutionEndStep);
        // From 1 to 11 in 10 steps on a straight curve, step 5 gives 1 + 10 * 0.5 = 6; step 12,
        // with 1 per step, gives 11 + 2 = 13.
        float part = IncrementValueEvolutionCurve.At(Math.Min((float)step / EvolutionEndStep, IncrementValueEvolutionCurve.Length));
        return BaseValue + (EvolutionEndValue - BaseValue) * Num.Clamp01(part);
    }

    public override int GetMaxStep()
    {
        if (MaxStep >= 0)
            return MaxStep;
        if (EvolutionEndValue == float.MaxValue || MathF.Pow(PriceMultiplier, EvolutionEndStep) * BasePrice >= IntegerRange)
            Log.Error("Value or Price overflow in an evolutive curve range is not handled!");
        // Whichever ends first: the range of the value or that of the price.
        return Math.Min(ToStep((float.MaxValue - EvolutionEndValue) / ValueIncrementationPerStep + EvolutionEndStep), LastPayableStep);
    }
}
