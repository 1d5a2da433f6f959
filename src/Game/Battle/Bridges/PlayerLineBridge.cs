/*
 * Registers the player's line with the simulation world and stages the death effect where it was
 * crossed. Registration needs both Init and a trigger; Init and OnEnable both try it, so either
 * may come first. Updates then pass on shape changes until OnDisable unregisters the line.
 * ShowDeathEffect runs a routine that turns on the camera, waits, and swaps the cannons for an
 * explosion; HideDeathEffect undoes this, at creation and on every phase but FAILURE.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>The line that the player defends, and what is shown where it was crossed.</summary>
public sealed class PlayerLineBridge : Component, IPlayerLineBridge
{
    public GeoRectangleTrigger? RectangleTrigger;

    /// <summary>Looks at the place where the line was crossed.</summary>
    public VirtualCamera? DeathCamera;
    public Node? DeathPosition;
    public Particles? CannonExplosion;

    /// <summary>The cannons, hidden while the first one explodes.</summary>
    public IReadOnlyList<Cannon> Characters = [];
    public float ExplosionDelay = 0.75f;
    public bool IsExplosionEnabled = true,
        IsCamFocusEnabled = true;

    [Inject]
    private GameEventsDispatcher m_GameEventsDispatcher = null!;

    private PlayerLine? m_PlayerLine;
    private Routine? m_Death;

    public GenerationalId EntityId { get; private set; } = GenerationalId.Invalid;

    public IGeoTriggerBridge? Trigger => RectangleTrigger;

    public void Init(PlayerLine playerLine)
    {
        m_PlayerLine = playerLine;
        if (RectangleTrigger is null)
            Log.Error("The PlayerLine has no Trigger", this);
        Register();
    }

    public void OnUnitTouch() => m_PlayerLine?.OnUnitTouch();

    public void ShowDeathEffect(Vector3 deathPosition)
    {
        // A second crossing is dropped while the routine runs, and also after it has ended for as
        // long as the death camera is still on.
        if (m_Death is { IsRunning: true } || DeathCamera is { Active: true })
            return;
        m_Death = Run(Die(deathPosition));
    }

    public void HideDeathEffect()
    {
        // Stopped first, or a routine still in its wait would hide the cannons and start the
        // explosion after this cleanup.
        m_Death?.Stop();
        CannonExplosion?.Clear();
        if (CannonExplosion is not null)
            CannonExplosion.Active = false;
        if (DeathCamera is not null)
            DeathCamera.Active = false;
        ShowCharacters(true);
    }

    protected override void OnCreate()
    {
        HideDeathEffect();
        m_GameEventsDispatcher.onGamePhaseChanged.Listen(this, OnGamePhaseChanged);
    }

    protected override void OnEnable() => Register();

    protected override void OnDisable()
    {
        if (EntityId.IsValid())
            GameController.UnregisterPlayerLine(EntityId);
        EntityId = GenerationalId.Invalid;
    }

    protected override void OnUpdate()
    {
        // The id is tested before TakeUpdate, which clears the flag, so a change made while
        // unregistered stays pending.
        if (EntityId.IsValid() && RectangleTrigger!.TakeUpdate())
            GameController.UpdateTrigger(EntityId, true, RectangleTrigger.Shape);
    }

    private void Register()
    {
        if (m_PlayerLine is not null && RectangleTrigger is not null)
            EntityId = GameController.RegisterPlayerLine(EntityId, this);
    }

    /// <summary>After a defeat it is seen until the result covers it.</summary>
    private void OnGamePhaseChanged(GamePhase phase)
    {
        if (phase != GamePhase.FAILURE)
            HideDeathEffect();
    }

    private IEnumerator<Wait> Die(Vector3 deathPosition)
    {
        // Without the camera there is no wait either, and the explosion starts at once.
        if (IsCamFocusEnabled && DeathCamera is not null)
        {
            if (DeathPosition is not null)
                DeathPosition.Position = deathPosition;
            DeathCamera.Active = true;
            yield return Wait.Seconds(ExplosionDelay);
        }
        if (!IsExplosionEnabled || CannonExplosion is null || Characters.Count == 0)
            yield break;
        CannonExplosion.Position = FigureOf(Characters[0]).Position;
        ShowCharacters(false);
        CannonExplosion.Active = true;
        CannonExplosion.Play();
    }

    private void ShowCharacters(bool shown)
    {
        foreach (var cannon in Characters)
            FigureOf(cannon).Active = shown;
    }

    /// <summary>
    /// Model must be a Component and is set by Cannon.Init, so the listed cannons need to be
    /// initialised before their figures are shown or hidden.
    /// </summary>
    private static Node FigureOf(Cannon cannon) => ((Component)cannon.Model).Node;
}
