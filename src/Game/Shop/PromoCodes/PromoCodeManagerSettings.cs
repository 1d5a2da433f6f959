/*
 * Holds the promo codes and the rewards they bring. A code names its reward by RewardType, which
 * has to equal the Type of an entry in Rewards, so several codes can share one reward. Validate
 * reports codes without a reward, and the problems of the rewards themselves.
 */
using System.Globalization;
using Tumbrix.Progression;

namespace Tumbrix.Shop;

public sealed class PromoCodeManagerSettings : Asset
{
    public List<PromoCodeDefinition> Codes = [];
    public List<PromoCodeReward> Rewards = [];

    /// <summary>
    /// The match is exact, case included. Of two equal codes the first counts; an unknown one gives
    /// null.
    /// </summary>
    public PromoCodeDefinition? GetCodeSettingsByCode(string code) => Codes.Find(definition => definition.Code == code);

    public PromoCodeReward? GetRewardFromType(string type) => Rewards.Find(reward => reward.Type == type);

    public override IEnumerable<string> Validate() =>
        Codes
            .Where(code => GetRewardFromType(code.RewardType) is null)
            .Select(code => $"the code {code.Code} has no reward")
            .Concat(Rewards.SelectMany(reward => reward.RewardDefinition.Validate()));
}

public sealed class PromoCodeDefinition
{
    public string Code = "",
        RewardType = "";

    /// <summary>Both moments still count.</summary>
    public string StartDateString = "",
        EndDateString = "";

    public bool HasValidDate(DateTime now)
    {
        try
        {
            // The invariant culture reads 03/04 as 4 March, whatever the player's language.
            return DateTime.Parse(StartDateString, CultureInfo.InvariantCulture) <= now
                && now <= DateTime.Parse(EndDateString, CultureInfo.InvariantCulture);
        }
        catch (FormatException e)
        {
            // A date that can't be read makes the code invalid instead of breaking the popup, and
            // RedeemCode then reports it as expired.
            Log.Exception(e);
            return false;
        }
    }
}

public sealed class PromoCodeReward
{
    public string Type = "";
    public RewardDefinition RewardDefinition = new();

    /// <summary>None: that of the reward's kind, as packs look like those that will come.</summary>
    public Sprite? RewardImage;

    public string RewardNameKey = "";
}
