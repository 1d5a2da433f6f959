namespace Tumbrix.Battle;

/// <summary>The whole road: there is nothing to aim.</summary>
public sealed class RageUltimateBattlefieldSelector : UltimateBattlefieldSelectorBase
{
    protected override void Init() => SetShape(new(2 * Arena.HalfWidth, Arena.Length), cornerRadius: 1, ahead: Arena.Length / 2);

    protected override void UpdatePositionInternal(Vector2 pixelPosition) { }
}
