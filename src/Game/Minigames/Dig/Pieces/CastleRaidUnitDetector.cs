namespace Tumbrix.Minigames;

/// <summary>Tells when a living unit of the chosen sides enters its box.</summary>
public sealed class CastleRaidUnitDetector : Component, ITrigger
{
    public Vector2 Size = Vector2.One;
    public bool DetectAllies = true,
        DetectEnemies;

    public event Action<CastleRaidUnit>? OnUnitEntered;

    public void Disable() => Active = false;

    public void OnEnter(Thing other)
    {
        if (CastleRaidUnit.Of(other) is { } unit && (unit.TeamId == 0 ? DetectAllies : DetectEnemies))
            OnUnitEntered?.Invoke(unit);
    }

    protected override void Build(Builder b) => b.Trigger(Size);
}

internal static class TriggerBuilder
{
    /// <summary>A box on the node in hand that stops nobody.</summary>
    public static Builder Trigger(this Builder b, Vector2 size) =>
        b.With<Collider2D>(box =>
        {
            box.Size = size;
            box.Solid = false;
        });
}
