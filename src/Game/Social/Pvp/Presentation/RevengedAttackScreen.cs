/*
 * Names the player's answer in a ribbon with confetti, and puts a bubble over the flag being
 * pulled out. RevengedAttackSequenceTrigger opens it, waits, calls ShowTooltip and closes it after
 * the flag's animation.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>Over the base, while an avenged attack's flag is pulled out.</summary>
public sealed class RevengedAttackScreen : UIScreen
{
    private Text m_Title = null!;
    private Particles m_Confetti = null!;
    private FlagTooltip? m_Tooltip;

    protected override void Build(Builder b) =>
        b.Fill()
            .Group(out _)
            .With<SimpleFadeTransition>(t => Transition = t)
            .Particles(out m_Confetti, "fx/canvas-confetti")
            .Text(out m_Title, "ribbon", size: new(980, 170), at: new(0, -130), pin: Align.Top);

    /// <summary>
    /// Empty until ShowTooltip, which comes only after the trigger's delay.
    /// </summary>
    protected override void OnOpening() => m_Title.Value = "";

    /// <summary>
    /// The bubble is missing if the screen closes before ShowTooltip.
    /// </summary>
    protected override void OnClosed() => m_Tooltip?.Destroy();

    public void ShowTooltip(TruePvpGameplayAttackData attack, DioramaPvpFlag flag)
    {
        m_Title.Value = Localization.GetTranslation(attack.AttackType == TruePvpAttackType.Revenge ? "Battle_Revenge" : "Battle_CounterAttack");
        m_Title.PopUp();
        m_Confetti.Play();
        Sound.Post("revenged", this);
        // Only the latest bubble is kept for OnClosed to destroy, so call this once per opening.
        m_Tooltip = Create<FlagTooltip>(this, x => x.Flag = flag);
        m_Tooltip.Show(
            attack.RivalData.UserProfile.Name ?? "",
            new(Localization.GetTranslation("Pvp_PaidBack"), "icons/attack", "plate-own", "leafDark")
        );
    }
}
