namespace Tumbrix.Engine;

/// <summary>Where a node stood before and after the last physics step. It is drawn between the two.</summary>
internal sealed class StepPose(Node node)
{
    private static readonly List<StepPose> s_All = [];

    private Vector3 m_FromPlace = node.OwnPosition,
        m_ToPlace = node.OwnPosition;
    private Quaternion m_FromTurn = node.OwnRotation,
        m_ToTurn = node.OwnRotation;

    public static StepPose AddTo(Node node)
    {
        var pose = new StepPose(node);
        s_All.Add(pose);
        return pose;
    }

    public GroundBody? Body { get; set; }

    /// <summary>Physics says itself which movements of a body are jumps.</summary>
    private bool IsFree => Body is not { Fixed: false, IsOn: true };

    public static void BeginAll()
    {
        int kept = 0;
        for (int i = 0; i < s_All.Count; i++)
        {
            if (!s_All[i].IsUsed)
                continue;
            s_All[i].Jump();
            s_All[kept++] = s_All[i];
        }
        s_All.RemoveRange(kept, s_All.Count - kept);
    }

    public static void EndAll()
    {
        foreach (var pose in s_All)
            if (pose.IsFree)
                pose.End();
    }

    public static void Reset() => s_All.Clear();

    private bool IsUsed => node.IsAlive && node.StepPose == this;

    public void Jump()
    {
        m_FromPlace = m_ToPlace = node.OwnPosition;
        m_FromTurn = m_ToTurn = node.OwnRotation;
    }

    public void End()
    {
        m_ToPlace = node.OwnPosition;
        m_ToTurn = node.OwnRotation;
    }

    /// <summary>What was written since the last step is drawn at once.</summary>
    public bool IsMoving => m_FromPlace != m_ToPlace && node.OwnPosition == m_ToPlace;

    public bool IsTurning => m_FromTurn != m_ToTurn && node.OwnRotation == m_ToTurn;

    public Vector3 Place => IsMoving ? Vector3.Lerp(m_FromPlace, m_ToPlace, Time.Blend) : node.OwnPosition;

    public Quaternion Turn => IsTurning ? Quaternion.Slerp(m_FromTurn, m_ToTurn, Time.Blend) : node.OwnRotation;
}
