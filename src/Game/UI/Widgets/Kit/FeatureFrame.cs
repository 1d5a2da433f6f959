namespace Tumbrix.UI;

/// <summary>What a feature's page and its popup share: a hero on rays, title, timer, the buttons in the corners, and a column for the rest.</summary>
public abstract class FeatureFrame : Component
{
    /// <summary>Between the pieces of the body, and between them and the sides.</summary>
    public const float Gap = 26,
        Margin = 36;

    protected const float Line = 6;

    internal UIScreenBase? Screen;
    internal string Look = "",
        TitleKey = "";
    internal float HeadHeight;
    internal Action<Builder>? BodyContents,
        HeadContents;

    protected RaysGround m_Ground = null!;
    protected Image m_Hero = null!;
    protected Text m_Title = null!;
    protected TimerChip m_Timer = null!;
    protected Column m_Body = null!;
    protected Button m_Info = null!;
    private Button m_Close = null!;

    public Text Title => m_Title;

    public Image Hero => m_Hero;

    /// <summary>Hidden until it is given a time or a word.</summary>
    public TimerChip Timer => m_Timer;

    /// <summary>Closes the screen, unless it is given another handler.</summary>
    public Button CloseButton => m_Close;

    public Column Body => m_Body;

    /// <summary>The info button shows once it has something to do.</summary>
    public void OnInfo(Action handler)
    {
        m_Info.Active = true;
        m_Info.OnClick(handler);
    }

    /// <summary>For a feature whose colours change, as a league's do.</summary>
    public virtual void SetLook(FeatureLook look)
    {
        m_Ground.Show(look);
        new SpriteRef(look.Hero).ShowIn(m_Hero);
    }

    protected override void OnEnable() => m_Hero.PopUp();

    /// <summary>The hero stands on the lower edge of its room, as large as fits.</summary>
    protected void BuildHead(Builder b, Edges heroRoom, string titleStyle, float titleMiddle)
    {
        const float TitleHeight = 130;
        b.Child("Hero", c => c.Fill(heroRoom).With(out m_Hero, i => i.CatchesHits = false));
        HeadContents?.Invoke(b);
        b.Label(out m_Title, titleStyle, TitleKey, size: new(720, TitleHeight), at: new(0, TitleHeight / 2 - titleMiddle), pin: Align.Top);
    }

    /// <summary>The place counts from the upper left corner, and is mirrored for the right one.</summary>
    protected void BuildCorners(Builder b, Vector2 place)
    {
        b.Button(out m_Info, "square", "i", values: x => x.TextStyle = "action", at: place, pin: Align.TopLeft)
            .Button(out m_Close, "close", icon: "icons/close", at: place with { X = -place.X }, pin: Align.TopRight);
        m_Info.Active = false;
        m_Close.Active = Screen is not null;
        m_Close.OnClick(() => Screen?.UI_Close());
    }
}
