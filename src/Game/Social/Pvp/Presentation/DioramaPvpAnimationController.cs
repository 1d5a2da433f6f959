using BackendHttp;
using Tumbrix.Core;

namespace Tumbrix.Social;

/// <param name="flag">None for an attack for which no flag was left.</param>
public delegate void AttackAnimated(TbxPvpReceivedAttack attack, DioramaPvpFlag? flag, bool isLastAttack);

/// <summary>The flags on a base of either form: on its buildings for attacks that got through, on the ground for those that failed.</summary>
public sealed class DioramaPvpAnimationController : Component
{
    private const int StolenBricksShown = 36;

    /// <summary>How far, in metres, the middle of a sign stays from the middle of a picture, to the side or above.</summary>
    private static readonly Vector2 s_SignDistance = new(1.75f, 1.6f);

    [Inject]
    private ReceivedAttacks m_Attacks = null!;

    [Inject]
    private ReceivedAttacksAnimationSequenceConfig m_Config = null!;

    private readonly List<DioramaPvpFlag> m_SegmentFlags = [],
        m_GroundFlags = [];
    private Particles m_StolenBricks = null!;

    protected override void Build(Builder b) => b.Particles(out m_StolenBricks, "fx/base-chips");

    /// <summary>The base tells once where flags may stand, in the world; at least one of each kind.</summary>
    public void Plant(IEnumerable<Func<Vector3>> segmentPlaces, IEnumerable<Func<Vector3>> groundPlaces)
    {
        Plant(m_SegmentFlags, segmentPlaces);
        Plant(m_GroundFlags, groundPlaces);
    }

    /// <summary>Every attack that is not avenged has its flag again. A shield leaves none standing.</summary>
    public void InitializePvpFlags()
    {
        HideAllFlags();
        foreach (var attack in m_Attacks.GetProcessedAttacks())
        {
            var flags = FlagsFor(attack.Result);
            if (attack is { AttackedBack: false, BrokenShields: 0, FlagIndex: { } slot } && slot < flags.Count)
                flags[slot].Show(attack.AttackId, attack.AttackDate, attack.Rival.AvatarData, showShadow: flags == m_GroundFlags);
        }
    }

    public void HideAllFlags()
    {
        foreach (var flag in m_SegmentFlags.Concat(m_GroundFlags))
            flag.Hide();
    }

    /// <summary>In window pixels: a sign that would cover an attacker's picture moves above it.</summary>
    public Vector3 KeepClear(Vector3 sign, Camera camera)
    {
        foreach (var flag in m_SegmentFlags)
        {
            if (!flag.IsShown)
                continue;
            var face = camera.ToScreen(flag.Face);
            float metre = camera.ToScreen(flag.Face + camera.Up).Y - face.Y;
            if (MathF.Abs(sign.X - face.X) < s_SignDistance.X * metre && MathF.Abs(sign.Y - face.Y) < s_SignDistance.Y * metre)
                sign.Y = face.Y + s_SignDistance.Y * metre;
        }
        return sign;
    }

    /// <summary>First those who failed, then those who got through.</summary>
    public IEnumerator<Wait> AnimateReceivedAttacks(List<TbxPvpReceivedAttack> attacks, AttackAnimated onAttack)
    {
        yield return Wait.Seconds(m_Config.DurationBeforeStartingFlagAnimations);
        var reached = attacks.FindAll(x => x.Result.ReachedBase());
        yield return Wait.For(AnimateFlags([.. attacks.Except(reached)], m_GroundFlags, isLastPass: reached.Count == 0, onAttack));
        yield return Wait.For(AnimateFlags(reached, m_SegmentFlags, isLastPass: true, onAttack));
        yield return Wait.Seconds(m_Config.DelayBetweenFlagAnimationAndTooltip + m_Config.DurationAfterFlagAnimations);
    }

    /// <summary>Puts the avenged attack's flag up once more, so that it can be pulled out.</summary>
    public DioramaPvpFlag PrepareRevengedAttackAnimation(TruePvpGameplayAttackData revenge)
    {
        var flags = FlagsFor(revenge.AssociatedAttackResult ?? TbxPvpAttackResult.FAILED);
        var flag = flags.Find(x => x.AttackId == revenge.AssociatedAttackId) ?? flags.Find(x => !x.IsShown) ?? Rng.Pick(flags);
        m_Attacks.ClearAttackFlagIndexForAttack(flag.AttackId);
        flag.Show(revenge.AssociatedAttackId ?? "", DateTime.MinValue, revenge.RivalData.UserProfile.AvatarData, showShadow: flags == m_GroundFlags);
        return flag;
    }

    private static DioramaPvpFlag EmptyOrOldest(List<DioramaPvpFlag> flags) => flags.Find(x => !x.IsShown) ?? flags.MinBy(x => x.AttackDate)!;

    private List<DioramaPvpFlag> FlagsFor(TbxPvpAttackResult result) => result.ReachedBase() ? m_SegmentFlags : m_GroundFlags;

    private void Plant(List<DioramaPvpFlag> flags, IEnumerable<Func<Vector3>> places)
    {
        foreach (var place in places)
            flags.Add(Create<DioramaPvpFlag>(this, flag =>
                {
                    flag.Slot = flags.Count;
                    flag.Place = place;
                    flag.Active = false;
                }));
    }

    private IEnumerator<Wait> AnimateFlags(List<TbxPvpReceivedAttack> attacks, List<DioramaPvpFlag> flags, bool isLastPass, AttackAnimated onAttack)
    {
        for (int i = 0; i < attacks.Count; i++)
        {
            var attack = attacks[i];
            bool isLast = isLastPass && i == attacks.Count - 1;
            if (i >= flags.Count)
            {
                onAttack(attack, null, isLast);
                continue;
            }
            var flag = EmptyOrOldest(flags);
            m_Attacks.ClearAttackFlagIndexForAttack(flag.AttackId);
            bool hasLanded = false;
            Run(flag.AnimateNewAttack(attack, showShadow: flags == m_GroundFlags, () =>
                {
                    hasLanded = true;
                    Strike(attack.Result, flag.Position);
                    onAttack(attack, flag, isLast);
                }));
            yield return Wait.Seconds(m_Config.DurationBetweenFlagAnimations);
            // In a hurry the pause may be over before the flag is down.
            yield return Wait.Until(() => hasLanded);
        }
    }

    private void Strike(TbxPvpAttackResult result, Vector3 place)
    {
        if (result != TbxPvpAttackResult.SUCCESSFUL)
        {
            Sound.Post(result.ReachedBase() ? "shielded" : "flagMissed", this);
            return;
        }
        Sound.Post("towerFall", this);
        Haptics.Play(Haptic.Heavy);
        m_StolenBricks.Position = place;
        m_StolenBricks.Emit(StolenBricksShown);
    }
}
