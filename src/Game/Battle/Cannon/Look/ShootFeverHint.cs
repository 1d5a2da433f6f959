namespace Tumbrix.Battle;

/// <summary>The ring of the muzzle begins to glow as a champion comes near, and blinks while he waits for the finger to be lifted.</summary>
public sealed class ShootFeverHint : Component
{
    private static readonly ShaderValue s_Color = new("_Color");

    public Model Body = null!;
    public Node HintText = null!;

    /// <summary>Light in the shape of the muzzle.</summary>
    public string Glow = "muzzle-glow-1";

    /// <summary>Blinks a second.</summary>
    public float Speed = 2;

    /// <summary>The part of the charge from which it glows, and how strong just before it is full.</summary>
    public float GlowsFrom = 0.4f,
        Strongest = 0.5f;

    private Model m_Glow = null!;
    private ShootFever m_ShootFever = null!;
    private bool m_IsShown;

    public void SetFever(ShootFever shootFever)
    {
        m_ShootFever = shootFever;
        m_Glow = Create(new Template<Model>(m => m.File = Glow), Body.Find("cannon/barrel/muzzle"));
        shootFever.OnCurrentFeverChange += ShowCharge;
        Show(false);
    }

    protected override void OnUpdate()
    {
        bool isFull = m_ShootFever is { IsFeverFull: true };
        if (isFull != m_IsShown)
            Show(isFull);
        if (m_IsShown)
            Shine(0.7f - 0.3f * MathF.Cos((float)(Time.Now % 1000) * MathF.Tau * Speed));
    }

    private void Show(bool show)
    {
        m_IsShown = HintText.Active = show;
        ShowCharge();
    }

    private void ShowCharge() => Shine(Strongest * Num.Clamp01((m_ShootFever.GetChargePercent - GlowsFrom) / (1 - GlowsFrom)));

    private void Shine(float strength)
    {
        m_Glow.Active = strength > 0;
        m_Glow.Set(s_Color, Rgba.White.WithAlpha(strength));
    }
}
