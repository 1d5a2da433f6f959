/*
 * Offers the prize wheel as a banner that shows either a spin button or a countdown. Refresh
 * chooses between them by the manager's state on enabling, when the cooldown ends and when the
 * wheel's screen closes. That last case is also passed on through WheelClosed, so that the page
 * can refresh its cards and currency.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>In the armory: the way to the wheel, or how long it rests.</summary>
public sealed class BoosterRouletteBanner : Component, IClick
{
    [Inject]
    private RouletteManager m_Roulette = null!;

    [Inject]
    private UIFrame m_UIFrame = null!;

    private Button m_OpenWheel = null!;
    private TimerChip m_Timer = null!;
    private NotificationBadge m_Notification = null!;

    /// <summary>The player is back from the wheel, perhaps richer.</summary>
    public event Action? WheelClosed;

    protected override void Build(Builder b) =>
        b.ArmoryBanner(out _, "pictures/packs/wheel", "Roulette_Title", "Roulette_Text")
            .Button(
                out m_OpenWheel,
                "small-confirm",
                Localization.GetTranslation("Roulette_Spin"),
                size: ArmoryBannerBuilder.ButtonSize,
                at: ArmoryBannerBuilder.ButtonPlace,
                pin: Align.Right
            )
            .TimerChip(out m_Timer, ArmoryBannerBuilder.ButtonPlace, Align.Right)
            .Badge(out m_Notification);

    protected override void OnCreate()
    {
        m_Timer.LateFrom = TimeSpan.Zero;
        m_OpenWheel.OnClick(Open);
        m_Roulette.OnCoolDownFinished.Listen(this, OnCoolDownFinished);
    }

    protected override void OnEnable() => Refresh();

    /// <summary>
    /// A press anywhere on the banner opens the wheel's screen, also during the cooldown, when the
    /// button is hidden.
    /// </summary>
    public void OnClick(Pointer pointer) => Open();

    private void Refresh()
    {
        // The countdown starts only while there is time left to count.
        if (m_Roulette.IsInCoolDown)
            m_Timer.CountDown(m_Roulette.GetCoolDownTime, OnCoolDownFinished);
        m_Timer.Active = m_Roulette.IsInCoolDown;
        m_OpenWheel.Active = m_Roulette.CanSpin;
    }

    /// <summary>
    /// Reached from the manager's event and from the timer. Both may come for one cooldown, which
    /// does no harm, as the steps set a state and don't toggle it.
    /// </summary>
    private void OnCoolDownFinished()
    {
        // With the wheel's screen open the player needs no badge to call him there.
        if (!m_UIFrame.IsVisible<BoosterRouletteScreen>())
            m_Notification.Show(true);
        Refresh();
    }

    private void Open()
    {
        m_Notification.HideNotification();
        m_UIFrame.Open<BoosterRouletteScreen>(
            new BoosterRouletteProperties(() =>
            {
                // The screen finishes the spin before it calls this, so the banner and the
                // listeners see the state after the prize.
                Refresh();
                WheelClosed?.Invoke();
            })
        );
    }
}
