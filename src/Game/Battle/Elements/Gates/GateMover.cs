namespace Tumbrix.Battle;

/// <summary>Drops a gate from where it hangs to the ground, when something in the chunk asks for it.</summary>
public sealed class GateMover : Component, ICheckedContent
{
    /// <summary>The speed was tuned in metres a frame, at this frame time.</summary>
    private const float TunedFrame = 1 / 60f;

    public Gate Gate = null!;

    /// <summary>Scales gravity.</summary>
    public float AnimationMultiplier = 1;

    [Inject]
    private EffectPools m_Effects = null!;

    public void MoveToGround() => Run(Fall());

    // Units walk through below it meanwhile, over the rail on which it will stand.
    protected override void OnStart()
    {
        Gate.IsActive = Gate.Position.Y <= 0;
        if (Gate.IsActive)
            return;
        var rail = Create(new Template<Model>(m => (m.File, m.Scale) = ("gate-rail", new(Gate.Width + Gate.RailMargin, 1, 1.4f))));
        (rail.Position, rail.Rotation) = (Gate.Position with { Y = 0 }, Gate.Rotation);
    }

    private IEnumerator<Wait> Fall()
    {
        float speed = 0;
        while (Gate.Position.Y > 0)
        {
            yield return Wait.Frame;
            speed += AnimationMultiplier * Physics.Gravity * Time.Delta;
            Gate.Position += new Vector3(0, speed * Time.Delta / TunedFrame, 0);
        }
        Gate.Position = Gate.Position with { Y = 0 };
        Gate.IsActive = true;
        m_Effects.Play("puff", Gate.Position);
        Sound.Post("blockStop", this);
    }

    public IEnumerable<string> Validate()
    {
        if (Gate is null)
            yield return "has no Gate to drop";
        if (AnimationMultiplier <= 0)
            yield return "the AnimationMultiplier must be above 0";
    }
}
