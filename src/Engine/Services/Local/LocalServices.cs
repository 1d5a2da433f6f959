/*
 * Registers the local services under their interfaces, with the settings and the audience that
 * their constructors take. The screens are not bound here: they are an optional argument, and the
 * services do without them when the game brings none.
 */
namespace Tumbrix.Engine;

/// <summary>Binds the local answer of every outside service; they live as long as the process.</summary>
public sealed class LocalServices : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<ServiceSettings>();
        b.Bind<Audience>();
        b.Bind<LocalPublisher>().Interfaces();
        b.Bind<LocalConfig>().Interfaces();
        b.Bind<LocalAnalytics>().Interfaces();
        b.Bind<LocalAds>().Interfaces();
        b.Bind<LocalStore>().Interfaces();
        b.Bind<LocalOffers>().Interfaces();
        b.Bind<LocalAttribution>().Interfaces();
        b.Bind<LocalCrashLog>().Interfaces();
        b.Bind<LocalNotifications>().Interfaces();
        b.Bind<LocalDelivery>().Interfaces();
        // One instance for each provider. The name becomes part of its keys, such as signIn.google
        // in the settings and SignIn_google in the secrets, which keeps the accounts apart.
        foreach (string provider in new[] { "google", "apple", "facebook" })
            b.Bind<LocalSignIn>().Interfaces().Args(provider);
    }
}
