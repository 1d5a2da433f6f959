using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>A season's skin.</summary>
public sealed class SeasonVisualConfig : Asset
{
    /// <summary>The colours of its pages and popups, and its hero.</summary>
    public FeatureLook Look = null!;

    /// <summary>Stands for the season and for its points.</summary>
    public Sprite? Icon;

    /// <summary>Beside the pass when no reward is promoted; without one the hero stands there.</summary>
    public Sprite? IconBig;

    /// <summary>The pass itself, where it is offered.</summary>
    public Sprite? SeasonPassBackground;

    /// <summary>How its points fly.</summary>
    public Flight IconFlight = null!;

    public string SeasonKey = "";
    public string SeasonSubtitleKey = "";

    /// <summary>Follows the title as it stands, in every language: a year, a number.</summary>
    public string SeasonTitleExtraText = "";
    public string SeasonPassKey = "";
    public string SeasonPassSubtitleKey = "";

    /// <summary>Gets the name of the promoted card as {0}.</summary>
    public string SeasonRewardHighlightDescriptionKey = "";

    /// <summary>The name of a colour of the palette.</summary>
    public string MissionProgressColor = "sun";

    /// <summary>The way between the tiers that is still to go.</summary>
    public Rgba SeasonPassShadow;

    /// <summary>The shade behind the pass's button.</summary>
    public Rgba SeasonPassDarkerShadow;

    // A colour, a material or a picture that is left out stays as the kit has it.

    /// <summary>The colour of the title.</summary>
    public Rgba? BaseTextColor;

    /// <summary>The open tab; the closed ones wear the look's deep tone.</summary>
    public Rgba? SeasonScreenTabSelected,
        SeasonScreenTabTextColor;

    public Rgba? RewardStepReachedNumberColor,
        RewardStepPendingNumberColor;

    public Rgba? FreeRewardBackgroundUnclaimed,
        FreeRewardBackgroundClaimed,
        PremiumRewardBackgroundUnclaimed,
        PremiumRewardBackgroundClaimed;

    public Material? ClaimedRewardsMaterial;

    /// <summary>The hero shows only where these do: on the page with the tabs, and on all other screens.</summary>
    public Sprite? HeaderWithTabsArtworkMask,
        HeaderSquaredArtworkMask;

    /// <summary>Stretched over the way from one tier to the next.</summary>
    public Sprite? RewardStepFillBackground;

    /// <summary>In place of the tin brick behind the number of a tier that is not reached.</summary>
    public Sprite? RewardStepOff;

    /// <summary>Behind the free side of the track.</summary>
    public GradientColors? FreeTabGradientColors;
    public GradientColors? StarMachineBackgroundGradientColors;

    // Ornaments, each for one place of the screens.

    public Link<Template<SeasonOrnament>> ScreensBackgroundTemplate,
        SeasonRewardsBackgroundExtraContentTemplate,
        SeasonRewardsForegroundExtraContentTemplate,
        SeasonRewardsProgressIndicatorParticlesTemplate,
        StartMachineExtraContentTemplate,
        PreSeasonScreenEarlyAccessExtraContentTemplate;

    private Sprite? m_ArtworkWithTabs,
        m_ArtworkSquared;

    public Sprite? Artwork(bool hasTabs) =>
        hasTabs ? m_ArtworkWithTabs ??= HeroCutTo(HeaderWithTabsArtworkMask) : m_ArtworkSquared ??= HeroCutTo(HeaderSquaredArtworkMask);

    public Rgba? RewardBackground(bool isPremium, bool isClaimed) =>
        (isPremium, isClaimed) switch
        {
            (false, false) => FreeRewardBackgroundUnclaimed,
            (false, true) => FreeRewardBackgroundClaimed,
            (true, false) => PremiumRewardBackgroundUnclaimed,
            (true, true) => PremiumRewardBackgroundClaimed,
        };

    public override IEnumerable<string> Validate()
    {
        if (Look is null || Icon is null || IconFlight is null)
            yield return "needs a Look, an Icon and an IconFlight";
    }

    private Sprite? HeroCutTo(Sprite? mask) => mask is null ? Look.Hero : Look.Hero?.CutTo(mask);
}

/// <summary>From the top down.</summary>
public sealed class GradientColors
{
    public Rgba Color1,
        Color2;
}
