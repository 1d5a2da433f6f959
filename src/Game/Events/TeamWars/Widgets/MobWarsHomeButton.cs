/*
 * Keeps a side button in step with the war's state and opens the screen that fits it. OnUpdate
 * touches the button only when the state has changed, while a press reads the state afresh.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Beside the base while the war is announced, runs without the player, or waits for its result.</summary>
public sealed class MobWarsHomeButton : Component
{
    [Inject]
    private MobWarsManager m_War = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private SideButton m_Side = null!;
    private EEventState m_Shown;

    protected override void Build(Builder b) => b.With(out m_Side, x => (x.Icon, x.Tile) = ("icons/friends", "redLight"));

    protected override void OnCreate() => m_Side.Clicked += OnButtonPressed;

    protected override void OnUpdate()
    {
        if (m_Shown == m_War.State)
            return;
        m_Shown = m_War.State;
        m_Side.Timer.LateFrom = TimeSpan.Zero;
        // The button is offline while the result is awaited and counts down before the start. Any
        // other state shows it as ready.
        if (m_Shown == EEventState.WaitForFinish)
            m_Side.ShowOffline();
        else if (m_Shown == EEventState.WaitingForStart)
            m_Side.ShowTimer(m_War.GetTimeToStart);
        else
            m_Side.ShowReady(Localization.GetTranslation("MobWars_Started"));
    }

    private void OnButtonPressed()
    {
        // Waiting for the result leads to the main screen, and a war not yet joined to the join
        // screen. In other states a press does nothing.
        if (m_War.State == EEventState.WaitForFinish)
            m_Frame.Open<MobWarsMainScreen>();
        else if (m_War.State is EEventState.WaitingForStart or EEventState.NoJoined)
            m_Frame.Open<MobWarsJoinScreen>();
    }
}
