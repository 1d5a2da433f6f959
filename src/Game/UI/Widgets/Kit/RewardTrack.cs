namespace Tumbrix.UI;

/// <summary>A reward on a track, and the points that it takes.</summary>
public readonly record struct TrackStep(int Need, SpriteRef Icon, string Amount, SlotState State = SlotState.Waiting, bool Premium = false);

/// <summary>Up to six rewards over a bar. The steps stand evenly apart, whatever each of them takes.</summary>
public sealed class RewardTrack : Component
{
    private const float SlotSize = 124;

    private readonly List<Stop> m_Stops = [];
    private FillBar m_Bar = null!;

    /// <summary>Tells the index of the step that was tapped.</summary>
    public event Action<int>? Clicked;

    public RewardSlot this[int step] => m_Stops[step].Slot;

    /// <summary>How full the bar is: at a step's own points it ends under that step, and with the last it is full.</summary>
    public static float FractionOf(int points, IReadOnlyList<TrackStep> steps)
    {
        float from = 0;
        int before = 0;
        for (int i = 0; i < steps.Count; i++)
        {
            float place = PlaceOf(i, steps.Count);
            if (points < steps[i].Need)
                return Num.Lerp(from, place, (points - before) / (float)Math.Max(1, steps[i].Need - before));
            from = place;
            before = steps[i].Need;
        }
        return 1;
    }

    protected override void Build(Builder b)
    {
        b.Strip(Align.Top, 222).FillBar(out m_Bar, "sun");
        m_Bar.FullColor = "sun";
        m_Bar.Rect.Strip(Align.Bottom, FillBar.Height);
        m_Bar.Rect.Anchored = new(0, 14);
    }

    /// <summary>With seconds the bar glides to the points.</summary>
    public void Show(int points, IReadOnlyList<TrackStep> steps, float seconds = 0)
    {
        while (m_Stops.Count < steps.Count)
        {
            int index = m_Stops.Count;
            m_Stops.Add(Create<Stop>(this));
            m_Stops[index].Slot.OnClick(() => Clicked?.Invoke(index));
        }
        for (int i = 0; i < m_Stops.Count; i++)
        {
            m_Stops[i].Active = i < steps.Count;
            if (i < steps.Count)
                m_Stops[i].Show(steps[i], points, PlaceOf(i, steps.Count));
        }
        m_Bar.Show(FractionOf(points, steps), "", seconds);
    }

    private static float PlaceOf(int step, int count) => (step + 0.5f) / count;

    private sealed class Stop : Component
    {
        private RewardSlot m_Slot = null!;
        private Milestone m_Need = null!;

        public RewardSlot Slot => m_Slot;

        protected override void Build(Builder b) =>
            b.Size(SlotSize, 210).RewardSlot(out m_Slot, SlotSize, pin: Align.Top).Milestone(out m_Need, pin: Align.Bottom);

        public void Show(TrackStep step, int points, float place)
        {
            Rect.AnchorMin = Rect.AnchorMax = new(place, 0.5f);
            m_Slot.Show(step.Icon, step.Amount, step.State, step.Premium);
            m_Need.Show(step.Need, points >= step.Need);
        }
    }
}
