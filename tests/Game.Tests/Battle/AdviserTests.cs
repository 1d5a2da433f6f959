/*
 * Checks when Adviser tells a player to hold, move or let go, and that it grows quieter once he
 * has shown that he can. The adviser remembers earlier calls, so the order of the steps within a
 * test matters. Steer plays one complete hold with a movement, and SecondsUntil then measures how
 * long a piece of advice takes to come.
 */
using Tumbrix.Battle;
using Tumbrix.Progression;

namespace Tumbrix.Tests;

public sealed class AdviserTests
{
    private readonly PlayerData m_Player = new();
    private readonly Adviser m_Adviser;

    public AdviserTests() => m_Adviser = new(m_Player);

    /// <summary>The seconds until the advice comes, or none within thirty.</summary>
    private int? SecondsUntil(Advice advice, bool isHolding, bool isChampionReady = false, float finger = 0)
    {
        // Each call stands for one second, and the count starts at 0: advice in the very first
        // call gives 0. The calls leave their mark on the adviser.
        for (int second = 0; second < 30; second++)
            if (m_Adviser.Advise(FightStage.Running, isHolding, 0, finger, isChampionReady, 1) == advice)
                return second;
        return null;
    }

    private void Steer(bool isChampionReady)
    {
        // Place and finger move together from 0 to 3; the release after it ends the hold.
        for (int second = 0; second < 4; second++)
            m_Adviser.Advise(FightStage.Running, isHolding: true, place: second, finger: second, isChampionReady, 1);
        m_Adviser.Advise(FightStage.Running, isHolding: false, place: 0, finger: 0, isChampionReady: false, 1);
    }

    [Fact]
    public void Who_has_done_a_thing_three_times_is_told_only_when_he_does_not_do_it_for_long()
    {
        Assert.InRange(SecondsUntil(Advice.HoldAndMove, isHolding: false)!.Value, 1, 3);
        Assert.InRange(SecondsUntil(Advice.Move, isHolding: true)!.Value, 1, 3);
        Assert.InRange(SecondsUntil(Advice.LetGo, isHolding: true, isChampionReady: true)!.Value, 0, 1);
        for (int times = 0; times < 3; times++)
            Steer(isChampionReady: true);
        // After three good holds the advice to hold takes 5 to 10 seconds instead of 1 to 3, the
        // one to let go 15 to 25 instead of at most 1, and the one to move no longer comes within
        // 30.
        Assert.InRange(SecondsUntil(Advice.HoldAndMove, isHolding: false)!.Value, 5, 10);
        Assert.Null(SecondsUntil(Advice.Move, isHolding: true));
        Assert.InRange(SecondsUntil(Advice.LetGo, isHolding: true, isChampionReady: true)!.Value, 15, 25);
    }

    /// <summary>The cannon goes with the finger, and not to it.</summary>
    [Fact]
    public void A_learner_who_points_beside_the_cannon_is_told_to_move_it()
    {
        Steer(isChampionReady: false);
        Assert.Null(SecondsUntil(Advice.Move, isHolding: true));
        // Lets go, so that the next call begins a new hold. There the finger stays 3 away from a
        // cannon that doesn't move, which brings the advice back.
        m_Adviser.Advise(FightStage.Running, isHolding: false, place: 0, finger: 0, isChampionReady: false, 1);
        Assert.InRange(SecondsUntil(Advice.Move, isHolding: true, finger: 3)!.Value, 1, 3);
    }

    [Fact]
    public void Who_only_taps_is_told_to_hold_and_goes_on_reading_it()
    {
        var advice = new List<Advice>();
        for (int times = 0; times < 10; times++)
        {
            advice.Add(m_Adviser.Advise(FightStage.Running, isHolding: true, place: 0, finger: 0, isChampionReady: false, 0.1f));
            advice.Add(m_Adviser.Advise(FightStage.Running, isHolding: false, place: 0, finger: 0, isChampionReady: false, 0.5f));
        }
        // Two entries make one tap of 0.6 seconds. The first two taps bring no advice; the last
        // five show it both while held and while released, so it doesn't flicker with the finger.
        Assert.All(advice.Take(4), shown => Assert.Equal(Advice.None, shown));
        Assert.All(advice.TakeLast(10), shown => Assert.Equal(Advice.HoldAndMove, shown));
    }
}
