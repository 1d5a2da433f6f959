using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>Gives developers any reward, with a button for each that somebody can give.</summary>
public sealed class RewardsCheats(CheatsManager cheats, RewardsManager rewards) : IOptionSource, IInitialize, IDisposable
{
    private const string Category = "Rewards";

    private int m_Amount = 10;

    public IEnumerable<DebugOption> Options =>
    [
        new("Amount", typeof(int), () => m_Amount, value => m_Amount = (int)value!, Category),
        DebugOption.Button("GiveEverything", GiveEverything, Category),
        .. rewards.Rewards.Where(rewards.CanGive).Select(type => DebugOption.Button(type.Name, () => Give(type), Category)),
    ];

    public void GiveEverything()
    {
        foreach (var type in rewards.Rewards.Where(rewards.CanGive)) Give(type);
    }

    void IInitialize.Initialize() => cheats.AddDebugPanelOption(this);

    void IDisposable.Dispose() => cheats.RemoveDebugPanelOption(this);

    private void Give(RewardTypeDefinition type) => rewards.GiveReward(new(type, m_Amount), EGameLocation.cheating);
}
