/*
 * Writes the attackable's life on a label at creation and after each blow, never below 0.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Shows an attackable's life.</summary>
public sealed class AttackableLifeDisplay : Component
{
    public Attackable Attackable = null!;
    public WorldLabel Text = null!;

    protected override void OnCreate()
    {
        Attackable.OnTakenDamage += Show;
        // Show ignores its argument; this call only puts up the first number.
        Show(0);
    }

    protected override void OnDestroy() => Attackable.OnTakenDamage -= Show;

    private void Show(int damage) => Text.Show(Math.Max(0, FakeHealthMultiplier.Shown(Attackable.CurrentLife)));
}
