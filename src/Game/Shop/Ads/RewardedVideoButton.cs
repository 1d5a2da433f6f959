using System.Runtime.CompilerServices;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>
/// Every reward for a video is offered by this button. It spends a skip ticket if the player has one, else shows the video. While it can do neither, it
/// is grey.
/// </summary>
public sealed class RewardedVideoButton : Component
{
    private const string VideoIcon = "icons/video";
    private const float CheckInterval = 0.2f;

    /// <summary>The placement, as it is reported.</summary>
    public string Type = "";
    public string Style = "video",
        Caption = "";

    /// <summary>In place of icon and caption. The ticket takes the place of the video icon, wherever they put it.</summary>
    public Action<Builder>? Contents;
    public bool DisableAfterWatch = true;

    public float TimeToValidateImpression = 0.1f;

    [Inject]
    private UIFrame m_UiSystem = null!;

    [Inject]
    private IAds m_Ads = null!;

    [Inject]
    private IDateTimeProvider m_Clock = null!;

    private Button m_Button = null!;
    private SkipetOverlay m_SkipetOverlay = null!;
    private Image? m_VideoIcon;
    private Action? m_OnButtonPressed,
        m_OnWatchedVideo,
        m_OnWatchVideoFailed;
    private float m_CheckTimeBuffer,
        m_ImpressionTimer;
    private bool m_IsRequestingVideo,
        m_CountForImpression;

    /// <summary>For its caption and style; whether it can be pressed is decided here.</summary>
    public Button Button => m_Button;

    protected override void Build(Builder b)
    {
        b.With(out m_Button, button =>
        {
            button.Style = Style;
            button.Caption = Caption;
            button.Contents = Contents;
        });
        m_Button.SetIcon(Content.Sprite(VideoIcon));
        m_VideoIcon = AllBelow(new List<Image>(), inactive: true).Find(image => image.Sprite == Content.Sprite(VideoIcon));
        b.Use(out m_SkipetOverlay, overlay => overlay.Active = false);
        if (m_VideoIcon is not null)
            m_SkipetOverlay.TakePlaceOf(m_VideoIcon);
    }

    protected override void OnCreate() => m_Button.OnClick(SimulateClick);

    protected override void OnEnable()
    {
        CheckAvailability();
        m_CheckTimeBuffer = CheckInterval;
        m_CountForImpression = !m_SkipetOverlay.SkipetsAvailable;
    }

    protected override void OnDisable() => ClearImpressionTimer();

    protected override void OnUpdate()
    {
        m_CheckTimeBuffer -= Time.RealDelta;
        if (m_CheckTimeBuffer > 0)
            return;
        float passed = CheckInterval - m_CheckTimeBuffer;
        m_CheckTimeBuffer = CheckInterval;
        CheckAvailability();
        if (!m_CountForImpression)
            return;
        m_ImpressionTimer += passed;
        if (m_ImpressionTimer < TimeToValidateImpression)
            return;
        TrackRewardedVideoButtonImpression();
        ClearImpressionTimer();
    }

    /// <summary>Once, when its screen is created: listeners add up.</summary>
    public void Init(Action? onWatchedVideo, Action? onWatchVideoFailed = null, Action? onButtonPressed = null)
    {
        m_OnWatchedVideo += onWatchedVideo;
        m_OnWatchVideoFailed += onWatchVideoFailed;
        m_OnButtonPressed += onButtonPressed;
    }

    public void OverrideType(string type) => Type = type;

    public void CheckAvailability()
    {
        m_Button.Interactable = m_SkipetOverlay.SkipetsAvailable || m_Ads.IsRewardedAvailable;
        m_SkipetOverlay.CheckAvailability();
    }

    public void TrackRewardedVideoButtonImpression() => m_Ads.ReportRewardedButtonSeen(Type);

    public void ClearImpressionTimer()
    {
        m_CountForImpression = false;
        m_ImpressionTimer = 0;
    }

    /// <summary>What a tap does.</summary>
    public void SimulateClick()
    {
        m_OnButtonPressed?.Invoke();
        if (m_IsRequestingVideo || m_SkipetOverlay.UseSkipets(Type, () => OnWatchResult(success: true)))
            return;
        // The wall is somebody else's, who would lose it when the video ends.
        if (m_UiSystem.IsVisible<LoadingScreen>())
            return;
        m_IsRequestingVideo = true;
        m_VideoIcon?.PunchScale(new(0.3f), 0.25f, 1).On(Clock.Real);
        var wall = m_UiSystem.Open<LoadingScreen>()!;
        m_Clock.HoldWhile(() => wall is { Alive: true, State: not ScreenState.Closed });
        // The reward waits until the player can see it come. After a reload there is no wall any more, and nobody to tell.
        wall.Show(() => m_Ads.ShowRewarded(Type, success => wall.Hide(() => OnWatchResult(success))));
    }

    private void OnWatchResult(bool success)
    {
        m_IsRequestingVideo = false;
        if (App.IsQuitting)
            return;
        if (success && DisableAfterWatch)
            Active = false;
        else if (Active)
            CheckAvailability();
        (success ? m_OnWatchedVideo : m_OnWatchVideoFailed)?.Invoke();
    }
}

public static class RewardedVideoButtonBuilder
{
    /// <summary>Placed like any other button, and with the video icon before its caption.</summary>
    /// <param name="type">The placement, as it is reported.</param>
    public static Builder VideoButton(
        this Builder b,
        out RewardedVideoButton button,
        string type,
        string style = "video",
        string caption = "",
        Action<RewardedVideoButton>? values = null,
        Vector2? size = null,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(button))] string name = ""
    )
    {
        return b.Use(out button, Describe, name);

        void Describe(RewardedVideoButton made)
        {
            made.Type = type;
            made.Style = style;
            made.Caption = caption;
            if (pin is { } to)
                made.Rect.Pin(to);
            if (size is { } own)
                made.Rect.Size = own;
            if (at is { } place)
                made.Rect.Anchored = place;
            values?.Invoke(made);
        }
    }
}
