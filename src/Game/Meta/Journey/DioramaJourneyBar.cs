/*
 * Draws an upright track whose fill follows a progress from 0 to 1, with a notch and a reward slot
 * for each segment. Build makes a fixed stock of notches and slots, as many as
 * BaseModel.Buildings; Init reuses them for the base to be shown and hides those that its rewards
 * don't need. FillTo then raises the fill frame by frame and pauses at rewards, relying on the
 * list and the slot states that Init left.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>One base's stretch of the journey: a bar that fills upwards, past the rewards of its segments.</summary>
public sealed class DioramaJourneyBar : Component
{
    private const float Width = 44,
        RewardSize = 112,
        RewardAside = 108;

    /// <summary>The share of the whole bar that fills in a second.</summary>
    public float FillSpeed = 1;

    private readonly List<(Node Notch, RewardSlot View)> m_Segments = [];
    private List<RewardDefinition?> m_Rewards = [];
    private Node m_Fill = null!,
        m_Start = null!,
        m_End = null!;
    private Image m_StartIcon = null!;

    public float Progress { get; private set; }

    protected override void Build(Builder b)
    {
        b.Size(Width, DioramaJourneySlot.Height)
            .Panel("journey-track")
            .Child(out m_Fill, c => c.Size(Width - 16, 0).Pin(Align.Bottom).Panel("journey-fill"));
        for (int i = 0; i < BaseModel.Buildings; i++)
        {
            b.Child(out var notch, c => c.Size(Width, 8).Panel("journey-track")).Use(out RewardSlot reward, x => x.Size = RewardSize);
            m_Segments.Add((notch, reward));
        }
        b.Child(out m_Start, c => c.Size(84, 84).At(0, HeightOf(0)).Panel("journey-stop").Image(out m_StartIcon, size: new(58, 58)))
            .Child(out m_End, c => c.Size(84, 84).At(0, HeightOf(1)).Panel("journey-stop").Image("icons/trophy", size: new(62, 62)));
    }

    /// <param name="pictureSide">-1 or 1. The rewards stand on the other side, but for the last: there the next base's picture begins.</param>
    public void Init(List<RewardDefinition?> rewards, int pictureSide, float progress, bool isUnlocked, bool isLast)
    {
        // Stored before anything is placed, since PositionOf divides by the count of this list;
        // entries without a reward count too.
        m_Rewards = rewards;
        m_End.Active = isLast;
        m_StartIcon.Sprite = Content.Sprite(isUnlocked ? "icons/flag" : "icons/lock");
        SetProgress(progress);
        foreach (var (i, (notch, view)) in m_Segments.Index())
        {
            var reward = rewards.ElementAtOrDefault(i);
            notch.Active = i < rewards.Count;
            notch.Rect.Anchored = new(0, HeightOf(PositionOf(i)));
            view.Active = reward is not null;
            if (reward?.RewardTypeDef is not { } type)
                continue;
            bool isSpecial = type is UnlockCardRewardType { CardConfig.CardType: CardType.Champion or CardType.Ultimate };
            // With three entries and a pictureSide of 1, the first two stand at -108 and the last
            // at 108.
            view.Rect.Anchored = notch.Rect.Anchored with { X = RewardAside * (i == rewards.Count - 1 ? pictureSide : -pictureSide) };
            // What lies at or below the starting progress is shown as claimed, so FillTo doesn't
            // present it again.
            view.Show(type.Icon!, "", PositionOf(i) <= progress ? SlotState.Claimed : SlotState.Waiting);
            view.IsSpecial = isSpecial;
        }
    }

    public void Unlock()
    {
        m_StartIcon.Sprite = Content.Sprite("icons/flag");
        m_Start.PunchScale(new(0.5f, 0.5f, 0), 0.4f, 1, 0);
        Sound.Post("unlock", this);
    }

    /// <summary>Stops at each reward that it passes, for as long as that one is presented.</summary>
    public IEnumerator<Wait> FillTo(float finalProgress, Func<RewardDefinition, IEnumerator<Wait>> present)
    {
        while (Progress < finalProgress)
        {
            SetProgress(Num.Towards(Progress, finalProgress, FillSpeed * Time.Delta));
            // One step of the fill may pass several rewards. They are presented one after the
            // other, from the bottom up, while the fill stands still.
            for (int i = 0; i < m_Rewards.Count; i++)
            {
                var view = m_Segments[i].View;
                if (m_Rewards[i] is not { } reward || view.State == SlotState.Claimed || PositionOf(i) > Progress)
                    continue;
                view.Claim();
                view.PunchScale(new(0.3f, 0.3f, 0), 0.35f, 1, 0);
                yield return Wait.For(present(reward));
            }
            yield return Wait.Frame;
        }
    }

    /// <summary>
    /// Measured from the middle of the bar: 0 lies half its height below, 0.5 in the middle and 1
    /// half its height above.
    /// </summary>
    private static float HeightOf(float progress) => (progress - 0.5f) * DioramaJourneySlot.Height;

    /// <summary>
    /// The end of a segment as a share of the bar: of four segments, the first ends at 0.25 and the
    /// last at 1.
    /// </summary>
    private float PositionOf(int segment) => (segment + 1f) / m_Rewards.Count;

    private void SetProgress(float progress)
    {
        Progress = progress;
        m_Fill.Active = progress > 0;
        m_Fill.Rect.Height = progress * DioramaJourneySlot.Height;
    }
}
