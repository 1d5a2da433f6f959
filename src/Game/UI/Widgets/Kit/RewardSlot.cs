/*
 * A reward tile whose whole look follows from its state and two flags, premium and special. Show,
 * Claim and the setters store their values and end in Dress, which sets every state-dependent part
 * anew. Dress reaches into the parts that Build makes, so none of them may run before it.
 */
namespace Tumbrix.UI;

public enum SlotState
{
    /// <summary>
    /// First, and so the state of a slot that nobody has set.
    /// </summary>
    Waiting,
    Locked,
    Ready,
    Claimed,
}

/// <summary>A reward on a tile that tells whether it can be had.</summary>
public sealed class RewardSlot : Component
{
    public float Size = 152;

    private Button m_Plate = null!;
    private Node m_Ring = null!,
        m_Check = null!;
    private Image m_Icon = null!,
        m_Corner = null!;
    private Text m_Amount = null!;
    private NotificationBadge m_Badge = null!;
    private SlotState m_State;
    private bool m_IsPremium,
        m_IsSpecial;

    /// <summary>Where flying rewards start.</summary>
    public Image Icon => m_Icon;

    public Text Amount => m_Amount;

    /// <summary>On gold, like a premium reward, but without the sign of the pass.</summary>
    public bool IsSpecial
    {
        // Show doesn't touch this flag, so it outlasts new contents.
        set
        {
            m_IsSpecial = value;
            Dress();
        }
    }

    public SlotState State
    {
        get => m_State;
        set
        {
            m_State = value;
            Dress();
        }
    }

    protected override void Build(Builder b)
    {
        float radius = Size * 0.21f;
        b.Size(Size, Size)
            .PressablePlate(out m_Plate, c =>
                c.ReadyRing(out m_Ring, radius)
                    .Image(out m_Icon)
                    .Text(out m_Amount, "amount", t => t.Size = MathF.Max(26, radius), size: new(Size - 12, Size * 0.26f), at: new(0, -Size * 0.27f))
                    .Image(out m_Corner, size: new(72, 72), at: new(26, 28), pin: Align.TopRight)
                    .CheckMark(out m_Check, 54, at: new(18, 16))
                    .Use(out m_Badge)
            );
        m_Plate.Panel!.Radius = radius;
        Dress();
    }

    public void Show(SpriteRef icon, int amount, SlotState state = SlotState.Waiting, bool premium = false) =>
        Show(icon, IconAmount.Format(amount), state, premium);

    /// <summary>Without a text the picture has the whole tile.</summary>
    public void Show(SpriteRef icon, string text, SlotState state = SlotState.Waiting, bool premium = false)
    {
        icon.ShowIn(m_Icon);
        // At 152 the picture measures 94.24 above a text and 121.6 without one.
        m_Icon.Rect.Size = new(Size * (text.Length > 0 ? 0.62f : 0.8f));
        m_Icon.Rect.Anchored = new(0, Size * (text.Length > 0 ? 0.15f : 0.03f));
        m_Amount.Value = text;
        m_IsPremium = premium;
        // Last, through the setter, so that Dress already sees the new premium flag.
        State = state;
    }

    /// <summary>Turns to claimed before the player's eyes.</summary>
    public void Claim()
    {
        // Comes before the animation, because Dress switches the check mark on; it then grows from
        // nothing.
        State = SlotState.Claimed;
        m_Check.Scale = default;
        m_Check.ScaleTo(1, 0.3f).Ease(Ease.OutBack).On(Clock.Real);
        Sound.Post("star", this);
    }

    public void OnClick(Action handler) => m_Plate.EnableWith(handler);

    private void Dress()
    {
        bool isPale = m_State is SlotState.Locked or SlotState.Claimed;
        // The order decides: claimed beats gold, and gold beats locked. A locked premium slot thus
        // keeps its gold plate and a coloured though faded picture, and only the lock in the
        // corner tells its state.
        m_Plate.Panel!.Style = m_State switch
        {
            SlotState.Claimed => "plate-own",
            _ when m_IsPremium || m_IsSpecial => "plate-gold",
            SlotState.Locked => "plate-off",
            _ => "plate",
        };
        // The pass sign shows only while a premium slot waits; special alone never brings it.
        SpriteRef corner = m_State switch
        {
            SlotState.Locked => "icons/lock",
            SlotState.Waiting when m_IsPremium => "icons/season-pass",
            _ => "",
        };
        corner.ShowIn(m_Corner);
        m_Icon.Grey = m_State == SlotState.Locked && !m_IsPremium;
        m_Icon.Alpha = isPale ? 0.6f : 1;
        m_Amount.Color = Palette.Of(isPale ? "inkSoft" : "ink");
        m_Check.Active = m_State == SlotState.Claimed;
        m_Ring.Active = m_State == SlotState.Ready;
        m_Badge.Show(m_State == SlotState.Ready);
    }
}
