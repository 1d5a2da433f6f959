/*
 * Lays out one base of the journey and fills it in when its owner calls Init. Init places the
 * island left or right by the parity of its index, then hands the picture its index, the bar its
 * rewards and the name its title. The picture stays empty until the owner calls ShowOrdered
 * through Picture. Select and ShowCompletedCheck change the slot at once and return a tween that
 * the owner can wait for.
 */
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>One base of the journey: its picture and name on the left or the right, in turn, and its stretch of the bar.</summary>
public sealed class DioramaJourneySlot : Component
{
    public const float Height = 600,
        PictureSize = 520;
    /// <summary>
    /// Distance of the island from the middle. Half the picture is 260, so its outer edge lies at
    /// 542, about the edge of the 1080 wide slot.
    /// </summary>
    private const float Aside = 282;
    private const int Waves = 25;

    [Inject]
    private DioramaProgressionDescriptor m_Descriptor = null!;

    [Inject]
    private DioramaJourneyRewards m_Rewards = null!;

    private Node m_Holder = null!,
        m_Waves = null!,
        m_Check = null!;
    private Image m_Rays = null!;
    private Panel m_Sign = null!;
    private Text m_Name = null!;
    private DioramaPicture m_Picture = null!;
    private DioramaJourneyBar m_Bar = null!;

    public DioramaPicture Picture => m_Picture;

    public DioramaJourneyBar Bar => m_Bar;

    protected override void Build(Builder b) =>
        b.Size(1080, Height)
            .Child(out m_Waves, BuildWaves)
            .Child(out m_Holder, c =>
                c.Image(out m_Rays, "pictures/rays", i => i.Alpha = 0.45f, size: new(820, 820), at: new(0, 20))
                    .Child("Island", i => i.Size(PictureSize, PictureSize).At(0, 30).With(out m_Picture))
                    .Child("Sign", s =>
                        s.Size(420, 76)
                            .At(0, -218)
                            .Panel(out m_Sign, "plate")
                            .Text(out m_Name, "paper-heading", t => (t.Size, t.Shrink) = (34, 0.6f), size: new(370, 56), at: new(0, 3))
                            .CheckMark(out m_Check, 62, at: new(14, 34))
                    )
            )
            .Use(out m_Bar);

    /// <summary>Strewn over the open water, out to the sides of a wide window.</summary>
    private static void BuildWaves(Builder b)
    {
        for (int i = 0; i < Waves; i++)
        {
            // Worked out from the index alone, so the waves are the same in each slot: x runs from
            // -1875 to 1725 in steps of 150, while the fraction of i * 0.618 scatters the heights.
            // Wave 1 lies at 70.8, wave 2 at -158.4.
            var place = new Vector2((i - Waves / 2f) * 150, (i * 0.618f % 1 - 0.5f) * Height);
            b.Child("Wave", w => w.Size(70 + i % 3 * 30, 10).At(place.X, place.Y).Panel("journey-wave"))
                .Child("Wave", w => w.Size(44, 10).At(place.X + 46, place.Y - 22).Panel("journey-wave"));
        }
    }

    public void Init(int dioramaIndex, bool selected, float progress, bool unlocked)
    {
        int side = dioramaIndex % 2 == 0 ? -1 : 1;
        m_Holder.Rect.Anchored = new(side * Aside, 0);
        // A negative scale mirrors the waves, so that neighbouring slots don't show the same
        // pattern.
        m_Waves.Scale = new(side, 1, 1);
        m_Picture.Active = true;
        m_Picture.Order(dioramaIndex);
        m_Name.Value = m_Descriptor.GetDioramaTitle(dioramaIndex);
        m_Check.Active = progress >= 1;
        m_Bar.Init(m_Rewards.GetRewards(dioramaIndex), side, progress, unlocked, isLast: dioramaIndex == m_Descriptor.OldDioramaCount);
        SetSelected(selected);
    }

    public void SetSelected(bool selected)
    {
        m_Rays.Active = selected;
        m_Sign.Style = selected ? "plate-gold" : "plate";
    }

    public Tween Select()
    {
        SetSelected(true);
        return m_Picture.PunchScale(new(0.1f, 0.1f, 0), 0.2f, 1, 0);
    }

    public Tween ShowCompletedCheck()
    {
        m_Check.Active = true;
        // From nothing, or growing to 1 would show no movement on a mark already at full size.
        m_Check.Scale = default;
        return m_Check.ScaleTo(1, 0.2f).Ease(Ease.OutBack);
    }

    protected override void OnUpdate()
    {
        if (m_Rays.Active)
            m_Rays.TurnWithTime(10);
    }
}
