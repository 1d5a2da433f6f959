namespace Tumbrix.Engine;

/// <summary>What the player sees of the local services. The game brings it, in its own look and languages; without it they answer unseen.</summary>
public interface IStandInScreens
{
    /// <summary>Not while the player has his hands full, nor over another line.</summary>
    bool CanNotify { get; }

    /// <summary>Answers whether it was seen to its end.</summary>
    void ShowVideo(float seconds, Action<bool> done);

    void ShowInterstitial(Action closed);

    /// <param name="points">160 to the inch.</param>
    void ShowBanner(float points);

    void HideBanner();

    void ShowPrivacy();

    /// <summary>Answers an empty name when the player cancels.</summary>
    /// <param name="known">Who has signed in on this machine before.</param>
    void AskAccountName(IReadOnlyList<string> known, Action<string> done);

    void Notify(string title, string text, float seconds);
}
