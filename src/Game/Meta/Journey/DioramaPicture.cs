namespace Tumbrix.Meta;

/// <summary>A base as a still picture, as far as the player has built it.</summary>
public sealed class DioramaPicture : Component
{
    /// <summary>One view for all, so that the islands are equally large whatever stands on them.</summary>
    private static readonly Vector3 s_Eye = new(0, 24.3f, -34.6f);
    private const float Pitch = 33;

    [Inject]
    private DioramaInstantiator m_Instantiator = null!;

    [Inject]
    private DioramaFactory m_Factory = null!;

    [Inject]
    private PlayerDiorama m_Player = null!;

    private Stage3D m_Stage = null!;
    private DioramaController? m_Shown;
    private int? m_Ordered;

    protected override void Build(Builder b)
    {
        b.Stage3D(out m_Stage, _ => { }, x => x.FitsModels = x.CatchesHits = false);
        m_Stage.Rect.Fill();
        m_Stage.Camera.FieldOfView = 23.2f;
        m_Stage.Camera.LocalPosition = s_Eye;
        m_Stage.Camera.LocalEuler = new(Pitch, 0, 0);
    }

    public void Show(int dioramaIndex)
    {
        Clear();
        var diorama = dioramaIndex.CompareTo(m_Player.DioramaIndex) switch
        {
            < 0 => m_Factory.CreateCompletedDiorama(dioramaIndex, isDamaged: false, shieldsCount: 0),
            > 0 => m_Factory.CreateEmptyDiorama(dioramaIndex, isDamaged: false, shieldsCount: 0),
            _ => m_Factory.CreateCompletedDioramaSegment(dioramaIndex, m_Player.DioramaSegmentIndex),
        };
        m_Shown = m_Instantiator.InstantiateAndInitializeDiorama(diorama, m_Stage.Content, animate: false);
        m_Shown.SetLayer(m_Stage.Content.Layer, deep: true);
        m_Shown.ShowBackground(false);
        m_Shown.ShowEffects(false);
        m_Stage.Redraw();
    }

    /// <summary>It stays empty until <see cref="ShowOrdered"/>, so that its owner can spread many over several frames.</summary>
    public void Order(int dioramaIndex)
    {
        Clear();
        m_Ordered = dioramaIndex;
    }

    /// <summary>False when nothing was waiting.</summary>
    public bool ShowOrdered()
    {
        if (m_Ordered is not { } dioramaIndex)
            return false;
        Show(dioramaIndex);
        return true;
    }

    public void Clear()
    {
        m_Ordered = null;
        m_Shown?.Destroy();
        m_Shown = null;
    }
}
