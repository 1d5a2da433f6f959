namespace Tumbrix.Shell;

/// <summary>Calls the outside services that show something, as a feature would.</summary>
public sealed class StandInsCheats(IReadOnlyList<ISignIn> signIns, INotifications notifications)
{
    public void SignIn() => signIns[0].SignIn(result => Log.Info($"Sign-in: {result}"));

    public void NotifyInTwoSeconds()
    {
        if (notifications.Create("test", "A test", "This is what a notification looks like.") is { } notification)
            notifications.Schedule(notification, Time.Utc.AddSeconds(2));
    }

    public void Share() => App.Share("Tumbrix");
}
