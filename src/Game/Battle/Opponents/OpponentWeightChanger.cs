/*
 * Keeps one forced priority in static state and passes it on to the opponents. ChangeSpawnPriority
 * stores it and raises a static event, and each component applies it both at that event and when
 * it is created.
 */
namespace Tumbrix.Battle;

/// <summary>Gives all opponents one priority, whatever their designers chose. It counts from the next chunk on.</summary>
public sealed class OpponentWeightChanger : Component
{
    private static ESpawnPriority? s_OverrideSpawnPriority;

    private static event Action? s_OnForcedWeightChanged;

    public Opponent TargetOpponent = null!;

    static OpponentWeightChanger() => Headless.Ended += () => (s_OverrideSpawnPriority, s_OnForcedWeightChanged) = (null, null);

    public static void ChangeSpawnPriority(ESpawnPriority priority)
    {
        s_OverrideSpawnPriority = priority;
        s_OnForcedWeightChanged?.Invoke();
    }

    protected override void OnCreate()
    {
        s_OnForcedWeightChanged += Apply;
        Apply();
    }

    /// <summary>
    /// The static event would otherwise go on calling a destroyed component.
    /// </summary>
    protected override void OnDestroy() => s_OnForcedWeightChanged -= Apply;

    private void Apply()
    {
        // Null means that nothing is forced, and the opponent keeps its own priority.
        if (s_OverrideSpawnPriority is { } priority)
            TargetOpponent.SetSpawnPriority(priority);
    }
}
