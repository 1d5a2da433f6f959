using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shell;

/// <summary>What the player sees from the first moment until the game is there.</summary>
[Showcase("loading")]
public sealed class GameLoadingScreen : Component
{
    /// <summary>The game gets over most faults in its files; a start that has not ended so many seconds after one never will.</summary>
    private const float SecondsToGetOverFault = 5;

    /// <summary>Over the world and its labels, but below the frame: the start itself may have something to say.</summary>
    private const int BelowTheFrame = 9_000;

    private Image m_Picture = null!;
    private Panel m_Progress = null!;
    private Text m_Description = null!,
        m_VersionCodeLabel = null!,
        m_UserIdLabel = null!;
    private float m_Target = 0.1f,
        m_StepPart,
        m_SecondsSinceFault;

    public void SetText(string text)
    {
        m_Description.Value = text;
        // Nobody knows how long a step takes: each one fills a part of what is left.
        m_Target += (1 - m_Target) * 0.35f;
    }

    /// <summary>A step that knows how far it is.</summary>
    public void SetProgress(string text, float part)
    {
        m_Description.Value = text;
        m_StepPart = part;
    }

    public void SetUserId(string id) => m_UserIdLabel.Value = id;

    public void SetGameVersion(string version) => m_VersionCodeLabel.Value = version;

    public void AddBackendEnvToVersion(BackendEnvironmentType? environment) => m_VersionCodeLabel.Value += environment.ToStringSuffix();

    protected override void Build(Builder b) =>
        b.With<PreloadLoadingScreenHandle>()
            .Canvas(
                c =>
                    c.Child("Picture", p => p.Fill().With(out m_Picture, i => i.Covers = true))
                        .Child("Dusk", Shade)
                        .Use<Logo>(l =>
                        {
                            l.Rect.AnchorMin = new(0.5f, 1);
                            l.Rect.AnchorMax = new(0.5f, 1);
                            l.Rect.Anchored = new(0, -240);
                        })
                        .Text(out m_Description, "button", size: new(900, 70), at: new(0, 250), pin: Align.Bottom)
                        .Child("Bar", x => x.Pin(Align.Bottom)
                                .Size(852, 82)
                                .At(0, 144)
                                .Panel("bar", p => (p.Radius, p.Face) = (41, Rgba.White))
                                .Child("Well", y => y.Fill(6).Panel("bar", p => p.Radius = 35))
                                .Child("In", y => y.Fill(16)
                                        .Panel(out m_Progress, "bar-fill", p =>
                                        {
                                            p.Face = Palette.Of("sun");
                                            p.Radius = 25;
                                            p.Fill = 0;
                                        })))
                        .Text(
                            out m_VersionCodeLabel,
                            "caption",
                            t => t.Align = Align.Left,
                            size: new(400, 40),
                            at: new(36, 40),
                            pin: Align.BottomLeft
                        )
                        .Text(out m_UserIdLabel, "caption", t => t.Align = Align.Right, size: new(560, 40), at: new(-36, 40), pin: Align.BottomRight),
                order: BelowTheFrame
            );

    /// <summary>Darkens the lower quarter, so that the texts stand out.</summary>
    private static void Shade(Builder b)
    {
        b.Fill().With<Image>(i => (i.Color, i.Lower) = (new(0.1f, 0.29f, 0.72f, 0.9f), new(1, 1, 1, 0)));
        b.Node.Rect.AnchorMax = new(1, 0.24f);
        b.Node.LocalEuler = new(0, 0, 180);
    }

    protected override void OnLateUpdate()
    {
        m_Picture.Sprite = Content.Sprite(Screen.IsWide ? "pictures/hero-wide" : "pictures/hero");
        m_Progress.Fill += (Num.Lerp(m_Target, 1, m_StepPart) - m_Progress.Fill) * Math.Min(1, Engine.Time.RealDelta * 6);
        if (!Content.HasFaults)
            return;
        m_SecondsSinceFault += Engine.Time.RealDelta;
        if (m_SecondsSinceFault > SecondsToGetOverFault)
            m_Description.Value = Localization.GetTranslation("Boot_Broken");
    }
}
