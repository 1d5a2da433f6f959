namespace Tumbrix.Battle;

/// <summary>A model that answers a touch: it gives way like rubber and lights up for a moment. It costs nothing while nobody touches it.</summary>
public sealed class TouchedModel : Component
{
    private const float Seconds = 0.12f;

    private static readonly ShaderValue s_FilmLight = new("_Flash"), s_ToyLight = new("_StateTint");

    public string File = "";
    /// <summary>Parts of its size.</summary>
    public float Squash = 0.07f;
    public float Light = 0.35f;

    private Model m_Model = null!;
    private float m_Left;

    public Model Model => m_Model;

    /// <summary>Touches in quick succession make it ripple.</summary>
    public void Touch()
    {
        if (m_Left > 0) return;
        m_Left = Seconds;
        Enabled = true;
    }

    protected override void Build(Builder b)
    {
        b.Model(out m_Model, File);
        Enabled = false;
    }

    protected override void OnUpdate()
    {
        m_Left = MathF.Max(0, m_Left - Time.Delta);
        float swing = MathF.Sin(MathF.PI * m_Left / Seconds);
        m_Model.Scale = new(1 + Squash * swing, 1 - Squash * swing, 1 + Squash * swing);
        m_Model.Set(s_FilmLight, Light * swing);
        m_Model.Set(s_ToyLight, new Vector4(Light * swing));
        if (m_Left <= 0) Enabled = false;
    }
}
