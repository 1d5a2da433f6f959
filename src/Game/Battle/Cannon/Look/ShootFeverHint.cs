using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>The cannon blinks while a champion waits for the finger to be lifted.</summary>
public sealed class ShootFeverHint : Component
{
    private static readonly ShaderValue s_StateTint = new("_StateTint");

    public Model Body = null!;
    public Node HintText = null!;
    /// <summary>Blinks a second.</summary>
    public float Speed = 2;

    private bool m_IsShown;

    public void SetFever(ShootFever shootFever)
    {
        shootFever.OnFeverFull += () => Show(true);
        shootFever.OnTriggerFeverBehaviour += _ => Show(false);
        shootFever.OnResetState += () => Show(false);
        Show(false);
    }

    protected override void OnUpdate()
    {
        if (m_IsShown) Body.Set(s_StateTint, new Vector3(0.17f) * (0.5f - 0.5f * MathF.Cos((float)(Time.Now % 1000) * MathF.Tau * Speed)));
    }

    private void Show(bool show)
    {
        m_IsShown = HintText.Active = show;
        Body.Set(s_StateTint, Vector3.Zero);
    }
}
