namespace Tumbrix.Battle;

/// <summary>A thing beside the road. One that can swims or swings, each in its own moment.</summary>
public sealed class Scenery : Component
{
    private const string Clip = "live";

    public string File = "";

    private Model m_Model = null!;
    private float m_Moment;

    public Model Model => m_Model;

    protected override void Build(Builder b) => b.Model(out m_Model, File);

    protected override void OnCreate()
    {
        m_Moment = 1.7f * MathF.Abs(Position.X + Position.Z);
        Enabled = m_Model.Clips.Any(clip => clip.Name == Clip);
    }

    protected override void OnUpdate() => m_Model.Pose(Clip, m_Moment + (float)(Time.Now % 600));
}
