using Tumbrix.DevTools;
using Tumbrix.Events;

namespace Tumbrix.Shop;

/// <summary>The offer that goes on step by step.</summary>
public sealed class EndlessIapInstaller : EventInstaller<NullEndlessIapManager, EndlessIapConfiguration>
{
    protected override void InstallManager(Bindings b)
    {
        b.Bind<EndlessIapManager>().Interfaces().Args(Content.Get<EndlessIapRewardConfigsContainer>("offers/endless"));
        b.BindDebugPage<EndlessIapCheats>();
    }

    protected override void InstallGameDependencies(Bindings b) => b.Bind<EndlessIapRewardProvider>().Interfaces();
}

public sealed class EndlessIapCheats(EndlessIapData data)
{
    public int Index { get; set; }

    public void SetIndex() => data.RewardIndex = Math.Max(Index, 0);

    public void DebugInfo() =>
        Log.Info(
            $"Start: {data.StartingTime} \nDuration: {data.EventDurationInHours} \nEnd: {data.StartingTime.AddHours(data.EventDurationInHours)} \n"
                + $"State: {data.State} \nIndex: {data.RewardIndex} \n"
        );
}
