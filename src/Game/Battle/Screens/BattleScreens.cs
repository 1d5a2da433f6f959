using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>The screens of a level, all on one canvas of its scene.</summary>
public sealed class BattleScreens : Component, IBattleScreens
{
    // Only on the way home: a level that is opened alone has none.
    [Inject] private Lazy<UIFrame> m_Frame = null!;

    private GameScreen m_Game = null!;
    private EndLevelSequenceScreen m_EndSequence = null!;
    private RevivePopup m_Revive = null!;
    private ResultScreen m_Result = null!;

    protected override void Build(Builder b) => b.Canvas(c => c
        .Use(out m_Game, x => x.Active = false).Use(out m_EndSequence, x => x.Active = false).Use(out m_Revive, x => x.Active = false)
        .Use(out m_Result, x => x.Active = false), order: 10);

    public void WhenMatchIsPresented(Action done) => done();

    public void OpenGame(GameScreenProperties properties) => m_Game.Open(properties);

    public void CloseGame() => m_Game.Close();

    public void ShowHomeButton(bool visible) => m_Game.ShowHomeButton(visible);

    public void ShowHand(bool visible) => m_Game.ShowHand(visible);

    public void SetTitleSuffix(string suffix) => m_Game.SetTitleSuffix(suffix);

    public void OnChunkStarted() { }

    public void OnChunkCompleted() => m_Game.RefreshRounds();

    public void OpenEndSequence(EndLevelSequenceProperties properties) => m_EndSequence.Open(properties);

    public void HideEndSequence(Action done) => m_EndSequence.Hide(done);

    public void OfferRevive(RevivePopupProperties properties) => m_Revive.Open(properties);

    public void OpenSuccess(SuccessScreenProperties p) => m_Result.Open(isWon: true, p.CoinsReward, p.ResourcesReward, p.OnHomeButtonPressed, p.OnPresentedCallback);

    public void OpenLose(LoseScreenProperties p) => m_Result.Open(isWon: false, p.CoinsReward, p.ResourcesReward, p.OnHomeButtonPressed, p.OnPresentedCallback);

    public void CoverWithLoading(Action covered) => m_Frame.Value.Open<LoadingScreen>()!.Show(covered);
}
