/*
 * Shows a banner with the number of attacks, a bubble for each attack that has a flag, and at the
 * end a button to leave. ReceivedAttacksSequenceTrigger opens it, calls ShowTooltip as the flags
 * land and then ShowContinue once. Until then a touch anywhere is passed to OnScreenTouched. The
 * button leads through Leave and HideTooltips to the closing of the screen, for which the trigger
 * waits.
 */
using BackendHttp;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Social;

public sealed class ReceivedAttacksBannerScreenProperties(int attacks, Action onScreenTouched) : ScreenPropertiesBase(BackgroundVisibility.Hide)
{
    public int Attacks => attacks;
    public Action OnScreenTouched => onScreenTouched;
}

/// <summary>Over the base while the attacks on it are shown: who came, and what came of it.</summary>
public sealed class ReceivedAttacksBannerScreen : UIScreen<ReceivedAttacksBannerScreenProperties>
{
    [Inject]
    private ReceivedAttacksAnimationSequenceConfig m_Config = null!;

    [Inject]
    private EmojiConfigs m_Emojis = null!;

    /// <summary>
    /// Holds hidden bubbles too, as Hide does not destroy them; OnClosed destroys them together.
    /// </summary>
    private readonly List<FlagTooltip> m_Tooltips = [];
    private PointerRelay m_Touches = null!;
    private Node m_Bubbles = null!,
        m_Banner = null!,
        m_End = null!;
    private Text m_Title = null!,
        m_MoreAttacks = null!;
    private Button m_Continue = null!;

    protected override void Build(Builder b) =>
        b.Fill()
            .Group(out _)
            .With<SimpleFadeTransition>(t => Transition = t)
            .Child(out m_Banner, c =>
                c.Size(900, 190)
                    .Pin(Align.Top)
                    .At(0, -70)
                    .Panel("red")
                    .Label("note-light", "Pvp_WhileAway", size: new(820, 46), at: new(0, -20), pin: Align.Top)
                    .Text(out m_Title, "title", size: new(820, 100), at: new(0, 26), pin: Align.Bottom)
            )
            .Child(out m_Bubbles, c => c.Fill())
            .Child(out m_End, c =>
                c.Size(1000, 0)
                    .Fit(Axes.Vertical)
                    .Pin(Align.Bottom)
                    .At(0, 50)
                    .Column(
                        e =>
                            e.Text(out m_MoreAttacks, "number")
                                .Button(out m_Continue, "neutral", Localization.GetTranslation("Battle_Continue"), size: new(420, 124)),
                        gap: 24
                    )
            )
            .Child("Hurry", c => c.Fill().HitArea().With(out m_Touches));

    protected override void OnCreated()
    {
        // Properties is read at the touch and not here, so the handler, added once, calls the
        // action of the current opening.
        m_Touches.Pressed += _ => Properties!.OnScreenTouched();
        m_Continue.OnClick(Leave);
    }

    protected override void OnOpening()
    {
        m_Title.Value =
            Properties!.Attacks == 1
                ? Localization.GetTranslation("Pvp_AttackedOnce")
                : Localization.GetFormattedTranslation("Pvp_AttackedTimes", Properties.Attacks);
        // These two lines undo what ShowContinue and Leave do, so each opening starts with touches
        // on and the button away.
        m_End.Active = false;
        m_Touches.Active = true;
        m_Banner.ComeFrom(0, 260);
        Sound.Post("attacked", this);
    }

    protected override void OnClosed()
    {
        m_Tooltips.ForEach(x => x.Destroy());
        m_Tooltips.Clear();
    }

    /// <summary>Only the bubbles of those who took something stay, until a later one needs the place.</summary>
    public void ShowTooltip(TbxPvpReceivedAttack attack, DioramaPvpFlag flag)
    {
        var data = ReceivedAttackData.Of(attack, attack.Result);
        var tooltip = Create<FlagTooltip>(m_Bubbles, x => x.Flag = flag);
        tooltip.Show(data.Rival.Name ?? "", AttackOutcome.Of(data));
        // The new bubble must have its place from Show before it is compared, and must not be in
        // the list yet, or it would meet and hide itself.
        m_Tooltips.FindAll(x => x.Shown && x.Meets(tooltip)).ForEach(x => x.Hide());
        m_Tooltips.Add(tooltip);
        if (attack.Result == TbxPvpAttackResult.DEFENDED_WITH_SHIELD)
            tooltip.BreakShield();
        if (attack.Result.ReachedBase())
        {
            // An emoji without a config gives way to a random one, so an attack that reached the
            // base has one to show.
            var emoji = m_Emojis.GetConfig(attack.Emoji) ?? Rng.Pick(m_Emojis.Configs);
            Tween.Later(m_Config.DelayBetweenAttackTooltipAndEmoji, () => tooltip.ShowEmoji(emoji), owner: tooltip);
        }
        // A shielded attack gets both timers: with the default delays its emoji comes after 0.1
        // seconds and its bubble goes after 0.5. The tooltip is named as the owner of both.
        if (attack.Result != TbxPvpAttackResult.SUCCESSFUL)
            Tween.Later(m_Config.DelayBeforeAttackTooltipDisappearsForNonSuccessfulAttacks, tooltip.Hide, owner: tooltip);
    }

    /// <param name="extraAttacks">Those for which no flag was left.</param>
    public void ShowContinue(int extraAttacks)
    {
        // The touch area fills the screen and is built after the button, so it is switched off
        // before the button has to take a press.
        m_Touches.Active = false;
        m_End.Active = true;
        m_MoreAttacks.Active = extraAttacks > 0;
        m_MoreAttacks.Value = Localization.GetFormattedTranslation("DioramaAttackedSeq_MoreAttacks", extraAttacks);
        m_End.PopUp();
    }

    private void Leave()
    {
        // The button goes first, so a second press cannot start HideTooltips again while the
        // bubbles leave.
        m_End.Active = false;
        Run(HideTooltips());
    }

    private IEnumerator<Wait> HideTooltips()
    {
        // Bubbles already hidden are passed over and cost no delay; with none shown the screen
        // closes without a wait.
        foreach (var tooltip in m_Tooltips.FindAll(x => x.Shown))
        {
            tooltip.Hide();
            yield return Wait.Seconds(m_Config.DelayBetweenAttackTooltipHideAnimations);
        }
        UI_Close();
    }
}
