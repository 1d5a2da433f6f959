using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>The row of one mission. It offers to equip the card that it asks for, and asks before a skip.</summary>
public sealed class MissionWidget : MissionRow
{
    private const string EquipKey = "Card_EquipButton";
    private const float FillSeconds = 0.5f;

    [Inject]
    private ArmoryManager m_ArmoryManager = null!;

    private Text m_Hint = null!;
    private Button m_Skip = null!,
        m_Equip = null!;
    private Node m_Question = null!;
    private Tween? m_FullBarSound;

    /// <summary>The player has confirmed. Without a listener no mission can be skipped here.</summary>
    public event Action<MissionWidget>? OnSkipMission;

    public MissionBase Mission { get; private set; } = null!;

    /// <summary>Where the reward sets out when it is claimed.</summary>
    public Vector3 ParticleStartPosition => Reward.Picture.Rect.Center;

    protected override void Build(Builder b)
    {
        base.Build(b);
        b.Child(out m_Question, c => c.Fill().Ignore().Panel("plate-blue").Row(BuildQuestion, gap: 18, pad: new Edges(34, 8, 22, 0)).Inactive());
    }

    protected override void BuildBelowText(Builder b) => b.Text(out m_Hint, "quiet", t =>
        {
            t.Align = Align.Left;
            t.Rect.Flexible = new(1, 0);
        });

    protected override void BuildMore(Builder b) =>
        b.Button(out m_Equip, "low", Localization.GetTranslation(EquipKey))
            .Button(out m_Skip, "mission-skip", icon: "icons/refresh", size: new(96, 76));

    private void BuildQuestion(Builder b)
    {
        b.Label(out var question, "strong", "Mission_SkipQuestion", Align.Left)
            .Button(out var keep, "low", Localization.GetTranslation("Mission_Keep"))
            .Button(out var swap, "low-confirm", Localization.GetTranslation("Mission_Swap"));
        question.Rect.Flexible = new(1, 0);
        keep.OnClick(KeepMission);
        swap.OnClick(SkipMission);
        m_Skip.OnClick(OpenSkipMission);
    }

    /// <summary>The bar fills up from what this row has shown of the mission before.</summary>
    /// <param name="rewardIcon">In place of the icon of the reward's kind.</param>
    public void Init(MissionBase mission, Sprite? rewardIcon = null) =>
        InitFromPrevProgress(mission, rewardIcon, mission == Mission ? Bar.Fraction : 0);

    public void InitFromPrevProgress(MissionBase mission, Sprite? rewardIcon, float prevProgress)
    {
        NoAnimatedRefresh(mission, rewardIcon);
        float progress = Bar.Fraction;
        if (mission.HasHint || progress <= prevProgress)
            return;
        Bar.Fraction = prevProgress;
        Bar.Show(progress, Bar.Label.Value, FillSeconds);
        Sound.Post("notch", this);
        if (mission.IsClaimable)
            m_FullBarSound = Tween.Later(FillSeconds, () => Sound.Post("star", this), owner: this);
    }

    /// <summary>As the mission stood earlier, for a screen that will show the step later.</summary>
    public void NoAnimatedRefreshFromPrevProgress(MissionBase mission, Sprite? rewardIcon, int prevProgressAmount)
    {
        NoAnimatedRefresh(mission, rewardIcon);
        Show(mission.MissionIcon, mission.Description, prevProgressAmount, mission.TargetAmount);
    }

    public void NoAnimatedRefresh(MissionBase mission, Sprite? rewardIcon = null)
    {
        Mission = mission;
        m_FullBarSound?.Kill();
        m_Question.Active = false;
        Show(
            mission.MissionIcon,
            mission.Description,
            mission.IsComplete ? mission.TargetAmount : mission.CurrentAmount,
            mission.TargetAmount,
            mission.IsClaimed
        );
        Reward.Show(rewardIcon ?? mission.Reward.RewardTypeDef!.Icon, $"x{IconAmount.Format(mission.Reward.Amount)}");
        m_Hint.Value = mission.Hint;
        m_Hint.Active = mission.HasHint;
        Bar.Active = !mission.HasHint;
        m_Skip.Active = OnSkipMission is not null && mission is { CanBeSkipped: true, IsComplete: false };
        Panel.Style = mission.IsClaimed ? "plate-off" : Panel.Style;
        RefreshCallToActionIfNeeded();
    }

    /// <summary>The reward makes room for the button.</summary>
    public void RefreshCallToActionIfNeeded()
    {
        var card = Mission.IsComplete ? null : CardToEquip;
        m_Equip.Active = card is not null;
        Reward.Active = card is null;
        if (card is not null)
            m_Equip.OnClick(() => Equip(card));
    }

    /// <summary>Turns to claimed before the player's eyes; more proudly after a video.</summary>
    public void ClaimReward(bool isRv)
    {
        NoAnimatedRefresh(Mission, Reward.Picture.Sprite);
        if (!Node.IsTweening)
            this.PunchScale(new(isRv ? 0.06f : 0.03f), 0.3f, 1);
    }

    /// <param name="progressColor">A colour of the palette.</param>
    public void ModifyColors(string progressColor) => Bar.Color = progressColor;

    private Panel Panel => Get<Panel>()!;

    /// <summary>The last condition that is not met decides: only a card can be put right by the player at once.</summary>
    private CardData? CardToEquip =>
        Mission.Conditions.LastOrDefault(x => !x.IsFulfilled()) is { } unmet ? (unmet as ConditionUseCard)?.Card
        : Mission.CounterType == CounterType.EquipCard && m_ArmoryManager.GetCard(Mission.TargetCardId) is { IsUsable: true } card ? card
        : null;

    private void Equip(CardData card)
    {
        m_ArmoryManager.SelectCard(card);
        RefreshCallToActionIfNeeded();
    }

    private void OpenSkipMission() => m_Question.Active = true;

    private void KeepMission() => m_Question.Active = false;

    private void SkipMission()
    {
        m_Question.Active = false;
        OnSkipMission?.Invoke(this);
    }
}
