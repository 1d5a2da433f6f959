/*
 * Sets up a showcase for each of the two popups. Each has its own Services class that hands a
 * variant to the shared trial, which replaces the offer's configuration and manager so that the
 * chosen variant is the one running.
 */
using Tumbrix.Core;
using Tumbrix.Shell;

namespace Tumbrix.Shop;

[Showcase("endless-offer", Services = typeof(Services))]
internal sealed class EndlessIapShowcase : ReopeningShowcase<EndlessIapPopup>
{
    private sealed class Services() : EndlessIapTrial(EndlessIapVariantsType.EndlessIap);
}

[Showcase("treasure-trail", Services = typeof(Services))]
internal sealed class InfiniteBountyShowcase : ReopeningShowcase<InfiniteBountyPopup>
{
    private sealed class Services() : EndlessIapTrial(EndlessIapVariantsType.InfiniteBounty);
}

/// <summary>One variant runs all week, for a new player too.</summary>
internal abstract class EndlessIapTrial(EndlessIapVariantsType variant) : Trial(b => Install(b, variant))
{
    private static void Install(Bindings b, EndlessIapVariantsType variant)
    {
        // Starting at hour 0 and lasting 7 * 24 = 168 hours, the event has no gap in the week, and
        // index 0 asks for no progress.
        var allWeek = new EndlessIapConfiguration
        {
            EventStartHour = 0,
            DurationInHours = 7 * 24,
            MinimumDioramaIndex = 0,
            ForceVariant = true,
            VariantsType = (int)variant,
        };
        b.Instance(new ConfigurationProvider<EndlessIapConfiguration>(b.Get<IRemoteConfig>(), allWeek) { UseCheatsConfig = true }).Replaces();
        // The manager is bound anew with the reward chains from the content, in place of the one
        // bound before.
        b.Bind<EndlessIapManager>().Interfaces().Args(Content.Get<EndlessIapRewardConfigsContainer>("offers/endless")).Replaces();
    }
}
