using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The race that the player is in, above his base. When it ends before his eyes, the results open by themselves.</summary>
public class PiggyRaceProgressWidget : HomeScreenProgressWidgetBase
{
    [Inject]
    protected IPiggyRaceManager m_Manager = null!;

    [Inject]
    protected HomeScreenSequenceRunner m_Sequences = null!;
    protected PiggyRaceProgressWidgetAnimation m_Track = null!;

    [Inject]
    private UIFrame m_Frame = null!;
    private Button m_Button = null!;
    private TimerChip m_Timer = null!;

    public override bool ShouldShowWidget => m_Manager.PiggyRaceType == Theme.Type && (m_Manager.IsPlayerOnEvent || m_Manager.ExistNonClaimedReward);

    protected virtual RaceTheme Theme => RaceTheme.Bricks;

    protected override void Build(Builder b) =>
        b.Size(HomeBanner.ProgressSize.X, HomeBanner.ProgressSize.Y)
            .With(out m_Button, x =>
            {
                x.Style = "bare";
                x.Contents = c => c.Use(out m_Track).Piece(out m_Timer, DescribeTimer, at: new(-70, -34), pin: Align.BottomRight);
            });

    public override void Init()
    {
        m_Button.OnClick(() => m_Frame.Open(Theme.MainScreen));
        m_Manager.OnStateChanged.Listen(this, RequestToBeShown);
    }

    protected override void OnEnable() => m_Timer.CountDown(() => m_Manager.RemainingTime);

    protected override void OnUpdate()
    {
        if (m_Manager.ExistNonClaimedReward && m_Sequences.IsQuiet && m_Frame.IsClear && m_Frame.GetTopScreen() is MainMenuScreen)
            m_Frame.Open(Theme.ResultScreen, new PiggyRaceResultScreenProperties());
    }

    private static void DescribeTimer(TimerChip timer)
    {
        timer.Height = 44;
        timer.TextStyle = "caption";
        timer.FinishedKey = "PiggyRaceWidgetFinished";
    }
}
