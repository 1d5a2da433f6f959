using Tumbrix.Meta;

namespace Tumbrix.Battle;

/// <summary>The round pad between two roads, where the cannon turns, and where a rival's base can stand.</summary>
public sealed class StepBase : Component
{
    /// <summary>Metres behind what is stormed at which the camera aims: the crowd before it must show too.</summary>
    private const float AimBeyond = 2;

    /// <summary>How far the camera follows a tower from the middle of the road to its edge. All the way, half of the storm would be out of the picture.</summary>
    private const float SidewaysShare = 0.35f;

    public string ModelFile = "road-pad";
    public float Radius = 8.4f;

    /// <summary>From its centre to the end of a road that leads to it.</summary>
    public float DistanceToRoad = 5;

    /// <summary>Where the storm is seen from, counted from what is stormed.</summary>
    public Vector3 CameraOffset = new(0, 22, -24);

    private Model m_Ground = null!;
    private VirtualCamera m_TargetCamera = null!;

    public DioramaObstacle? DioramaObstacle { get; private set; }

    protected override void Build(Builder b)
    {
        b.Model(out m_Ground, ModelFile)
            .VirtualCamera(out m_TargetCamera, c =>
            {
                c.FieldOfView = 44;
                c.KeepsWidth = true;
                c.BlendIn = 1.2f;
                c.Priority = 1;
            });
        m_TargetCamera.LocalPosition = CameraOffset;
        m_TargetCamera.LocalEuler = new(MathF.Atan2(CameraOffset.Y, -CameraOffset.Z + AimBeyond) * 180 / MathF.PI, 0, 0);
        m_TargetCamera.Enabled = false;
        if (ModelFile.Length > 0)
            b.With<ZoningElement_MaterialChange>(ring => (ring.ZoningType, ring.RenderersToChange) = (ZoningType.RING, [m_Ground]));
    }

    public void InstantiateDioramaObstacle(DioramaBase diorama, ITemplate<BaseModel> look)
    {
        DioramaObstacle = Create<DioramaObstacle>(this);
        DioramaObstacle.InitWithDiorama(diorama, look);
    }

    public void InstantiateDioramaObstacle(CityDioramaData city)
    {
        DioramaObstacle = Create<DioramaObstacle>(this);
        DioramaObstacle.InitWithBaseBuilderDiorama(city);
    }

    /// <summary>Without a base on the pad, something else may be stormed.</summary>
    public void EnableTargetCamera(Thing? target = null)
    {
        if (target is not null)
            m_TargetCamera.LocalPosition = CameraOffset + ToLocal(target.Position) * new Vector3(SidewaysShare, 1, 1);
        m_TargetCamera.Enabled = true;
    }
}
