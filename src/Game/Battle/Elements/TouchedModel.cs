namespace Tumbrix.Battle;

/// <summary>A model that answers a touch: it gives way like rubber and lights up. Under a crowd it keeps quivering, in a steady light. It costs nothing while nobody touches it.</summary>
public sealed class TouchedModel : Component
{
    private const float Seconds = 0.12f;

    private static readonly ShaderValue s_FilmLight = new("_Flash"),
        s_ToyLight = new("_StateTint");

    public string File = "";

    /// <summary>Parts of its size.</summary>
    public float Squash = 0.07f;
    public float Light = 0.06f;

    private Model m_Model = null!;
    private float m_Left,
        m_Glow;

    public Model Model => m_Model;

    /// <summary>How far it gives way now, 0 to 1.</summary>
    public float Swing => MathF.Sin(MathF.PI * m_Left / Seconds);

    public void Touch()
    {
        if (m_Left > 0)
            return;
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
        m_Glow = m_Left > 0 ? MathF.Min(1, m_Glow + 2 * Time.Delta / Seconds) : MathF.Max(0, m_Glow - Time.Delta / Seconds);
        m_Model.Scale = new(1 + Squash * Swing, 1 - Squash * Swing, 1 + Squash * Swing);
        m_Model.Set(s_FilmLight, Light * m_Glow);
        m_Model.Set(s_ToyLight, new Vector4(Light * m_Glow));
        if (m_Left <= 0 && m_Glow <= 0)
            Enabled = false;
    }
}
