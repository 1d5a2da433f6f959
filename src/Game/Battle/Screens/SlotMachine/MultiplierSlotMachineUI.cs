namespace Tumbrix.Battle;

/// <summary>A strip of multipliers rolls by and stops at the one that was drawn. What rolls by shows the true chances.</summary>
public sealed class MultiplierSlotMachineUI : Component
{
    public float Duration = 1;
    public Curve AnimationCurve = Curve.EaseInOut;

    /// <summary>Makes the strip longer.</summary>
    public int WeightMultiplier = 1;
    public RandomMultiplier DefaultRandomMultiplier = Content.Get<RandomMultiplier>("ui/slot-machine")!;

    private readonly List<MultiplierSlot> m_Slots = [];
    private Node m_Strip = null!;

    /// <summary>The strip has moved on by one place; also at the end.</summary>
    public event Action? OnSlotCentered;

    protected override void Build(Builder b) =>
        b.Size(300, MultiplierSlot.Height + 20).Panel("well").Child("Window", w => w.Fill(10).With<Mask>().Child(out m_Strip));

    /// <summary>Answers at once what the strip will stop at.</summary>
    public Multiplier Play(Action<Multiplier>? onAnimationComplete = null)
    {
        var drawn = DefaultRandomMultiplier.SelectRandomMultiplier();
        Play(drawn, onAnimationComplete);
        return drawn;
    }

    public void Play(Multiplier selected, Action<Multiplier>? onAnimationComplete) => Run(InitAndPlay(selected, onAnimationComplete));

    public IEnumerator<Wait> InitAndPlay(Multiplier selected, Action<Multiplier>? onAnimationComplete)
    {
        int last = FillStrip(selected),
            centred = 0;
        for (float t = 0; t < Duration; t += Time.Delta)
        {
            MoveTo(Num.Clamp01(AnimationCurve.At(t / Duration)) * last);
            yield return Wait.Frame;
        }
        MoveTo(last);
        onAnimationComplete?.Invoke(selected);

        void MoveTo(float slot)
        {
            m_Strip.LocalPosition = new(0, -slot * MultiplierSlot.Height, 0);
            if ((int)slot <= centred)
                return;
            centred = (int)slot;
            OnSlotCentered?.Invoke();
        }
    }

    /// <summary>The whole table in any order, and the drawn one after it; another follows, so that the window is never empty below. Answers the place of the drawn one.</summary>
    private int FillStrip(Multiplier selected)
    {
        var amounts = DefaultRandomMultiplier
            .Multipliers.SelectMany(x => Enumerable.Repeat(x.MultiplierAmount, x.Weight * WeightMultiplier))
            .ToList();
        amounts.Remove(selected.MultiplierAmount);
        Rng.Shuffle(amounts);
        amounts.Insert(Math.Max(amounts.Count - 1, 0), selected.MultiplierAmount);
        while (m_Slots.Count < amounts.Count)
            m_Slots.Add(Create<MultiplierSlot>(m_Strip, slot => slot.LocalPosition = new(0, m_Slots.Count * MultiplierSlot.Height, 0)));
        for (int i = 0; i < m_Slots.Count; i++)
        {
            m_Slots[i].Active = i < amounts.Count;
            if (i < amounts.Count)
                m_Slots[i].SetMultiplier(amounts[i]);
        }
        return Math.Max(amounts.Count - 2, 0);
    }
}
