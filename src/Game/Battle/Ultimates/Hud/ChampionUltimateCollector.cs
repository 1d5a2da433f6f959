/*
 * Turns kills, blob meals and damage to opponents into sparks that fly to the ultimate's button,
 * and adds charge over time. The three events meet in OnFill, which gathers fractions and sends
 * off whole sparks; the charge rises when the spawner calls back, not when the blow falls. Init
 * supplies the progress controller that is shared with the bar, and SetEnabled gates timed charge,
 * new sparks and the button together.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>Charges the ultimate while a chunk is fought: with time, and with sparks that fly to its button from all that the player's champions destroy.</summary>
public sealed class ChampionUltimateCollector : Component
{
    [Inject]
    private CheatsManager m_CheatsManager = null!;

    private ChampionUltimateBar m_UltimateBar = null!;
    private TargetedParticleSpawner m_ParticleSpawner = null!;
    /// <summary>
    /// An empty controller stands in until Init, so the methods here need no null check.
    /// </summary>
    private UltimateProgressController m_UltimateProgressController = new();
    private Action m_IncrementUltimateIfPossible = null!;
    private float m_RemainingIncrements;
    private bool m_Enabled;

    protected override void Build(Builder b) =>
        b.Fill().Use(out m_UltimateBar).Use(out m_ParticleSpawner, s => s.Flight = Content.Get<Flight>("ui/flights/ultimate")!);

    public void Init(UltimateProgressController ultimateProgressController, Action onUltimateAimTriggered, Thing forwardDragInputObject)
    {
        // A fraction earned for one controller must not count for another; the same controller
        // handed in again keeps it.
        if (ultimateProgressController != m_UltimateProgressController)
            m_RemainingIncrements = 0;
        m_UltimateProgressController = ultimateProgressController;
        m_UltimateBar.Init(ultimateProgressController, onUltimateAimTriggered, forwardDragInputObject);
    }

    public void SetEnabled(bool isEnabled)
    {
        m_Enabled = isEnabled;
        m_UltimateBar.SetEnabled(isEnabled);
    }

    protected override void OnCreate()
    {
        m_ParticleSpawner.Target = m_UltimateBar;
        m_IncrementUltimateIfPossible = IncrementUltimateIfPossible;
    }

    protected override void OnEnable()
    {
        UnitBridgeBase.OnUnitKilledByChampion.Listen(WhileOn, OnFill);
        ChampionBigBlobBehaviour.OnUnitEatenByBlob.Listen(WhileOn, OnFill);
        Opponent.OnDamagedByChampion.Listen(WhileOn, OnFill);
        // Unlike the listeners above, which are tied to WhileOn, the shortcut has to be taken off
        // by hand in OnDisable.
        m_CheatsManager.AddShortcut(Key.C, CHEAT_FillUltimate);
    }

    protected override void OnDisable() => m_CheatsManager.RemoveShortcut(Key.C, CHEAT_FillUltimate);

    protected override void OnUpdate()
    {
        if (m_Enabled)
            m_UltimateProgressController.UpdateTimedIncrement(Time.Delta);
    }

    /// <summary>Sparks are whole; what is less than one waits for more.</summary>
    internal void OnFill(ChampionUltimateFillsEvent fill)
    {
        if (!m_Enabled || fill.TeamId != 0 || m_UltimateProgressController is not { IsUltimateAvailable: true, UltimateProgress: < 1 })
            return;
        // Three fills of 0.4 make 1.2: the first two send nothing, the third sends one spark and
        // leaves 0.2.
        m_RemainingIncrements += fill.Increments;
        int amount = (int)m_RemainingIncrements;
        if (amount == 0)
            return;
        // Subtracted before the cap, so what exceeds it is dropped and not saved up: with a cap of
        // 10, 15.5 sends 10 sparks and keeps 0.5.
        m_RemainingIncrements -= amount;
        // A full charge is the most that a blow can be worth.
        amount = Math.Min(amount, m_UltimateProgressController.UltimateParameters!.NumberOfKilledUnitsToFillUltimate);
        m_ParticleSpawner.EmitParticleAtPosition(Camera.Main!.ToScreen(fill.WorldPosition) with { Z = 0 }, amount, m_IncrementUltimateIfPossible);
    }

    private void IncrementUltimateIfPossible()
    {
        m_UltimateProgressController.IncrementUltimateIfPossible(1);
        m_UltimateBar.ShowCollected();
    }

    private void CHEAT_FillUltimate() => m_UltimateProgressController.IncreaseUltimateProgress(1);
}
