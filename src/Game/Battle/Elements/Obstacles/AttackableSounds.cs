/*
 * Posts a sound for each blow taken and another for the kill; a killing blow posts DestroyedEvent
 * first, since Attackable raises OnKilled before OnTakenDamage.
 */
namespace Tumbrix.Battle;

public sealed class AttackableSounds : Component
{
    public Attackable Attackable = null!;
    public string DamagedEvent = "towerHit",
        DestroyedEvent = "towerFall";

    protected override void OnCreate()
    {
        Attackable.OnTakenDamage += PostDamaged;
        Attackable.OnKilled += PostDestroyed;
    }

    private void PostDamaged(int damage) => Sound.Post(DamagedEvent, this);

    private void PostDestroyed() => Sound.Post(DestroyedEvent, this);
}
