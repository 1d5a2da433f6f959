/*
 * Shows one shop product with its price and contents, while a cannon from a separately loaded
 * scene plays above them. Opening fills the list and starts the load, and StartPreview takes over
 * when that completes. Closing stops the shooting and sends the camera back, and Leave, the
 * callback of that transition, undoes what the opening and the preview set up. The product and the
 * close callback come from the properties, which Leave still reads.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

public sealed class SpecialOfferScreenProperties(ShopProduct product, Action? closeCallback) : ScreenPropertiesBase
{
    public ShopProduct Product => product;
    public Action? CloseCallback => closeCallback;
}

/// <summary>Sells a cannon that fires on a piece of road above the list of what comes with it.</summary>
public sealed class SpecialOfferScreen : UIScreen<SpecialOfferScreenProperties>
{
    /// <summary>The colours of its road. None: those of the last arena.</summary>
    public ZoningData? ForcedZone = Content.Get<ZoningData>("zoning/kingdom");

    [Inject]
    private ZoningManager m_ZoningManager = null!;

    [Inject]
    private CameraManager m_CameraManager = null!;

    [Inject]
    private MetaManager m_Meta = null!;

    [Inject]
    private RewardsEmitter m_Emitter = null!;

    private readonly List<ShopLine> m_Items = [];
    private Column m_ContentRoot = null!;
    private Text m_Title = null!;
    private Button m_Buy = null!,
        m_Close = null!;
    private SpecialOfferPlayerController? m_Preview;
    private bool m_WasBought;

    protected override void Build(Builder b) =>
        b.Fill()
            .Group(out _)
            .With<SimpleFadeTransition>(t => Transition = t)
            .HitArea()
            .Label("heading", "Premium_Title", size: new(760, 70), at: new(0, -70), pin: Align.Top)
            .Label(out m_Title, "ribbon", "", size: new(900, 150), at: new(0, -140), pin: Align.Top)
            .Child("Corners", c => c.FillMiddle().Button(out m_Close, "close", icon: "icons/close", at: new(-36, -72), pin: Align.TopRight))
            .Column(
                c =>
                    c.Fit(Axes.Vertical)
                        .Panel("popup")
                        .Column(out m_ContentRoot, _ => { }, gap: 12)
                        .Button(out m_Buy, "shop-buy", " ")
                        .Label("quiet", "StandIn_PlayMoney"),
                gap: 26,
                pad: new Edges(32, 40, 32, 32),
                size: new(ShopScreen.Width, 0),
                at: new(0, 48),
                pin: Align.Bottom
            );

    protected override void OnCreated()
    {
        m_Close.OnClick(UI_Close);
        m_Buy.OnClick(Buy);
    }

    protected override void OnOpening()
    {
        var product = Properties!.Product;
        // The screen can be opened again, and a purchase of the last visit must not count for this
        // one.
        m_WasBought = false;
        m_Title.Value = Localization.GetTranslation(product.ShopProductConfig.TitleKey);
        m_Buy.ShowPrice(product.LocalizedPrice);
        foreach (var item in product.Items)
        {
            m_Items.Add(Create<ShopLine>(m_ContentRoot));
            m_Items[^1].Show(item.Icon, item.GetDescription(), item.HasAmount ? IconAmount.Format(item.Reward.Amount) : "");
        }
        // Without an unlocked card no scene is loaded and m_Preview stays null, which is why
        // OnClosing and Leave reach it through a null check.
        if (product.UnlockedCard is { } card)
            Scenes.Load(SceneNumbers.SpecialOffer).Completed += load => StartPreview(load.Scene!, card);
    }

    protected internal override void OnBackKey() => UI_Close();

    protected override void OnClosing() => m_Preview?.StopShoot();

    protected override void OnClosed() => m_CameraManager.TransitionToDiorama(Leave);

    private void StartPreview(Scene scene, CardConfig card)
    {
        // The load may complete after the player has closed the screen. Going on would set a zone
        // and a camera and hide the base's UI for a screen that is gone.
        if (!Active)
            return;
        m_Preview = scene.Root.Below<SpecialOfferPlayerController>()!;
        if (ForcedZone is not null)
            m_ZoningManager.SetZoning(ForcedZone);
        var mob = Content.Get<MobsConfigs>("mobs/all")!.DefaultMob.GetMobParameters(1);
        m_Preview.Init(card.Id, new(mob, mob));
        // A wide window would show the signs of the base beside the preview.
        m_Meta.HideMetaUi();
        // The camera is handed over first, because the transition on the next line is to this one.
        m_CameraManager.CannonSpecialOfferCamera = m_Preview.Camera;
        m_CameraManager.TransitionToCannonSpecialOfferCamera();
    }

    private void Buy()
    {
        // The |= keeps an earlier success: true stays true even if a later call gives false. The
        // screen closes whether or not the purchase went through.
        m_WasBought |= Properties!.Product.Buy();
        UI_Close();
    }

    /// <summary>
    /// The rows and the preview stay until the camera transition calls this. The rows must be
    /// destroyed and the list emptied, since each opening adds its own.
    /// </summary>
    private void Leave()
    {
        m_Items.ForEach(item => item.Destroy());
        m_Items.Clear();
        // The preview lives in the loaded scene, so it is shut down and let go before that scene
        // is unloaded.
        m_Preview?.DeInit();
        m_Preview = null;
        m_CameraManager.CannonSpecialOfferCamera = null;
        m_Meta.ShowMetaUi();
        Scenes.Unload(SceneNumbers.SpecialOffer);
        // Called with or without a purchase, and before the reward particles start.
        Properties!.CloseCallback?.Invoke();
        // The pages are back, and with them those who present the new card and count the rest.
        if (m_WasBought)
            foreach (var item in Properties.Product.Items)
                m_Emitter.EmitParticles(item.Reward, Position);
    }
}
