/*
 * Joins a simulated champion to what is seen of him and to the behaviour that decides what he
 * does. Build makes the look with one or two figures, OnCreate fetches the behaviour, and
 * SetComponentsInternal readies both for a new life. Hits, portals and death then arrive as calls,
 * which go on to the animator, the bars or the behaviour. A life ends in two steps: DieInternal
 * hands the behaviour a callback, and ShouldDisappear stays false until that is called.
 * CleanBeforePoolingInternal clears the flag for the next life.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>The scene object of a champion. Its template adds a behaviour, with what that needs.</summary>
public sealed class ChampionBridge : UnitBridgeBase, ICheckedContent
{
    /// <summary>How far he turns towards his heading in one tick.</summary>
    private const float TurnPerTick = 0.2f;

    /// <summary>What takes other units throws him up, and he comes down behind it.</summary>
    private const float BounceHeight = 1.8f,
        BounceSeconds = 0.45f;

    public string Model = "";
    public float ModelScale = 1;
    public ChampionTimelines Timelines = null!;

    /// <summary>What he turns into, if anything.</summary>
    public string SecondModel = "";
    public float SecondModelScale = 1;
    public ChampionTimelines? SecondTimelines;
    public UnitAnimationSet Animations = null!;

    /// <summary>Crowds give way to the heavier body.</summary>
    public float Mass = 30;

    /// <summary>Metres above the ground.</summary>
    public float BarHeight = 2.6f;

    private ChampionBehaviourBase m_ChampionBehaviour = null!;
    private ChampionLook m_Visual3D = null!;
    private Action m_Disappear = null!;
    private bool m_ShouldDisappear;

    public override bool IsDead => m_ChampionBehaviour.IsDead;

    public override bool ShouldDisappear => m_ShouldDisappear;

    public ChampionBehaviourBase Behaviour => m_ChampionBehaviour;

    public float HealthFactor
    {
        get
        {
            // The cast comes before the division, so 150 of 300 gives 0.5 even if both are whole
            // numbers.
            var life = GameController.GetAttackable(UnitDataId.EntityId);
            return (float)life.CurrentLife / life.DefaultMaxLife;
        }
    }

    protected override void Build(Builder b)
    {
        // The order counts: ChampionLook starts each life with the first figure, so the second
        // model must come after it.
        List<Template<ChampionFigure>> figures = [Figure(Model, ModelScale, Timelines)];
        if (SecondModel.Length > 0)
            figures.Add(Figure(SecondModel, SecondModelScale, SecondTimelines));
        b.With(out RigidbodyComponent, body => (body.Enabled, body.Mass) = (false, Mass))
            .Use(out m_Visual3D, look => (look.FigureTemplates, look.BarHeight) = (figures, BarHeight));

        Template<ChampionFigure> Figure(string model, float scale, ChampionTimelines? timelines) =>
            new(figure =>
            {
                figure.File = model;
                figure.Size = scale;
                // The figure reads its timelines without a check while it is built, so a missing
                // set becomes a new one here; Validate still reports it.
                figure.Timelines = timelines ?? new();
                figure.Animations = Animations;
            });
    }

    protected override void OnCreate()
    {
        m_ChampionBehaviour = Get<ChampionBehaviourBase>()!;
        // Made once and handed over at each death, so that dying needs no new delegate.
        m_Disappear = () => m_ShouldDisappear = true;
    }

    public void Preload() => m_ChampionBehaviour.Preload();

    public IEnumerable<string> Validate()
    {
        if (Get<ChampionBehaviourBase>() is null)
            yield return "a champion needs a behaviour";
        // The && binds first: second timelines are asked for only if a second model is named.
        if (Timelines is null || SecondModel.Length > 0 && SecondTimelines is null)
            yield return "each of his models needs its timelines";
        if (Animations is null)
            yield return "names no Animations";
    }

    protected override void SetComponentsInternal(UnitData unitData)
    {
        // Set outright, as later ticks turn him just part of the way and he would start his life
        // still turning.
        Rotation = Num.Look(Movement.DefaultDirection, Vector3.UnitY, Quaternion.Identity);
        m_Visual3D.Bars.SetTeam(TeamId);
        m_Visual3D.Bars.Show(HealthFactor);
        // Spawn goes back to the first figure, so one who ended his last life in another shape
        // doesn't begin in it.
        m_Visual3D.Spawn();
        m_ChampionBehaviour.Init((ChampionData)unitData, Data, m_Visual3D.Bars);
    }

    protected override void DieInternal(DeathAnim deathAnim)
    {
        m_Visual3D.Bars.Hide();
        // The behaviour chooses the moment: he stays until it calls m_Disappear.
        m_ChampionBehaviour.Die(deathAnim, m_Disappear);
    }

    public override void OnPortalIn()
    {
        m_Visual3D.Animator.Play(EAnimType.PortalIn);
        m_Visual3D.Animator.SetShadowVisibility(false);
    }

    public override void OnPortalOut()
    {
        m_Visual3D.Animator.Play(EAnimType.PortalOut);
        m_Visual3D.Animator.SetShadowVisibility(true);
    }

    public override void OnTurbo() => m_Visual3D.Animator.Play(EAnimType.Turbo);

    /// <summary>
    /// Team 0 counts as the player's here, and any other number as an enemy's.
    /// </summary>
    public override void OnBlobed(int blobTeamId) => m_Visual3D.Animator.Play(blobTeamId != 0 ? EAnimType.BlobedByEnemy : EAnimType.BlobedByPlayer);

    public override void OnAttacked(int damage, DamageSource damageSource, DamageType damageType, int attackedByTeam)
    {
        base.OnAttacked(damage, damageSource, damageType, attackedByTeam);
        m_Visual3D.Animator.Play(EAnimType.Attacked);
        // Just a structure's blow throws him; other hits play the animation alone.
        if (damageSource == DamageSource.Structure)
            m_Visual3D.Jump(BounceHeight, 1, BounceSeconds);
        m_Visual3D.Bars.SetHealthFactor(HealthFactor);
        m_ChampionBehaviour.OnAttacked(damage, damageSource, damageType, attackedByTeam);
    }

    protected override void UpdateComponentDataInternal(float deltaTime) => m_ChampionBehaviour.UpdateBehaviour(deltaTime);

    /// <summary>
    /// Takes a fifth of the angle that is left, so the turn slows as it nears its end: 90 degrees
    /// off becomes 72 after one tick and 57.6 after two.
    /// </summary>
    protected override void UpdateUnitFromComponentsDataInternal() =>
        Rotation = Quaternion.Slerp(Rotation, Num.Look(Movement.Direction, Vector3.UnitY, Rotation), TurnPerTick);

    protected override void CleanBeforePoolingInternal()
    {
        m_ChampionBehaviour.CleanBeforePooling();
        // Left true, it would make him count as gone as soon as he is used again.
        m_ShouldDisappear = false;
    }
}
