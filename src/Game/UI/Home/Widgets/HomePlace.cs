namespace Tumbrix.UI;

/// <summary>The places around the base. Those of a column are packed from the top, in this order.</summary>
public enum HomePlace
{
    // The left column
    TeamWar,
    Story,
    CityMissions,
    NoAds,
    StarterPack,
    SpecialOffer,
    Vip,

    // The right column
    Race,
    Attacks,
    PresentHunt,
    Letter,
    EndlessOffer,

    /// <summary>Left of the play button.</summary>
    Journey,

    /// <summary>Below the progress widget, whichever one shows.</summary>
    Shields,
}
