using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>What is seen of an opponent: it stretches as it lets a unit out, cracks and breaks with its life, ducks at each hit, and at the end falls in a heap of bricks.</summary>
public sealed class OpponentLook : Component
{
    private const float FallSeconds = 0.6f,
        SwingSeconds = 0.12f,
        ChipEvery = 0.1f;

    /// <summary>How far it ducks at a hit, and stretches at a shot.</summary>
    private const float Duck = 0.05f,
        Stretch = -0.09f;

    /// <summary>Seconds without a shot between two waves.</summary>
    private const float Lull = 1;

    /// <summary>One that is stormed at the end only breaks when it has lost its life once more.</summary>
    private const float StormedUntil = -1;

    /// <summary>Endings of the model's name, from the whole tower to what is left of it.</summary>
    private static readonly string[] s_Stages = ["", "-cracked", "-broken", "-rubble"];
    private static readonly ShaderValue s_Fill = new("_Fill"),
        s_Light = new("_Color");

    /// <summary>What a hit adds to its own colours.</summary>
    private static readonly Vector4 s_HitLight = new(0.7f, 1, 0.6f, 0);
    private static readonly ShakeShape s_Shake = new()
    {
        Strength = 0.45f,
        Sustain = 0.15f,
        Decay = 0.5f,
    };

    /// <summary>The part of that shake which a crack makes.</summary>
    private const float CrackShake = 0.3f;

    /// <summary>Metres and seconds of the drop of one that joins a fight.</summary>
    private const float DropHeight = 22,
        DropSeconds = 0.3f;

    public Opponent Opponent = null!;
    public string Model = "";
    public float LabelHeight,
        ModelScale = 1;

    [Inject]
    private EffectPools m_Effects = null!;

    [Inject]
    private CrowdWaves m_Waves = null!;

    private Model m_Tower = null!;
    private WorldLabel m_Life = null!;
    private int m_Stage;
    private float m_SwingLeft,
        m_Swing;
    private double m_NextChip,
        m_LastShot;

    protected override void Build(Builder b) =>
        b.Model(out m_Tower, Model, m => m.Scale = new(ModelScale))
            .Use(out m_Life, l =>
            {
                l.Style = "heading";
                l.IsInFront = true;
                l.Size = Opponent.LabelSize;
                l.Plate = Opponent.TeamId == 1 ? "tower" : $"tower-{Opponent.TeamId}";
                l.LocalPosition = new(0, LabelHeight, Opponent.Size.Y / 2 + 0.2f);
            })
            .With<AttackableLifeDisplay>(display => (display.Attackable, display.Text) = (Opponent.AttackableComponent, m_Life));

    public void Preload()
    {
        foreach (string stage in s_Stages)
            Content.Get<ModelAsset>("models/" + Model + stage);
    }

    /// <summary>Comes down from the sky, after so many seconds.</summary>
    public void DropIn(float after)
    {
        m_Life.Active = false;
        m_Tower.LocalPosition = new(0, DropHeight, 0);
        m_Tower.LocalMoveTo(0, DropSeconds, axis: Axis.Y).Ease(Ease.InQuad).After(after).Then(Land);
    }

    protected override void OnCreate()
    {
        TeamColorModifier.Paint(m_Tower, Opponent.TeamId);
        Opponent.AttackableComponent.OnTakenDamage += OnHit;
        Opponent.Shooter.OnUnitCreated += OnShot;
        Opponent.OnDeathAnimationIn += () => Run(Fall());
    }

    protected override void OnUpdate()
    {
        if (m_SwingLeft <= 0)
            return;
        m_SwingLeft = MathF.Max(0, m_SwingLeft - Time.Delta);
        float swing = MathF.Sin(MathF.PI * m_SwingLeft / SwingSeconds),
            squash = m_Swing * swing;
        m_Tower.Scale = ModelScale * new Vector3(1 + squash, 1 - squash, 1 + squash);
        if (m_Swing != Duck)
            return;
        m_Life.Bump(swing);
        m_Tower.Set(s_Light, Vector4.One + s_HitLight * swing);
    }

    private void OnShot(GenerationalId unit)
    {
        if (!unit.IsValid())
            return;
        if (Time.Now - m_LastShot > Lull)
            Sound.Post("wave", this);
        m_LastShot = Time.Now;
        m_Effects.Play("champion-step", Opponent.Shooter.FirePositions[0].Position);
        if (m_SwingLeft <= 0)
        {
            m_Swing = Stretch;
            m_SwingLeft = SwingSeconds;
        }
    }

    private void OnHit(int damage)
    {
        var life = Opponent.AttackableComponent;
        if (!life.IsAlive)
            return;
        if (life.CurrentLife <= 0)
            m_Life.Active = false;
        m_Swing = Duck;
        m_SwingLeft = SwingSeconds;
        if (Time.Now >= m_NextChip)
        {
            m_NextChip = Time.Now + ChipEvery;
            m_Effects.Play("bricks", Position + Forward * (Opponent.Size.Y / 2) + new Vector3(Rng.Float(-1f, 1f), 0.6f, 0));
        }
        float part = life.CurrentLife / (float)(life.GetMaxLife() * FakeHealthMultiplier.Multiplier);
        int stage =
            part > 0.66f ? 0
            : part > 0.33f || life.IsDeathProtected && m_Stage < 2 && part > StormedUntil ? 1
            : 2;
        if (stage > m_Stage)
            Crack();
        ShowStage(stage);
    }

    private void Land()
    {
        m_Life.Active = Opponent.AttackableComponent.CurrentLife > 0;
        PunchScale(new(0.18f, -0.28f, 0.18f), 0.45f, 3, 0.5f);
        Camera.Shake(s_Shake, Position, -Vector3.UnitY * CrackShake);
        m_Effects.Play("tower-dust", Position);
        Sound.Post("championLand", this);
    }

    private void Crack()
    {
        m_Waves.Send(Position, reach: 16, height: 1.3f);
        Camera.Shake(s_Shake, Position, -Vector3.UnitY * CrackShake);
        m_Effects.Play("tower-crack", m_Life.Position);
        Sound.Post("wallFall", this);
    }

    private IEnumerator<Wait> Fall()
    {
        m_Life.Active = false;
        m_SwingLeft = 0;
        m_Tower.Set(s_Light, Vector4.One);
        Camera.Shake(s_Shake, Position, -Vector3.UnitY);
        m_Waves.Send(Position, reach: 45, height: 2.2f);
        m_Effects.Play("tower-fall", Position);
        m_Effects.Play("tower-burst", m_Life.Position);
        ShowStage(2);
        Opponent.TriggerDeathSequenceLoop();
        for (float t = 0; t < FallSeconds; t += Time.Delta)
        {
            float done = t / FallSeconds;
            m_Tower.Set(s_Fill, 1 - 0.75f * done * done);
            yield return Wait.Frame;
        }
        m_Tower.Set(s_Fill, 1f);
        ShowStage(3);
        Opponent.TriggerDeathSequenceOut();
    }

    private void ShowStage(int stage)
    {
        if (stage == m_Stage)
            return;
        m_Stage = stage;
        m_Tower.Show(Model + s_Stages[stage]);
    }
}
