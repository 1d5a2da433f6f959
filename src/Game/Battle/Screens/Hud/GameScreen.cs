using Tumbrix.Social;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>What stands over the arena while a level is played.</summary>
public sealed class GameScreen : UIScreen<GameScreenProperties>
{
    [Inject] private RoundManager m_RoundManager = null!;
    [Inject] private ITruePvp m_Pvp = null!;

    private Button m_HomeButton = null!;
    private EarnedCoinsDisplay m_EarnedCoinsDisplay = null!;
    private CollectedResources m_CollectedResources = null!;
    private BonusLevelTimerDisplay m_BonusLevelTimer = null!;
    private SpecialLevelTitles m_SpecialLevelsTitle = null!;
    private BattleTypeWidget m_BattleTypeWidget = null!;
    private HoldHand m_Hand = null!;

    public CollectedResources CollectedResources => m_CollectedResources;

    public EarnedCoinsDisplay EarnedCoinsDisplay => m_EarnedCoinsDisplay;

    protected override void Build(Builder b) => b.Fill()
        .Child("TopLeft", c => c.Size(520, 120).Pin(Align.TopLeft).At(0, -64)
            .Button(out m_HomeButton, "square", icon: "icons/home", at: new(36, 0), pin: Align.Left, name: "Home")
            .Child("CoinsPlace", x => x.Size(290, 76).Pin(Align.Left).At(184, 0).Use(out m_EarnedCoinsDisplay)))
        .Child("TopRight", c => c.Size(340, 120).Pin(Align.TopRight).At(0, -64).Child("BricksPlace", x => x.Size(290, 76).Pin(Align.Right).At(-36, 0).Use(out m_CollectedResources)))
        .Child("TimerPlace", c => c.Size(260, 84).Pin(Align.Top).At(0, -82).Use(out m_BonusLevelTimer))
        .Child("RoundPlace", c => c.Size(900, 150).Pin(Align.Top).At(0, -230).Use<RoundDisplay>())
        .Child("BattleTypePlace", c => c.Size(600, 60).Pin(Align.Top).At(0, -180).Use(out m_BattleTypeWidget))
        .Child("TitlePlace", c => c.Size(1000, 120).Pin(Align.Top).At(0, -420).Use(out m_SpecialLevelsTitle))
        .Use(out m_Hand, x => x.Active = false);

    protected override void OnOpening()
    {
        m_HomeButton.OnClick(Properties!.OnHomeButtonPressed);
        m_SpecialLevelsTitle.AddToTitle("");
        ShowHand(false);
        m_BattleTypeWidget.Active = false;
        UpdateHudVisibility(true);
    }

    public void UpdateHudVisibility(bool visible)
    {
        bool isBonus = Properties!.IsBonusLevel;
        m_BonusLevelTimer.Active = visible && isBonus;
        m_EarnedCoinsDisplay.Active = m_CollectedResources.Active = visible && !isBonus;
    }

    /// <summary>At the first touch.</summary>
    public void OnChunkStarted()
    {
        UpdateBattleTypeVisibility();
        m_SpecialLevelsTitle.ShowSpecialTitleFromTags(m_RoundManager.CurrentRound!.LevelConfig.LevelGameMode);
    }

    public void UpdateBattleTypeVisibility()
    {
        var round = m_RoundManager.CurrentRound!;
        m_BattleTypeWidget.Active = round.LevelConfig.IsPlayerVsPlayer && round.Rivals.Length > 0;
        if (m_BattleTypeWidget.Active) m_BattleTypeWidget.Show(m_Pvp.CurrentAttackType == TruePvpAttackType.None ? TruePvpAttackType.RandomBattle : m_Pvp.CurrentAttackType);
    }

    public void OnChunkCompleted() => m_BattleTypeWidget.Active = false;

    public void ShowHomeButton(bool visible) => m_HomeButton.Active = visible;

    public void AddToTitle(string suffix) => m_SpecialLevelsTitle.AddToTitle(suffix);

    public void ShowHand(bool visible) => m_Hand.Active = visible;
}
