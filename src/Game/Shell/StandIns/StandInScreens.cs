using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shell;

/// <summary>Shows the local stand-ins of the outside services, over everything else. A reload takes them away, and they answer as if they were closed.</summary>
public sealed class StandInScreens(Lifetime lifetime) : IStandInScreens, IInitialize, ITick
{
    /// <summary>Over the frame of screens and the loading picture, under the debug panel.</summary>
    public const int Order = 25_000;

    private const float CopiedSeconds = 2.5f;

    private BannerStrip? m_Banner;
    private NotificationLine? m_Line;
    private StandInCard? m_Card;

    /// <summary>A reminder waits until no popup is open, whose buttons it would cover, and no news of a medal, which has the same place.</summary>
    public bool CanNotify =>
        !m_Line.IsAlive()
        && !m_Card.IsAlive()
        && Scenes.Find(SceneNumbers.Gameplay) is null
        && Scenes.Find(SceneNumbers.Meta) is { IsLoaded: true }
        && Frame is { IsClear: true } frame
        && frame.GetTopToast() is null;

    private static UIFrame? Frame => Scenes.Find(SceneNumbers.Core) is { IsLoaded: true } core ? core.Instantiator.Resolve<UIFrame>() : null;

    void IInitialize.Initialize() =>
        App.Shared.Listen(lifetime, () =>
            Notify(Localization.GetTranslation("StandIn_Copied"), Localization.GetTranslation("StandIn_CopiedText"), CopiedSeconds)
        );

    /// <summary>This outlives a reload, and a card that is gone would keep the whole game before it in memory.</summary>
    void ITick.Tick()
    {
        ForgetIfGone(ref m_Banner);
        ForgetIfGone(ref m_Line);
        ForgetIfGone(ref m_Card);
    }

    public void ShowVideo(float seconds, Action<bool> done) => m_Card = Show<AdvertCard>(card => (card.Seconds, card.Closed) = (seconds, done));

    public void ShowInterstitial(Action closed) => m_Card = Show<AdvertCard>(card => card.Closed = _ => closed());

    public void ShowBanner(float points)
    {
        HideBanner();
        m_Banner = Show<BannerStrip>(strip => strip.Points = points);
    }

    public void HideBanner() => m_Banner?.Destroy();

    public void ShowPrivacy() =>
        Notify(Localization.GetTranslation("Settings_Privacy"), Localization.GetTranslation("StandIn_PrivacyText"), CopiedSeconds);

    public void AskAccountName(IReadOnlyList<string> known, Action<string> done) =>
        m_Card = Show<LocalAccountCard>(card => (card.Known, card.Closed) = (known, isOk => done(isOk ? card.AccountName : "")));

    public void Notify(string title, string text, float seconds)
    {
        m_Line?.Destroy();
        m_Line = Show<NotificationLine>(line =>
        {
            line.Title = title;
            line.Message = text;
            line.Seconds = seconds;
            line.Frame = Frame;
        });
    }

    private static void ForgetIfGone<T>(ref T? shown)
        where T : Component
    {
        if (!shown.IsAlive())
            shown = null;
    }

    // Values are set before the build, which reads them.
    private static T Show<T>(Action<T> values)
        where T : Component, new() => (Scenes.Find(SceneNumbers.FirstBoot) ?? Scenes.Active)!.Instantiator.Create(new Template<T>(values));
}
