using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>A tug of war between the crowds: the side that pushes harder moves it, and at the end of its range it gives way.</summary>
public abstract class Pushable : Component, IChunkElement
{
    private const float AreaDepth = 0.9f;

    /// <summary>Seconds between two looks at who pushes harder.</summary>
    public float RefreshRate = 0.25f;

    /// <summary>For each unit that one side has more: metres or degrees a second.</summary>
    public float VelocityByPusher = 0.12f;
    public float DeathDuration = 0.7f;

    private PushableBridge m_PushableBridge = null!;
    private WorldLabel m_DiffText = null!;
    private bool m_AllySide;
    private double m_RefreshTimer;
    private int m_Diff;

    /// <summary>The summed push power of the units on each side, in hundredths.</summary>
    public int AllyPower { get; set; }
    public int EnemyPower { get; set; }

    /// <summary>The player's units push from the near side, the enemy's from the far one.</summary>
    public GeoRectangleTrigger AllyTriggerArea { get; private set; } = null!;
    public GeoRectangleTrigger EnemyTriggerArea { get; private set; } = null!;

    protected bool IsDying { get; private set; }

    /// <summary>Progress along its range: 0 to 1 inside it.</summary>
    protected float ElapsedPercent { get; private set; }

    protected WorldLabel DiffText => m_DiffText;

    /// <summary>What wears the winner's colour.</summary>
    protected abstract Visual Block { get; }

    /// <summary>Metres along its front, in depth, and its height.</summary>
    protected abstract Vector3 Body { get; }

    /// <summary>From its middle to that of each area, while it stands straight.</summary>
    protected float AreaDistance => (Body.Y + AreaDepth) / 2;

    public void ActivateInChunk(bool activate) => m_PushableBridge.ActivateInChunk(activate);

    protected abstract void UpdateMovement(int unitsDifference);

    protected abstract float GetElapsedPercent();

    protected override void Build(Builder b)
    {
        AllyTriggerArea = AddArea(b, "AllyArea", -AreaDistance);
        EnemyTriggerArea = AddArea(b, "EnemyArea", AreaDistance);
        AllyTriggerArea.CanInteractWithAlly = EnemyTriggerArea.CanInteractWithEnemy = true;
        b.With(out m_PushableBridge)
            .Use(out m_DiffText, l =>
            {
                l.Style = "heading";
                l.Size = 1.2f;
                l.LocalPosition = new(0, Body.Z + 0.5f, -Body.Y / 2);
            });
        b.Node.Stepped = true;
    }

    private GeoRectangleTrigger AddArea(Builder b, string name, float z)
    {
        GeoRectangleTrigger area = null!;
        b.Child(name, c => c.At(0, 0, z)
                .With(out area, a =>
                {
                    a.Width = AreaDepth;
                    a.Height = Body.X;
                }));
        return area;
    }

    protected override void OnCreate()
    {
        m_PushableBridge.Init(this);
        UpdateVisuals(0);
    }

    protected override void OnStep()
    {
        if (IsDying)
            return;
        UpdateMovement(m_Diff);
        if (Time.Now < m_RefreshTimer)
            return;
        m_RefreshTimer = Time.Now + RefreshRate;
        m_Diff = (int)Math.Floor((AllyPower - EnemyPower) / (decimal)FakeHealthMultiplier.Multiplier);
        ElapsedPercent = GetElapsedPercent();
        if (ElapsedPercent is < 0 or > 1)
        {
            IsDying = true;
            StartDeathAnimation();
            return;
        }
        UpdateVisuals(m_Diff);
    }

    protected override void OnDisable() => StopAll();

    /// <summary>The colour stays while nobody wins.</summary>
    protected virtual void UpdateVisuals(int unitsDifference)
    {
        m_DiffText.Show(Math.Abs(unitsDifference));
        if (m_AllySide ? unitsDifference >= 0 : unitsDifference <= 0)
            return;
        m_AllySide = !m_AllySide;
        TeamColorModifier.Paint(Block, m_AllySide ? 0 : 1);
    }

    protected virtual void StartDeathAnimation() => Die();

    protected virtual void Die() => Active = false;
}
