using Tumbrix.Battle;
using Tumbrix.Meta;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>The attack of the last level ends on the way to the main menu. If it was an answer and was won, the attacker's flag is pulled out.</summary>
public sealed class RevengedAttackSequenceTrigger(TruePvpManager pvp, MetaManager meta, UIFrame frame, ReceivedAttacksAnimationSequenceConfig config)
    : ISequenceTrigger
{
    public SequenceOrder Order => SequenceOrder.RevengedAttack;

    public bool ShouldTriggerSequence => pvp.IsFeatureEnabled;

    public IEnumerator<Wait> TriggerSequence()
    {
        var attack = pvp.GameplayAttackData;
        pvp.ClearGameplayAttackData();
        var stage = meta.PvpController!;
        stage.Flags.InitializePvpFlags();
        if (attack is not { AttackType: TruePvpAttackType.Revenge or TruePvpAttackType.CounterAttack } || !attack.AttackResult.ReachedBase())
            yield break;

        var flag = stage.Flags.PrepareRevengedAttackAnimation(attack);
        var screen = frame.Open<RevengedAttackScreen>(new ScreenPropertiesBase(BackgroundVisibility.Hide))!;
        stage.SetAttackedCameraMode();
        yield return Wait.Seconds(config.DelayBeforeRevengedFlagAnimation);
        screen.ShowTooltip(attack, flag);
        yield return Wait.For(flag.AnimateRevenge());
        yield return Wait.Seconds(config.DurationAfterRevengeAnimation);
        frame.Close<RevengedAttackScreen>();
        stage.ContinueAfterPvpAnimation();
        stage.SetHomeScreenCameraMode();
    }
}
