/*
 * Draws an icon with a number and lets the number climb as flying rewards land on it. Build lays
 * the counter out and makes the icon the target, and OnCreate ties the receiver's three events to
 * showing, stepping and hiding. The number on display, m_CurrentAmount, runs behind Amount during
 * a flight: Show sets it outright, and Step adds each landing.
 */
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>A counter that counts up as rewards land on it. It may show itself only for that time.</summary>
public abstract class BaseCollector : ParticlesRewardReceiver
{
    private const float Bump = 0.08f,
        BumpSeconds = 0.18f;

    /// <summary>One that hides again lets its last number be read.</summary>
    private const float SecondsToRead = 0.7f;

    public string Icon = "",
        Style = "pill",
        TextStyle = "counter";
    public float IconSize = 94,
        Width = 240;
    public Align TextAlign = Align.Center;
    public bool AlwaysVisible = true;

    /// <summary>12.3K in place of 12,345.</summary>
    public bool DoAbbreviate;

    private Node m_Counter = null!;
    private Image m_Icon = null!;
    private Text m_Amount = null!;
    private Tween? m_Hides;
    private int m_CurrentAmount;

    /// <summary>What the player really has.</summary>
    protected abstract int Amount { get; }

    protected override void Build(Builder b)
    {
        // At the default IconSize of 94 the icon sticks out 18.8 to the left, and the counter is
        // 75.2 high, lower than its icon.
        float overhang = IconSize * 0.2f;
        b.Size(Width, IconSize * 0.8f)
            .Child(out m_Counter, c => c.Fill()
                    .Panel(Style)
                    .Image(out m_Icon, Icon, size: new(IconSize, IconSize), at: new(-overhang, 0), pin: Align.Left)
                    .Text(
                        out m_Amount,
                        TextStyle,
                        t =>
                        {
                            t.Align = TextAlign;
                            t.Wrap = false;
                            t.Shrink = 0.7f;
                        },
                        size: new(Width - IconSize, IconSize * 0.9f),
                        at: new(IconSize * 0.9f, 0),
                        pin: Align.Left
                    ));
        Target = m_Icon;
        base.Build(b);
    }

    protected override void OnCreate()
    {
        // Amount must already include the gift: with 120 owned and 20 arriving, the count starts
        // at 100 and climbs back to 120. In ArrivalsCollector Amount is the arriving number
        // itself, so the count starts at 0.
        OnReceiveParticles += amount => Show(Amount - amount, isVisible: true);
        OnIndividualParticleDone += Step;
        OnAllParticleDone += () => m_Hides = Tween.Later(SecondsToRead, () => Show(m_CurrentAmount, isVisible: false), owner: this).On(Clock.Real);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Catches up with changes made while the collector was off.
        Refresh();
    }

    /// <summary>Shows the amount at once, without counting up to it.</summary>
    public void Refresh() => Show(Amount, isVisible: false);

    protected void ShowIcon(Sprite? sprite) => m_Icon.Sprite = sprite;

    private void Step(int amount)
    {
        // The cap keeps landings from overshooting: at 115 of 120, a landing worth 10 shows 120.
        m_CurrentAmount = Math.Min(m_CurrentAmount + amount, Amount);
        Write();
        if (!m_Icon.IsTweening)
            m_Icon.PunchScale(new(Bump), BumpSeconds, 1);
    }

    private void Show(int amount, bool isVisible)
    {
        // A hide still pending from an earlier flight would otherwise close the counter in the
        // middle of a new one.
        m_Hides?.Kill();
        m_CurrentAmount = amount;
        Write();
        m_Counter.Active = isVisible || AlwaysVisible;
    }

    private void Write() =>
        m_Amount.Value = DoAbbreviate ? NumberAbbreviation.Abbreviate(m_CurrentAmount, 1, 4) : NumberAbbreviation.SimpleFormat(m_CurrentAmount);
}
