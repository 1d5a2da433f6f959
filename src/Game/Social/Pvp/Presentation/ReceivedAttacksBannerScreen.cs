using BackendHttp;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Social;

public sealed class ReceivedAttacksBannerScreenProperties(int attacks, Action onScreenTouched) : ScreenPropertiesBase(BackgroundVisibility.Hide)
{
    public int Attacks => attacks;
    public Action OnScreenTouched => onScreenTouched;
}

/// <summary>Over the base while the attacks on it are shown: who came, and at the end what held, what fell, and on whom to take revenge.</summary>
public sealed class ReceivedAttacksBannerScreen : UIScreen<ReceivedAttacksBannerScreenProperties>
{
    [Inject]
    private ReceivedAttacksAnimationSequenceConfig m_Config = null!;

    [Inject]
    private EmojiConfigs m_Emojis = null!;

    private readonly List<FlagTooltip> m_Tooltips = [];
    private PointerRelay m_Touches = null!;
    private Node m_Bubbles = null!,
        m_Banner = null!,
        m_Outcome = null!;
    private Text m_Title = null!,
        m_MoreAttacks = null!;
    private Chip m_Lost = null!,
        m_Held = null!,
        m_Failed = null!;
    private TruePvpReceivedAttackCell m_Worst = null!;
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
            .Child(out m_Outcome, c => c.Size(1000, 0).Fit(Axes.Vertical).Pin(Align.Bottom).At(0, 50).Column(BuildOutcome, gap: 24))
            .Child("Hurry", c => c.Fill().HitArea().With(out m_Touches));

    private void BuildOutcome(Builder b) =>
        b.Line(70, r => r.Chip(out m_Lost, "icons/brick").Chip(out m_Held, "icons/shield").Chip(out m_Failed, "icons/check"), gap: 34)
            .Text(out m_MoreAttacks, "number")
            .Use(out m_Worst)
            .Button(out m_Continue, "neutral", Localization.GetTranslation("Battle_Continue"), size: new(420, 124));

    protected override void OnCreated()
    {
        m_Touches.Pressed += _ => Properties!.OnScreenTouched();
        m_Continue.OnClick(Leave);
    }

    protected override void OnOpening()
    {
        m_Title.Value =
            Properties!.Attacks == 1
                ? Localization.GetTranslation("Pvp_AttackedOnce")
                : Localization.GetFormattedTranslation("Pvp_AttackedTimes", Properties.Attacks);
        m_Outcome.Active = false;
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
        m_Tooltips.FindAll(x => x.Shown && x.Meets(tooltip)).ForEach(x => x.Hide());
        m_Tooltips.Add(tooltip);
        if (attack.Result == TbxPvpAttackResult.DEFENDED_WITH_SHIELD)
            tooltip.BreakShield();
        if (attack.Result.ReachedBase())
        {
            var emoji = m_Emojis.GetConfig(attack.Emoji) ?? Rng.Pick(m_Emojis.Configs);
            Tween.Later(m_Config.DelayBetweenAttackTooltipAndEmoji, () => tooltip.ShowEmoji(emoji), owner: tooltip);
        }
        if (attack.Result != TbxPvpAttackResult.SUCCESSFUL)
            Tween.Later(m_Config.DelayBeforeAttackTooltipDisappearsForNonSuccessfulAttacks, tooltip.Hide, owner: tooltip);
    }

    /// <summary>Below the base: the attacker who has just come, and the count so far.</summary>
    public void ShowArrival(ReceivedAttackData[] soFar)
    {
        if (!m_Outcome.Active)
            m_Outcome.ComeFrom(0, -300);
        m_Outcome.Active = true;
        m_MoreAttacks.Active = m_Continue.Active = false;
        ShowTally(soFar);
        m_Worst.Init(soFar[^1], isNew: false, onAttack: null);
        m_Worst.PopUp();
    }

    /// <param name="extraAttacks">Those for which no flag was left.</param>
    public void ShowOutcome(ReceivedAttackData[] attacks, int extraAttacks, Action<ReceivedAttackData> onAnswer)
    {
        m_Touches.Active = false;
        m_Outcome.Active = m_Continue.Active = true;
        ShowTally(attacks);
        m_MoreAttacks.Active = extraAttacks > 0;
        m_MoreAttacks.Value = Localization.GetFormattedTranslation("DioramaAttackedSeq_MoreAttacks", extraAttacks);
        var worst = attacks.MaxBy(x => (x.StolenResources, x.BrokenShields));
        m_Worst.Init(worst, isNew: false, () =>
        {
            onAnswer(worst);
            Leave();
        });
        m_Outcome.ComeFrom(0, -148);
    }

    private void ShowTally(ReceivedAttackData[] attacks)
    {
        Count(m_Lost, "Pvp_BricksLost", attacks.Sum(x => x.StolenResources));
        Count(m_Held, "Pvp_ShieldsHeld", attacks.Sum(x => x.BrokenShields));
        Count(m_Failed, "Pvp_BeatenOff", attacks.Count(x => !x.Result.ReachedBase()));
    }

    private static void Count(Chip chip, string key, int count) => chip.Text = count > 0 ? Localization.GetFormattedTranslation(key, count) : "";

    private void Leave()
    {
        m_Outcome.Active = false;
        Run(HideTooltips());
    }

    private IEnumerator<Wait> HideTooltips()
    {
        foreach (var tooltip in m_Tooltips.FindAll(x => x.Shown))
        {
            tooltip.Hide();
            yield return Wait.Seconds(m_Config.DelayBetweenAttackTooltipHideAnimations);
        }
        UI_Close();
    }
}
