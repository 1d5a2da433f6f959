namespace Tumbrix.Core;

/// <summary>The steps in which a prepared player is made. The game starts over after each, so every service is built on what the steps before have given.</summary>
public enum ShareStage
{
    /// <summary>The records are loaded and no feature is installed yet: only the services of the boot are there.</summary>
    Records,

    /// <summary>Dioramas and city.</summary>
    Base,

    /// <summary>What opens other features: cards, league, prelude.</summary>
    Standing,

    /// <summary>Events, and whatever waits for the player.</summary>
    Features,
}

/// <summary>
/// What one feature gives a prepared player: a file in content/players/NAME, with its class in the feature's folder.
/// It asks for services with [Inject], and leaves the state that a real player would have, with all introductions seen.
/// </summary>
public abstract class PlayerShare : Asset
{
    private const float Patience = 30;

    /// <summary>The shares of one stage are given in the order of their files' names.</summary>
    public virtual ShareStage Stage => ShareStage.Features;

    /// <summary>Frames go on meanwhile, so it may await the server. What is not saved at its end is lost.</summary>
    public abstract Task Give();

    /// <summary>For what the server may never say, or the clock may pass over. False when it has not come in time: then he starts without it.</summary>
    protected static async Task<bool> Comes(Func<bool> test)
    {
        double end = Time.RealNow + Patience;
        await Async.Until(() => test() || Time.RealNow >= end);
        return test();
    }
}
