/*
 * Builds one page with a buy button for a ticket product, a rewarded video button, and a button
 * each for the interstitial, the banner, the account question and sharing. Build makes the
 * elements and keeps three of them in fields; OnCreate then gives these the product's first
 * reward, its price and their handlers, so it relies on Build having run.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.Shell;

/// <summary>Every stand-in behind a button, and tickets to buy for the video.</summary>
[PlayerShowcase("stand-ins", "day-3")]
public sealed class StandInsShowcase : Component
{
    [Inject]
    private IStandInScreens m_Screens = null!;

    [Inject]
    private ProductsManager m_Products = null!;

    [Inject]
    private RewardsEmitter m_Emitter = null!;

    /// <summary>
    /// Needs at least one reward: OnCreate and the purchase both read Rewards[0].
    /// </summary>
    private readonly ProductConfig m_Tickets = Content.Get<ProductConfig>("products/tickets/small")!;
    private RewardedVideoButton m_Video = null!;
    private RewardElementVisuals m_Contents = null!;
    private Button m_Buy = null!;

    protected override void Build(Builder b) =>
        b.Canvas(c =>
            c.Panel("page")
                .Column(
                    column =>
                    {
                        // The blank caption holds the place until OnCreate sets the price. The
                        // video button must not disable itself after a watch, or it could be tried
                        // only once.
                        column
                            .Use<SkipetsCollector>()
                            .Use(out m_Contents)
                            .Button(out m_Buy, "confirm", " ")
                            .VideoButton(out m_Video, "Showcase", caption: "Video", values: x => x.DisableAfterWatch = false);
                        Add(column, "Interstitial", () => m_Screens.ShowInterstitial(() => { }));
                        Add(column, "Banner", () => m_Screens.ShowBanner(50));
                        Add(column, "Account", () => m_Screens.AskAccountName(["Anna", "Bob"], _ => { }));
                        Add(column, "Share", () => App.Share("Tumbrix"));
                    },
                    gap: 50,
                    align: Align.Center
                )
        );

    private static void Add(Builder b, string name, Action show)
    {
        b.Button(out var button, caption: name, name: name);
        button.OnClick(show);
    }

    protected override void OnCreate()
    {
        m_Contents.Init(m_Tickets.Rewards[0], 0);
        m_Buy.Caption = m_Products.GetLocalizedPrice(m_Tickets);
        m_Buy.OnClick(() =>
        {
            if (m_Products.Buy(m_Tickets))
                m_Emitter.EmitParticles(m_Tickets.Rewards[0], m_Buy.Position, null, null);
        });
        // Also runs when a skip ticket was spent in place of the video, because both ways end in
        // the button's OnWatchResult.
        m_Video.Init(() => m_Contents.PunchScale(new(0.3f), 0.4f, 2));
    }
}
