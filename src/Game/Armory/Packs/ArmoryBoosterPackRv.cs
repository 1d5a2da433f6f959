/*
 * Offers a pack in exchange for a video. The video button is given GivePack as its callback, which
 * gives the reward through RewardsManager and then lets its particles fly. The banner's picture
 * comes from the pack controller.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>In the armory: a pack for a video.</summary>
public sealed class ArmoryBoosterPackRv : Component
{
    /// <summary>
    /// Read when the reward is given, so a value set before then decides which source the reward is
    /// booked under.
    /// </summary>
    public EGameLocation GameSource = EGameLocation.card_rv;
    public RewardDefinition BoosterPackReward = new(Content.Get<RewardTypeDefinition>("rewards/pack"), 1);

    [Inject]
    private RewardsManager m_Rewards = null!;

    [Inject]
    private RewardsEmitter m_Emitter = null!;

    [Inject]
    private ArmoryBoosterPackController m_Packs = null!;

    private Image m_Picture = null!;
    private RewardedVideoButton m_FreePack = null!;

    protected override void Build(Builder b) =>
        b.ArmoryBanner(out m_Picture, null, "Pack_Free", "Pack_FreeText")
            .VideoButton(
                out m_FreePack,
                "BoosterPack",
                "small-video",
                Localization.GetTranslation("Pack_Open"),
                x => x.DisableAfterWatch = false,
                ArmoryBannerBuilder.ButtonSize,
                ArmoryBannerBuilder.ButtonPlace,
                Align.Right
            )
            .Piece(out BoosterCategoryHeader _, at: new(-14, 18), pin: Align.TopLeft, name: "Odds");

    protected override void OnCreate() => m_FreePack.Init(GivePack);

    /// <summary>
    /// Set on each enable and not just once, because BestKind is worked out from the player's
    /// highest card tier, which may have risen since the banner was last shown.
    /// </summary>
    protected override void OnEnable() => m_Picture.Sprite = m_Packs.BestKind.BoosterImage;

    private void GivePack()
    {
        m_Rewards.GiveReward(BoosterPackReward, GameSource);
        m_Emitter.EmitParticles(BoosterPackReward, default);
    }
}
