using Tumbrix.Core;
using Tumbrix.DevTools;
using Tumbrix.Meta;
using Tumbrix.Shell;
using Tumbrix.UI;

namespace Tumbrix.Bench.Days;

/// <summary>Answers whatever stands in the player's way: he takes what is free, buys nothing, and notes each screen that waited for him.</summary>
public sealed class Answers
{
    private const float Glance = 0.25f,
        Patience = 300;

    /// <summary>Seconds for which he watches a screen without a button: if it is still there, it waits for him.</summary>
    private const float Watching = 6;

    /// <summary>Seconds without a new screen after which none is to come.</summary>
    private const float Calm = 1;

    /// <summary>What he would rather press comes first.</summary>
    private static readonly string[] s_Buttons =
    [
        .. "Accept Claim ClaimAll Collect Option1 Continue Ok TapToBuild Close Skip NoThanks Later Cancel Back Home"
            .Split(' ')
            .SelectMany(name => new[] { name, name + "Button" }),
    ];

    private readonly JourneyGuide m_Guide = new();
    private readonly Sitting m_Sitting;

    /// <summary>Those that have been counted since they opened.</summary>
    private readonly HashSet<Node> m_Answered = [];
    private List<string> m_Waited = [];

    public Answers(Sitting sitting)
    {
        m_Sitting = sitting;
        sitting.Frame.AddEventForAllScreens(OnScreenEvent.Opening, screen => m_Answered.Remove(screen.Node));
    }

    /// <summary>To the quiet home page, with the base in front. Gives the screens that waited for a tap.</summary>
    public List<string> GoHome()
    {
        var waited = Until(IsHome, Calm);
        if (m_Sitting.TryTap("GodTierHomeScreenController/Down"))
            waited.AddRange(Until(IsHome, Calm));
        return waited;
    }

    /// <summary>Until this can be pressed again; or until he is at home, because it has gone.</summary>
    public void BackTo(string name) => Until(() => Sight.PressPoint(name) is not null || IsHome(), Calm);

    /// <summary>After a press that may have started one.</summary>
    public void SitThroughVideo()
    {
        m_Sitting.Rest(1);
        // Only the first goes by itself.
        if (Sight.Shows(nameof(AdvertCard)) && !m_Sitting.TryTap($"{nameof(AdvertCard)}/Continue"))
            m_Sitting.Await(() => !Sight.Shows(nameof(AdvertCard)), Watching);
        m_Sitting.Rest(1);
    }

    public List<string> Until(Func<bool> isThere, float staying = 0)
    {
        m_Waited = [];
        m_Answered.Clear();
        double giveUp = Time.RealNow + Patience,
            lastAway = Time.RealNow,
            lastTap = Time.RealNow;
        for (; ; m_Sitting.Rest(Glance))
        {
            if (isThere())
            {
                if (Time.RealNow >= lastAway + staying)
                    return m_Waited;
                continue;
            }
            lastAway = Time.RealNow;
            if (Time.RealNow > giveUp)
                throw new DeadEndException($"no way on after {string.Join(", ", m_Waited.TakeLast(5))}");
            if (Answer(idle: Time.RealNow - lastTap))
                lastTap = Time.RealNow;
        }
    }

    private bool IsHome() => m_Guide.IsOnHomePage && m_Guide.IsQuiet && Sight.PressPoint(m_Guide.HomeButton) is not null;

    private bool Answer(double idle)
    {
        if (Sight.PressPoint(m_Guide.HomeButton) is { } home)
        {
            if (!m_Guide.IsOnHomePage)
                m_Sitting.Tap(home);
            return true;
        }
        var targets = Sight.Targets();
        var known = targets.Where(target => s_Buttons.Contains(target.Node.Name)).OrderBy(target => Array.IndexOf(s_Buttons, target.Node.Name));
        if (known.FirstOrDefault() is { Node: not null } button)
            return Press(button);

        var other = targets.OrderBy(target => target.Node.Get<Button>() is not null).FirstOrDefault();
        if (other.Node is null || idle < (m_Answered.Contains(ScreenOf(other.Node)) ? 1 : Watching))
            return false;
        if (other.Node.Get<Button>() is null || targets.Count == 1)
            return Press(other);
        Count(other.Node);
        m_Sitting.PressBackKey();
        return true;
    }

    private bool Press((Node Node, Vector2 Pixel) target)
    {
        Count(target.Node);
        m_Sitting.Tap(target.Pixel);
        return true;
    }

    private void Count(Node node)
    {
        var screen = ScreenOf(node);
        if (m_Answered.Add(screen) && !IsOfHomePage(screen, node))
            m_Waited.Add(screen.Name);
    }

    /// <summary>A finished job's bubble over the city can be pressed a moment before the home page's bar has slid in; it holds nobody up.</summary>
    private static bool IsOfHomePage(Node screen, Node pressed) =>
        screen.Get<MainMenuScreen>() is not null || screen.Get<CityUi>() is not null && pressed.Name == "Claim";

    /// <summary>The shade behind a popup counts as that popup, and what is no screen of the frame has a canvas of its own.</summary>
    private Node ScreenOf(Node node) =>
        (node.Above<UIScreenBase>() ?? (node.Above<UIFrame>() is null ? null : m_Sitting.Frame.GetTopPopup()))?.Node
        ?? node.Above<StandInCard>()?.Node
        ?? node.Above<Canvas>()!.Parent!.Node;
}
