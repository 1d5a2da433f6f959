/*
 * Represents an enemy base in the simulation world: its life is read from the Attackable, and
 * damage is dealt through the Opponent. Init stores the opponent, finds the Attackable if none was
 * assigned, takes the trigger and calls Register. While registered, each update pushes the trigger
 * and then any change of position.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>An enemy base. One whose life is gone is not registered again.</summary>
public sealed class OpponentBridge : TargetBridge, IOpponentBridge
{
    public Attackable AttackableComponent = null!;
    public GeoLineTrigger? LineTrigger;
    public GeoRectangleTrigger? RectangleTrigger;

    private GeoTrigger? m_Trigger;
    private Opponent? m_Opponent;

    public IGeoTriggerBridge? Trigger => m_Trigger;

    public int DefaultMaxLife => AttackableComponent.DefaultMaxLife;

    public int CurrentLife => AttackableComponent.CurrentLife;

    public bool CanBeDamaged => true;

    public bool IsDeathProtected => AttackableComponent.IsDeathProtected;

    /// <summary>
    /// Life is read afresh at each check: with CurrentLife 0 the answer is false even though the
    /// opponent is still set.
    /// </summary>
    protected override bool CanRegister => m_Opponent is not null && AttackableComponent.CurrentLife > 0;

    public void Init(Opponent opponent)
    {
        NotePosition();
        m_Opponent = opponent;
        // An Attackable assigned beforehand is kept. This must come before Register, because
        // CanRegister reads CurrentLife from it.
        AttackableComponent ??= Get<Attackable>()!;
        m_Trigger = OnlyTrigger("Opponent", LineTrigger, RectangleTrigger);
        Register();
    }

    /// <summary>From now on it takes damage without ever dying.</summary>
    public void SetEndLevelSequenceState() =>
        GameController.SetAttackableDeathProtectionAndSpecialDamageTaken(EntityId, isDeathProtected: true, shouldReceiveSpecialDamage: true);

    public bool TakeDamageFromGameController(int attackedByTeamId, int damage, DamageSource damageSource) =>
        m_Opponent!.TakeDamageFromGameController(attackedByTeamId, damage, damageSource);

    protected override GenerationalId AddToWorld() => GameController.RegisterOpponent(m_Opponent!.TeamId, this);

    protected override void RemoveFromWorld() => GameController.UnregisterOpponent(EntityId);

    protected override void OnUpdate()
    {
        if (!IsRegistered)
            return;
        Push(m_Trigger, EntityId);
        PushPosition();
    }
}
