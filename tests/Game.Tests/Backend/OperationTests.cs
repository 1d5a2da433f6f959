/*
 * Checks how Operation sends, delays, repeats and drops requests, with PiggyRaceEnd as the
 * example. The server is signed in before the operation is made, and BackendRun.Ticked drives the
 * timers after each tick of the server. Sent reads the race ids back from the transport, which
 * shows which request went out and in what order.
 */
using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Core;

namespace Tumbrix.Tests;

public sealed class OperationTests : IDisposable
{
    private const int Cooldown = 15;

    private readonly BackendRun m_Run = new();
    private readonly Operation<PiggyRaceEndRequest, PiggyRaceEndResponse> m_Operation;
    private readonly List<int> m_Answers = [];
    private readonly List<BackendApiError?> m_Failures = [];
    /// <summary>
    /// Read anew at each request, so a test can change it midway. The id in the answer is 7
    /// whatever was asked, so m_Answers shows how many answers came and not to which request.
    /// </summary>
    private (int, string) m_Answer = (200, """{"data":{"race_id":7}}""");

    public OperationTests()
    {
        var timed = new TimedElementsManager();
        m_Run.Ticked += timed.Tick;
        m_Run.Accept(86400, _ => m_Answer);
        m_Run.Server.StartServer("");
        m_Operation = new(Routes.PiggyRaceEnd, Cooldown, timed, m_Run.Server, x => m_Answers.Add(x.Data!.RaceId), onFailure: m_Failures.Add);
    }

    public void Dispose() => m_Run.Dispose();

    [Fact]
    public void Within_the_cooldown_the_latest_request_waits()
    {
        Send(1);
        Pass(1);
        Send(2);
        Pass(1);
        Send(3);
        // Goes out at once in spite of the cooldown and takes the place of 3, which is never sent.
        Send(4, forced: true);
        Assert.Equal([1, 4], Sent);
        // The forced one was the latest, so nothing is left to say.
        Pass(50);
        Assert.Equal([1, 4], Sent);

        Send(5);
        Pass(1);
        Send(6);
        Pass(1);
        Send(7);
        // 5 went at second 0, 6 came at 1 and 7 at 2. Nothing more has gone by 45.5, and 7 goes by
        // 46.5. That fits three cooldowns, 45 seconds, counted from 6: a newer request replaces
        // the waiting one but doesn't restart its wait.
        Pass(43.5f);
        Assert.Equal([1, 4, 5], Sent);
        Pass(1);
        Assert.Equal([1, 4, 5, 7], Sent);
        Assert.Equal([7, 7, 7, 7], m_Answers);
    }

    [Fact]
    public void Without_an_answer_it_asks_again_ever_later()
    {
        m_Answer = (200, "nonsense");
        Send(1);
        // The tries follow after 45, 90 and 135 seconds. Each round checks one second before and
        // half a second after.
        foreach (int units in (int[])[3, 6, 9])
        {
            int before = Sent.Count;
            Pass(units * Cooldown - 1);
            Assert.Equal(before, Sent.Count);
            Pass(1.5f);
            Assert.Equal(before + 1, Sent.Count);
        }
        // The fifth try meets a refusal that can be read. It is the only failure that brings an
        // error object, and no sixth try follows in 1000 seconds.
        m_Answer = (500, """{"code":13}""");
        Pass(12 * Cooldown + 1);
        Pass(1000);
        Assert.Equal([1, 1, 1, 1, 1], Sent);
        Assert.Empty(m_Answers);
        Assert.Equal([false, false, false, false, true], m_Failures.Select(refusal => refusal is not null));
    }

    [Fact]
    public void An_old_answer_does_not_swallow_a_newer_request()
    {
        var hold = new TaskCompletionSource();
        m_Run.Transport.Hold = hold.Task;
        Send(1);
        // Comes while 1 has no answer yet. The answer to 1 must not clear it, so it still goes out
        // after the wait.
        Send(2);
        hold.SetResult();
        Pass(1);
        Assert.Single(m_Answers);
        Pass(3 * Cooldown + 0.5f);
        Assert.Equal([1, 2], Sent);
    }

    [Fact]
    public void Offline_the_latest_request_is_kept_for_later()
    {
        Device.ForceOffline = true;
        Send(1);
        Send(2, forced: true);
        // Being offline is told as a failure without an error object, for the forced request too.
        Assert.Equal([null, null], m_Failures);
        Pass(Cooldown + 1);
        Assert.Empty(Sent);
        Device.ForceOffline = false;
        Pass(Cooldown + 1);
        Assert.Equal([2], Sent);

        // Back online, the newer request is the last word.
        Device.ForceOffline = true;
        Send(3, forced: true);
        Device.ForceOffline = false;
        Send(4, forced: true);
        Pass(Cooldown + 1);
        Assert.Equal([2, 4], Sent);
    }

    [Fact]
    public void A_request_that_met_an_ended_session_goes_again_after_the_sign_in()
    {
        var fine = m_Answer;
        m_Answer = (401, """{"code":16}""");
        Send(1);
        m_Answer = fine;
        Pass(Cooldown + 1);
        Pass(Cooldown + 1);
        Assert.Equal([1, 1], Sent);
        Assert.Single(m_Answers);
        // Unlike the refusal above, a 401 gives no error object, as the request goes again.
        Assert.Equal([null], m_Failures);
    }

    [Fact]
    public void An_answer_that_comes_after_the_game_has_started_over_reaches_nobody()
    {
        var hold = new TaskCompletionSource();
        m_Run.Transport.Hold = hold.Task;
        Send(1);
        m_Run.Server.StopServer();
        hold.SetResult();
        Pass(1);
        Pass(1);
        Assert.Empty(m_Answers);
    }

    /// <summary>
    /// The number is cut off at the next comma, so another field must follow race_id in the body.
    /// </summary>
    private List<int> Sent =>
        m_Run.Transport.Sent.Where(x => x.Contains("piggy_race")).Select(x => int.Parse(x.Split("\"race_id\":")[1].Split(',')[0])).ToList();

    private void Send(int id, bool forced = false) => m_Operation.Execute(new() { RaceId = id }, forced);

    private void Pass(float seconds) => m_Run.Pass(seconds);
}
