/*
 * Lets a tester move the endless offer to any step and log its schedule and state.
 */
namespace Tumbrix.Shop;

/// <summary>The offer's page in the debug panel.</summary>
public sealed class EndlessIapCheats(EndlessIapData data)
{
    public int Index { get; set; }

    /// <summary>
    /// A negative index becomes 0; one past the last step makes the chain count as fully claimed.
    /// </summary>
    public void SetIndex() => data.RewardIndex = Math.Max(Index, 0);

    public void DebugInfo() =>
        Log.Info(
            $"Start: {data.StartingTime} \nDuration: {data.EventDurationInHours} \nEnd: {data.StartingTime.AddHours(data.EventDurationInHours)} \n"
                + $"State: {data.State} \nIndex: {data.RewardIndex} \n"
        );
}
