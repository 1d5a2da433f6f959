/*
 * Builds a small arena with its own road, crowd and camera, loads the cannon of one card into it
 * and keeps that cannon firing without input. Init has to come first: it spawns the cannon, sets
 * up and enables the shared GameController, and starts the firing loop. StartShoot and StopShoot
 * then control only that loop. DeInit takes the cannon and the units away and leaves the
 * GameController disabled.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>A cannon on offer, firing by itself on a piece of road. It is all that stands in its scene, and borrows the battle's world.</summary>
public sealed class SpecialOfferPlayerController : Component
{
    private const int RequiredChargeForChampions = 10;
    private const float ApproachSeconds = 0.9f;

    /// <summary>The player's base stays where it is, out of sight.</summary>
    private static readonly Vector3 s_Place = new(600, 0, 0);

    /// <summary>The camera comes down from afar while the screen fades in.</summary>
    private static readonly Vector3 s_CameraFrom = new(25, 24, -12),
        s_CameraAt = new(15, 13, -6);

    /// <summary>Seconds between two volleys, if the gun is ready.</summary>
    public float UnlockShootDelay = 0.1f;

    [Inject]
    private ArmoryManager m_ArmoryManager = null!;

    [Inject]
    private ZoningManager m_ZoningManager = null!;

    private GameControllerBridge m_Driver = null!;
    private CrowdController m_CrowdController = null!;
    private CannonLoader m_CannonLoader = null!;
    private VirtualCamera m_Camera = null!;
    private Routine? m_CurrentShootCoroutine;
    private Cannon m_Cannon = null!;

    /// <summary>
    /// The camera is built disabled and nothing in this class enables it; the caller gets it here
    /// to do so.
    /// </summary>
    public VirtualCamera Camera => m_Camera;

    protected override void Build(Builder b) =>
        b.Air()
            .Use(out m_Driver, Content.Template<GameControllerBridge>("units/driver")!)
            .Use<PoolManager>()
            .Use(out m_CrowdController, crowd => crowd.TeamID = 0)
            .Child("Arena", c => c.At(s_Place)
                    .Use(new Template<Platform>(DescribeRoad))
                    .Use(out m_CannonLoader)
                    .VirtualCamera(out m_Camera, camera =>
                    {
                        camera.Enabled = false;
                        camera.Priority = 100;
                        camera.FieldOfView = 50;
                        camera.KeepsWidth = true;
                        camera.LocalPosition = s_CameraFrom;
                        camera.LocalEuler = new(42, -58, 0);
                    }));

    private static void DescribeRoad(Platform road)
    {
        road.Behind = 24;
        road.Ahead = 48;
        road.Dressing = Content.Get<EnvironmentSettings>("environments/lagoon")!.Dressing;
    }

    public void Init(int cardId, GameplayMobsConfiguration mobConfig)
    {
        m_ZoningManager.Load(showEnvironments: false);
        SpawnCannon(cardId);
        // The box is in world coordinates, so it has to move along with s_Place: x runs from 570
        // to 630, z from -30 to 65.
        GameController.AssignWorldPartitioner(new(s_Place + new Vector3(-30, -30, -30), s_Place + new Vector3(30, 30, 65)));
        GameController.Reset();
        m_Driver.ApplyMobParameters(mobConfig, useSpecialDamageToStructures: false);
        GameController.Enabled = true;
        m_Camera.LocalMoveTo(s_CameraAt, ApproachSeconds).Ease(Ease.OutCubic);
        StartShoot();
    }

    /// <summary>
    /// Stops a running loop first, so a call after Init, which has already started one, does not
    /// leave two loops firing the same gun.
    /// </summary>
    public void StartShoot()
    {
        StopShoot();
        m_CurrentShootCoroutine = Run(ShootCoroutine());
    }

    public void StopShoot() => m_CurrentShootCoroutine?.Stop();

    public void DeInit()
    {
        m_Cannon.Destroy();
        m_CannonLoader.UnLoad();
        // Set before the clearing, so that it already holds when the units go.
        m_CrowdController.DisableDeathTheatrics = true;
        m_CrowdController.ClearUnitsInstantly();
        m_Driver.Reset();
        GameController.Reset();
        // Outside a battle the world stands still.
        GameController.Enabled = false;
    }

    private void SpawnCannon(int cardId)
    {
        // The armory must know the card; for an unknown id the next line fails on the null card.
        var card = m_ArmoryManager.GetCard(cardId)!;
        var data = new CannonData(card.Level, card.MaxLevel, ChargeSpeedModifier: 1, RequiredChargeForChampions);
        m_Cannon = m_CannonLoader.Load(card.ReferenceId, data, main: false, m_CrowdController);
    }

    private IEnumerator<Wait> ShootCoroutine()
    {
        while (true)
        {
            m_Cannon.Shooter.FireAllUnits();
            // The delay is the least time between two volleys, as FireAllUnits does nothing while
            // the magazine is empty or a burst runs. A gun that needs 0.25 s for a charge is
            // noticed at the third look, after about 0.3 s. Without this wait the loop would never
            // hand control back.
            yield return Wait.Seconds(UnlockShootDelay);
        }
    }
}
