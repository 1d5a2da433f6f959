namespace Tumbrix.Battle;

/// <summary>The marker on the road while an ultimate is aimed; its local place is where that strikes. It lives on real time, as the game crawls meanwhile.</summary>
public abstract class UltimateBattlefieldSelectorBase : Component
{
    /// <summary>Just above the planks.</summary>
    private const float Lift = 0.09f;

    private static readonly ShaderValue s_Time = new("_Time"),
        s_Fade = new("_Fade"),
        s_FadeArea = new("_FadeArea"),
        s_Shape = new("_Shape"),
        s_Color = new("_Color");

    public Rgba Color = Palette.Of("blue");
    public float FadeInDuration = 0.75f,
        FadeOutDuration = 0.25f,
        FadeHitDuration = 0.3f;

    /// <summary>How far it fades while letting go would cancel.</summary>
    public float CancelHintFadeValue = 0.25f;
    public Ease FadeAnimationCurve = Ease.InCubic;

    [Inject]
    private LevelManager m_LevelManager = null!;

    private readonly Mesh m_Square = new();
    private Model m_Renderer = null!;
    private Fading m_Fade,
        m_FadeArea;
    private float m_UnscaledTime;
    private bool m_HintingCancel,
        m_IsHiding;

    /// <summary>A value on its way to another one.</summary>
    private struct Fading
    {
        public float Value;
        private float m_To,
            m_Speed;

        public void Lead(float to, float seconds)
        {
            m_To = to;
            m_Speed = MathF.Abs(to - Value) / seconds;
        }

        public void Advance() => Value = Num.Towards(Value, m_To, m_Speed * Time.RealDelta);
    }

    protected Level Level => m_LevelManager.CurrentLevel!;

    protected override void Build(Builder b)
    {
        foreach (var corner in (ReadOnlySpan<Vector2>)[new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)])
            m_Square.AddCorner(new(corner.X / 2, 0, corner.Y / 2), Vector3.UnitY, corner);
        m_Square.AddTriangle(0, 1, 2);
        m_Square.AddTriangle(0, 2, 3);
        b.Model(out m_Renderer, m_Square, Content.Get<Material>("materials/marker")!);
    }

    public void Show()
    {
        m_Fade.Value = m_FadeArea.Value = 1;
        m_Fade.Lead(0, FadeInDuration);
        m_FadeArea.Lead(1, FadeInDuration);
        m_HintingCancel = m_IsHiding = false;
        Init();
        m_Renderer.Set(s_Color, Color);
        Active = true;
    }

    public void UpdatePosition(Vector2 pixelPosition, bool hintCancel)
    {
        UpdatePositionInternal(pixelPosition);
        if (hintCancel == m_HintingCancel)
            return;
        m_HintingCancel = hintCancel;
        m_Fade.Lead(hintCancel ? CancelHintFadeValue : 0, FadeHitDuration);
        m_FadeArea.Lead(hintCancel ? 0 : 1, FadeHitDuration);
    }

    public void Hide()
    {
        m_IsHiding = true;
        m_Fade.Lead(1, FadeOutDuration);
    }

    /// <summary>Gives the marker its shape and its first place.</summary>
    protected abstract void Init();

    protected abstract void UpdatePositionInternal(Vector2 pixelPosition);

    /// <summary>A rectangle of so many metres with round corners, its middle so far ahead. Round enough, it is a disc.</summary>
    protected void SetShape(Vector2 size, float cornerRadius, float ahead = 0)
    {
        m_Renderer.LocalPosition = new(0, Lift, ahead);
        m_Renderer.Scale = new(size.X, 1, size.Y);
        m_Renderer.Set(s_Shape, new Vector3(size / 2, cornerRadius));
    }

    protected override void OnLateUpdate()
    {
        m_UnscaledTime += Time.RealDelta;
        m_Fade.Advance();
        m_FadeArea.Advance();
        m_Renderer.Set(s_Time, m_UnscaledTime);
        m_Renderer.Set(s_Fade, FadeAnimationCurve.At(m_Fade.Value));
        m_Renderer.Set(s_FadeArea, m_FadeArea.Value);
        if (m_IsHiding && m_Fade.Value == 1)
            Active = false;
    }

    protected override void OnDestroy() => m_Square.Dispose();
}
