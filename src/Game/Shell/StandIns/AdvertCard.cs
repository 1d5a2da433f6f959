/*
 * Shows a tip card in place of an advert and reports whether it was watched to the end. With
 * Seconds above 0, OnCreate shows the countdown, OnUpdate counts the time and fills the bar, and
 * at zero the continue button takes the countdown's place. Close button, continue button and back
 * key all go through Leave, which compares the time watched with Seconds. Seconds must be set
 * before the card is created.
 */
using Tumbrix.Core;

namespace Tumbrix.Shell;

/// <summary>In place of a video, the first of which counts down to its reward, and of an interstitial. Then it waits: behind it a fight may stand still.</summary>
public sealed class AdvertCard : StandInCard
{
    private const float BarWidth = 780;

    /// <summary>0 when the player may go on at once.</summary>
    public float Seconds;

    private Image m_Rays = null!;
    private Button m_Close = null!;
    private Button m_Continue = null!;
    private Text m_Countdown = null!;
    private Node m_Wait = null!,
        m_Fill = null!;
    private float m_Watched;
    /// <summary>
    /// The last number written, so the text is formatted when the second changes and not each
    /// frame.
    /// </summary>
    private int m_ShownSeconds;

    protected override void BuildSheet(Builder b)
    {
        var tip = Tips.Next();
        b.Size(940, 1200)
            .Panel("popup")
            .Child("Screen", c =>
                c.Size(868, 640)
                    .Pin(Align.Top)
                    .At(0, -36)
                    .Panel("advert-screen")
                    .Child("Light", l =>
                        l.Fill(10).With<Mask>().Image(out m_Rays, "pictures/rays", i => i.Alpha = 0.4f, size: new(900, 900), at: new(0, -50))
                    )
                    .Image("pictures/cheer", size: new(790, 512), at: new(0, 6), pin: Align.Bottom)
                    .Text("title", Localization.GetTranslation("StandIn_NoAdvert"), size: new(700, 100), at: new(0, -32), pin: Align.Top)
            )
            .Child("Tip", c =>
                c.Size(868, 210)
                    .Pin(Align.Top)
                    .At(0, -708)
                    .Panel("well")
                    .Image(null, i => i.Sprite = tip.Icon, size: new(140, 140), at: new(32, 0), pin: Align.Left)
                    .Text(out _, "body", t => (t.Value, t.Align) = (tip.Text, Align.Left), size: new(640, 180), at: new(-28, 0), pin: Align.Right)
            )
            .Button(out m_Close, "close", icon: "icons/close", at: new(30, 30), pin: Align.TopRight)
            .Button(
                out m_Continue,
                "confirm",
                Localization.GetTranslation("StandIn_Continue"),
                size: new(520, 140),
                at: new(0, 78),
                pin: Align.Bottom
            )
            .Child(out m_Wait, BuildCountdown);
    }

    private void BuildCountdown(Builder b) =>
        b.Fill()
            .Text(out m_Countdown, "paper-title", size: new(820, 70), at: new(0, 180), pin: Align.Bottom)
            .Child("Bar", c =>
                c.Size(BarWidth, 48)
                    .Pin(Align.Bottom)
                    .At(0, 112)
                    .Panel("bar")
                    .Child(out m_Fill, f => f.Size(36, 36).Pin(Align.Left).At(6, 0).Panel("bar-fill"))
            )
            .Text("quiet", Localization.GetTranslation("StandIn_CloseEarly"), size: new(820, 44), at: new(0, 52), pin: Align.Bottom);

    protected override void OnCreate()
    {
        base.OnCreate();
        m_Close.OnClick(Leave);
        m_Continue.OnClick(Leave);
        ShowWait(Seconds > 0);
    }

    /// <summary>
    /// Replaces the base answer of false: 3 of 10 seconds watched give false, all 10 give true, and
    /// with Seconds at 0 the answer is true at once.
    /// </summary>
    protected override void Leave() => Close(m_Watched >= Seconds);

    protected override void OnUpdate()
    {
        base.OnUpdate();
        m_Rays.TurnWithTime(8);
        // The countdown node doubles as the flag that time is running. It is switched on only for
        // Seconds above 0, which also keeps the division below from a zero.
        if (!m_Wait.Active)
            return;
        m_Watched += Time.RealDelta;
        // Grows from 36, the width the fill is built with, to 768, which leaves 6 at either end of
        // the bar. Half the time gives 402.
        m_Fill.Rect.Width = Num.Lerp(36, BarWidth - 12, m_Watched / Seconds);
        // Rounded up, so 0.2 seconds left still show 1, and the continue button comes only when
        // Leave would answer true.
        int left = (int)MathF.Ceiling(Seconds - m_Watched);
        if (left <= 0)
            ShowWait(false);
        else if (left != m_ShownSeconds)
        {
            m_ShownSeconds = left;
            m_Countdown.Value = Localization.GetFormattedTranslation("StandIn_RewardIn", left);
        }
    }

    private void ShowWait(bool isWaiting)
    {
        m_Wait.Active = isWaiting;
        m_Continue.Active = !isWaiting;
    }
}
