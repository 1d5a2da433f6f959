using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>The ticket on a video button. It is there as long as a press would spend one.</summary>
public sealed class SkipetOverlay : Component
{
    private const int AmountPerClickConsumed = 1;
    private const float Side = 72;

    /// <summary>On real time: the game may stand still behind the button.</summary>
    public float SkipetDelayAfterClick = 0.6f;
    public string SkipetUsedEvent = "unlock";

    [Inject]
    private SkipetsManager m_SkipetsManager = null!;

    [Inject]
    private UIFrame m_UIFrame = null!;

    [Inject]
    private IAds m_Ads = null!;

    [Inject]
    private IDateTimeProvider m_Clock = null!;

    private Image? m_VideoIcon;
    private Action? m_OnWatchedVideoCallback;
    private string m_SubPlacement = "";

    public bool SkipetsAvailable => m_SkipetsManager.CanSkip;

    private bool IsSpending => m_OnWatchedVideoCallback is not null;

    // A button without video icon wears it on its corner.
    protected override void Build(Builder b) =>
        b.Size(Side, Side)
            .Pin(Align.TopLeft)
            .At(-16, 24)
            .Child("Ticket", c => c.Fill(-6).With<Image>(i => (i.Sprite, i.CatchesHits) = (Content.Sprite("icons/ticket"), false)))
            .Clip("Rest", 0, k => k.ScaleTo("Ticket", 1).AnchorTo("Ticket", default).FadeTo("Ticket", 1))
            .Clip("SkipetUsed", SkipetDelayAfterClick, k =>
                k.On(Clock.Real)
                    .ScaleTo("Ticket", 2, Ease.OutBack, from: 1, seconds: 0.25f)
                    .PunchRotation("Ticket", new(0, 0, 18), 3, seconds: 0.4f)
                    .AnchorTo("Ticket", new(0, 150), Ease.InBack, from: Vector2.Zero, at: 0.25f)
                    .FadeTo("Ticket", 0, Ease.InQuart, from: 1, at: 0.25f)
            );

    protected override void OnDisable() => Grant();

    /// <summary>The icon then shows only while no ticket can be spent.</summary>
    public void TakePlaceOf(Image videoIcon)
    {
        m_VideoIcon = videoIcon;
        SetParent(videoIcon);
        Rect.AnchorMin = Vector2.Zero;
        Rect.AnchorMax = Vector2.One;
        Rect.SizeDelta = Rect.Anchored = Vector2.Zero;
    }

    public void CheckAvailability()
    {
        if (IsSpending)
            return;
        Active = SkipetsAvailable;
        m_VideoIcon?.Enabled = !SkipetsAvailable;
    }

    /// <summary>True when the press needs no video. The callback comes once, when the ticket is gone.</summary>
    public bool UseSkipets(string type, Action onWatchedVideoCallback)
    {
        if (!SkipetsAvailable)
            return false;
        if (m_UIFrame.IsVisible<SkipetsInputBlocker>())
            return true;
        CheckAvailability();
        m_SubPlacement = type;
        m_OnWatchedVideoCallback = onWatchedVideoCallback;
        var blocker = m_UIFrame.Open<SkipetsInputBlocker>()!;
        m_Clock.HoldWhile(() => blocker is { Alive: true, State: not ScreenState.Closed });
        Sound.Post(SkipetUsedEvent);
        if (ActiveInTree)
            Run(TearOff());
        else
            Grant();
        return true;
    }

    private IEnumerator<Wait> TearOff()
    {
        yield return Anim.Play("SkipetUsed");
        Grant();
    }

    private void Grant()
    {
        // A game that is closing gives no reward any more, so it takes no ticket either.
        if (m_OnWatchedVideoCallback is not { } reward || App.IsQuitting)
            return;
        m_OnWatchedVideoCallback = null;
        Anim.Play("Rest");
        m_UIFrame.TryClose<SkipetsInputBlocker>();
        m_Ads.ReportRewardedShown();
        m_SkipetsManager.Consume(AmountPerClickConsumed, EGameLocation.skipets_rv_button, m_SubPlacement);
        reward();
    }
}
