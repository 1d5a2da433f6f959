namespace Tumbrix.UI;

/// <summary>How an event goes on, on the home page: above the play button, or as the progress widget at the top.</summary>
public sealed class HomeBanner : Component
{
    public static readonly Vector2 FooterSize = new(620, 124),
        ProgressSize = new(540, 112);

    public Vector2 Size = FooterSize;
    public string Icon = "",
        BarColor = "sun";

    private const float End = 22,
        EndBesideBadge = 46;

    private Button m_Plate = null!;
    private Row m_Line = null!;
    private Node m_Ring = null!;
    private Image m_Icon = null!,
        m_Prize = null!;
    private Text m_Title = null!;
    private FillBar m_Bar = null!;
    private TimerChip m_Timer = null!;
    private NotificationBadge m_Badge = null!;

    public event Action? Clicked;

    public Button Button => m_Plate;

    /// <summary>Where flying things land.</summary>
    public Image Picture => m_Icon;

    public Text Title => m_Title;

    public FillBar Bar => m_Bar;

    /// <summary>On the upper edge; hidden until it is given a time or a word.</summary>
    public TimerChip Timer => m_Timer;

    public NotificationBadge Badge => m_Badge;

    /// <summary>Ring and badge call the player.</summary>
    public bool Ready
    {
        set
        {
            m_Ring.Active = value;
            m_Badge.Show(value);
            m_Line.Pad = m_Line.Pad with { Right = value ? EndBesideBadge : End };
        }
    }

    protected override void Build(Builder b)
    {
        b.Size(Size.X, Size.Y)
            .PressablePlate(out m_Plate, c =>
                c.ReadyRing(out m_Ring, 36)
                    .Row(out m_Line, BuildLine, gap: 10, pad: new Edges(Size.Y + 4, 10, End, 6))
                    .Image(out m_Icon, size: new(Size.Y + 10), at: new(-16, 4), pin: Align.Left)
                    .Piece(out m_Timer, DescribeTimer, at: new(-52, 32), pin: Align.TopRight)
                    .Badge(out m_Badge)
            );
        m_Plate.EnableWith(() => Clicked?.Invoke());
        m_Title.Size = 32;
        m_Title.Rect.Flexible = new(1, 0);
        m_Title.Wrap = false;
        m_Title.Shrink = 0.55f;
        ((SpriteRef)Icon).ShowIn(m_Icon);
        SetPrize("");
    }

    /// <summary>What waits at the end of the bar.</summary>
    public void SetPrize(SpriteRef icon) => icon.ShowIn(m_Prize);

    private static void DescribeTimer(TimerChip timer)
    {
        timer.Height = 44;
        timer.TextStyle = "caption";
        timer.Active = false;
    }

    private void BuildLine(Builder b) =>
        b.Column(c => c.Flex().Label(out m_Title, "paper-heading", "", Align.Left).FillBar(out m_Bar, BarColor), gap: 4)
            .Image(out m_Prize, size: new(84, 84));
}
