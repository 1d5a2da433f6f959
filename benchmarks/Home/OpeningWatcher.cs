using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Bench.Home;

/// <summary>What a screen had behind it when it opened.</summary>
public enum Warmth
{
    /// <summary>Nothing: its first time in this process.</summary>
    First,

    /// <summary>Its code has run, but in an earlier start of the game: it is built and its files are read as at the first time.</summary>
    Anew,

    /// <summary>It has been open in this start of the game.</summary>
    Again,
}

/// <param name="Milliseconds">Of its worst frame.</param>
/// <param name="Play">The journey or scene in which it happened.</param>
public sealed record Opening(string Screen, Warmth Warmth, double Milliseconds, string Play, bool IsLoad = false);

/// <summary>
/// Sees every screen, popup and page of the main menu that opens, and times the whole frames until it has come to rest.
/// Of a frame that also builds a scene or a level, only the opening itself and the draw lists count; the whole of it is noted as a load.
/// </summary>
public sealed class OpeningWatcher : IFrameWatcher
{
    /// <summary>One that is there at once may still fill itself in the next frames.</summary>
    private const int LeastFrames = 3;

    private sealed class Coming(Component screen, Warmth warmth)
    {
        public Component Screen => screen;
        public Warmth Warmth => warmth;
        public double Worst;
        public int Frames;
    }

    private readonly HashSet<Type> m_SeenInProcess = [],
        m_SeenInGame = [];
    private readonly List<Coming> m_Coming = [];
    private List<Component> m_Shown = [],
        m_ShownBefore = [];
    private UIFrame? m_Frame;
    private Scene? m_NewestScene;
    private double m_Since,
        m_DrawingSince,
        m_OpeningBefore;

    public List<Opening> Openings { get; } = [];

    public string Play { get; set; } = "";

    public void BeforeFrame()
    {
        // A debug option opens its screen between two frames; then that time counts too.
        if (!Look())
            m_Since = ThreadClock.Milliseconds;
    }

    public bool WantsDrawLists()
    {
        Look();
        m_DrawingSince = ThreadClock.Milliseconds;
        return m_Coming.Count > 0;
    }

    public void AfterFrame()
    {
        double now = ThreadClock.Milliseconds,
            spent = now - m_Since,
            opening = Profile.Milliseconds(UILayer.OpeningMark);
        var newestScene = Scenes.Count > 0 ? Scenes.At(Scenes.Count - 1) : null;
        bool startsLevel = m_Coming.Exists(coming => coming is { Screen: GameScreen, Frames: 0 });
        if (startsLevel)
            Note("a level's start", m_SeenInProcess.Add(typeof(Level)));
        else if (newestScene != m_NewestScene && newestScene?.Number == SceneNumbers.Meta)
            Note("loading the home scene", m_SeenInProcess.Add(typeof(Meta.MetaLoader)));
        if (startsLevel || newestScene != m_NewestScene)
            spent = Math.Max(0, opening - m_OpeningBefore) + now - m_DrawingSince;
        m_NewestScene = newestScene;
        m_OpeningBefore = opening;

        foreach (var coming in m_Coming)
        {
            coming.Worst = Math.Max(coming.Worst, spent);
            coming.Frames++;
        }
        Finish(coming => coming.Frames >= LeastFrames && !IsMoving(coming.Screen));
        m_Since = ThreadClock.Milliseconds;

        void Note(string load, bool isFirst) => Openings.Add(new(load, isFirst ? Warmth.First : Warmth.Again, spent, Play, IsLoad: true));
    }

    private static bool IsMoving(Component shown) =>
        shown.Alive && (shown is UIScreenBase screen ? screen.State == ScreenState.Opening : shown.Rect.Anchored != default);

    /// <summary>True when something has begun to open since the last look.</summary>
    private bool Look()
    {
        (m_Shown, m_ShownBefore) = (m_ShownBefore, m_Shown);
        ListShown();
        bool isAnyNew = false;
        foreach (var screen in m_Shown)
        {
            if (m_ShownBefore.Contains(screen))
                continue;
            // From here on the frames belong to the newcomer.
            Finish(coming => coming.Frames > 0);
            bool isNewInGame = m_SeenInGame.Add(screen.GetType());
            m_Coming.Add(
                new(
                    screen,
                    m_SeenInProcess.Add(screen.GetType()) ? Warmth.First
                        : isNewInGame ? Warmth.Anew
                        : Warmth.Again
                )
            );
            isAnyNew = true;
        }
        return isAnyNew;
    }

    private void ListShown()
    {
        m_Shown.Clear();
        if (!m_Frame.IsAlive())
        {
            m_SeenInGame.Clear();
            m_Coming.Clear();
            m_Frame = Scenes.Find(SceneNumbers.FirstBoot) is { IsLoaded: true } boot ? boot.Instantiator.Resolve<UIFrame>() : null;
        }
        if (m_Frame is null)
            return;
        foreach (var layer in m_Frame.Settings.LayerInfos)
        foreach (var screen in m_Frame.GetLayerById(layer.LayerId)!.GetAllScreens())
            if (screen.State != ScreenState.Closed)
                m_Shown.Add(screen);
        if (m_Frame.GetScreen<MainMenuScreen>() is not { } menu)
            return;
        // The frame never opens it: the flow of the game switches it on and off.
        if (menu.Active)
            m_Shown.Add(menu);
        if (menu.NavBarScreensController.SelectedScreen is { } page)
            m_Shown.Add(page);
    }

    private void Finish(Predicate<Coming> isOver)
    {
        foreach (var coming in m_Coming)
            if (isOver(coming))
                Openings.Add(new(coming.Screen.GetType().Name, coming.Warmth, coming.Worst, Play));
        m_Coming.RemoveAll(isOver);
    }
}
