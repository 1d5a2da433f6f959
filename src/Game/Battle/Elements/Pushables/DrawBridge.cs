/*
 * Turns the push of two crowds into the tilt of a bridge. In each step the base class passes its
 * last difference to UpdateMovement, which turns the planks and takes colliders and trigger areas
 * along. At each refresh GetElapsedPercent measures the angle, and above 1 StartDeathAnimation
 * drops the bridge; Die then clears the road and wakes the towers.
 */
namespace Tumbrix.Battle;

/// <summary>A drawn bridge that bars the road. The crowd tilts it until it falls flat; the towers behind it rest while it falls.</summary>
public sealed class DrawBridge : Pushable, ICheckedContent
{
    private const float UnitHeight = 0.9f;

    /// <summary>Degrees that count as fully pushed.</summary>
    public float MaxAngle = 70;

    /// <summary>From this part of the angle on the towers rest.</summary>
    public float DisableOpponentsThreshold = 0.8f;
    public List<Opponent> Opponents = [];
    public Ease DeathAnimEase = Ease.OutBounce;

    private Model m_Model = null!;
    private Node m_BridgeVisual = null!,
        m_CollidersParent = null!;

    /// <summary>
    /// Degrees here, not metres: a difference of 10 turns the bridge by 6 degrees a second.
    /// </summary>
    public DrawBridge() => VelocityByPusher = 0.6f;

    protected override Visual Block => m_Model;

    protected override Vector3 Body => new(12, 1.2f, 5);

    protected override void Build(Builder b)
    {
        base.Build(b);
        b.Model(out m_Model, "draw-bridge")
            .Child(out m_CollidersParent, c => c.With<GroundShape>(shape =>
                {
                    shape.Size = new(Body.X, Body.Y);
                    shape.Height = Body.Z;
                }));
        m_BridgeVisual = m_Model.Node.Find("draw-bridge/bridge")!;
    }

    protected override void UpdateMovement(int unitsDifference)
    {
        m_BridgeVisual.LocalRotation *= Quaternion.CreateFromAxisAngle(
            Vector3.UnitX,
            VelocityByPusher * unitsDifference * Time.Delta * MathF.PI / 180
        );
        PushAside();
        // ElapsedPercent dates from the last refresh, not from this step. With a MaxAngle of 70
        // the threshold of 0.8 lies at 56 degrees.
        if (ElapsedPercent < DisableOpponentsThreshold)
            return;
        foreach (var opponent in Opponents)
            if (opponent.IsActive)
                opponent.Disable();
    }

    protected override float GetElapsedPercent() => Num.Angle(Vector3.UnitY, m_BridgeVisual.Up) / MaxAngle;

    /// <summary>Nobody stands in the planks: where they hang too low, units give way.</summary>
    private void PushAside()
    {
        var up = Vector3.Transform(Vector3.UnitY, m_BridgeVisual.LocalRotation);
        // Depth of the ground over which the planks hang lower than UnitHeight: that height times
        // the tangent of the tilt, so 0.9 metres at 45 degrees. The sign tells the side it leans
        // to, and the floor of 0.2 keeps the quotient bounded when it is nearly flat.
        float taken = UnitHeight * up.Z / MathF.Max(up.Y, 0.2f);
        // Shift and stretch belong together, so that the face on the other side stays put: at 45
        // degrees the depth grows from 1.2 to 2.1 about a middle at 0.45, which spans -0.6 to 1.5.
        m_CollidersParent.LocalPosition = new(0, 0, taken / 2);
        m_CollidersParent.Scale = new(1, 1, 1 + MathF.Abs(taken) / Body.Y);
        AllyTriggerArea.LocalPosition = new(0, 0, MathF.Min(taken, 0) - AreaDistance);
        EnemyTriggerArea.LocalPosition = new(0, 0, MathF.Max(taken, 0) + AreaDistance);
    }

    protected override void UpdateVisuals(int unitsDifference)
    {
        // The base class writes the difference to the same label, so the percentage left must be
        // written after it.
        base.UpdateVisuals(unitsDifference);
        DiffText.Show((int)MathF.Floor(100 * Num.Clamp01(1 - ElapsedPercent)));
    }

    protected override void StartDeathAnimation()
    {
        Sound.Post("bridgeFall", this);
        m_BridgeVisual.LocalTurnTo(new Vector3(90, 0, 0), DeathDuration).Ease(DeathAnimEase).Then(Die);
    }

    /// <summary>It stays as a part of the road when its chunk sinks.</summary>
    protected override void Die()
    {
        // The base version is not called, because it would deactivate the whole bridge.
        m_CollidersParent.Active = false;
        DiffText.Active = false;
        foreach (var opponent in Opponents)
            if (!opponent.IsActive && opponent.AttackableComponent.IsAlive)
                opponent.Activate();
        if (this.Above<LevelDesignChunk>() is { } chunk)
            Node.SetParent(chunk.Parent, keepWorld: true);
    }

    public IEnumerable<string> Validate()
    {
        if (MaxAngle is <= 0 or >= 90)
            yield return "the MaxAngle must be between 0 and 90";
        foreach (string problem in Arena.CheckReach(this, 0))
            yield return problem;
    }
}
