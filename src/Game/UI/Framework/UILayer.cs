/*
 * Keeps the registered screens of one layer, makes their instances and takes them through opening
 * and closing for UIFrame. Entries come in through AddScreenInfo; an instance is made by
 * PrepareScreen or by the first OpenScreen, and SetInstantiator must have run before either.
 * Opening and closing block the finger, hand the screen a callback and free the finger there, at
 * once or after a transition. The stack holds open screens in order, while m_Screens also keeps
 * closed ones for reuse. In popup layers a veil is moved below the topmost visible popup whenever
 * one opens or has closed.
 */
using Tumbrix.Core;

namespace Tumbrix.UI;

/// <summary>The screens of one layer, and the stack of those that are open.</summary>
public sealed class UILayer : Component
{
    public const string OpeningMark = "Opening screens";

    /// <summary>
    /// UIFrame sets this in the layer's template, because Build already reads the layer type.
    /// </summary>
    public SystemLayerInfo Info = null!;
    public UIFrame Frame = null!;

    private readonly Dictionary<Type, ScreenInfo> m_ScreenInfos = [];
    private readonly Dictionary<Type, UIScreenBase> m_Screens = [];
    private readonly List<UIScreenBase> m_Stack = [];
    private readonly HashSet<UIScreenBase> m_CloseWhenOpened = [];

    /// <summary>Its colour is the style "veil".</summary>
    private Node? m_BackgroundBlocker;
    private Instantiator? m_Instantiator;

    public IReadOnlyCollection<UIScreenBase> GetAllScreens() => m_Screens.Values;

    /// <summary>The visible screen that is drawn on top.</summary>
    internal UIScreenBase? TopVisible => m_Screens.Values.Where(s => s.State != ScreenState.Closed).MaxBy(s => s.Index);

    internal bool HoldsInput => m_Stack.Exists(screen => screen.HoldsInput);

    protected override void Build(Builder b)
    {
        b.Fill().With<SafeArea>();
        if (Info.LayerType != LayerType.Popup)
            return;
        // Made for popup layers only; elsewhere the field stays null, which OpenScreen and
        // RefreshBackgroundBlocker take as the sign to leave the drawing order alone.
        b.Child(out m_BackgroundBlocker, c =>
            c.Fill(new Edges(0, -250)).Panel("veil").With<PointerRelay>(r => r.Pressed += _ => OnBackgroundBlockerClick()).Inactive()
        );
    }

    // Registration

    internal void SetInstantiator(Instantiator instantiator)
    {
        m_Instantiator = instantiator;
        // Walks a copy, because making a screen runs its own hooks, and an entry added by one of
        // them would break the enumeration.
        foreach (var info in m_ScreenInfos.Values.ToArray())
            if (!info.LoadOnDemand)
                PrepareScreen(info.Prefab.Class);
    }

    internal bool Knows(Type screen) => m_ScreenInfos.ContainsKey(screen);

    internal ScreenInfo InfoOf(UIScreenBase screen) => m_ScreenInfos[screen.GetType()];

    internal void AddScreenInfo(ScreenInfo info)
    {
        // The first entry for a class stays and a second is only logged. One added after
        // SetInstantiator isn't made ahead, even without LoadOnDemand; it waits for PrepareScreen
        // or OpenScreen.
        if (!m_ScreenInfos.TryAdd(info.Prefab.Class, info))
            GameLog.LogError("UIFrame", $"Screen {info.Prefab.Class.Name} already added to the layer!", this);
    }

    // Screens

    public UIScreenBase? GetScreen(Type screen) => m_Screens.GetValueOrDefault(screen);

    public UIScreenBase? GetTopScreen() => m_Stack.Count > 0 ? m_Stack[^1] : null;

    /// <summary>For a screen that somebody else has shown. It is on the stack once, however often it comes.</summary>
    public void AddScreenToStack(UIScreenBase screen)
    {
        m_Stack.Remove(screen);
        m_Stack.Add(screen);
    }

    internal void PrepareScreen(Type type)
    {
        if (GetScreen(type) is null)
            CreateScreen(m_ScreenInfos[type]);
    }

    internal UIScreenBase? OpenScreen(Type type, IScreenProperties? properties)
    {
        // Measures until this method returns: making the instance counts, the rest of a longer
        // transition doesn't.
        using var measured = Profile.Mark(OpeningMark);
        var screen = GetScreen(type) ?? CreateScreen(m_ScreenInfos[type]);
        if (screen.State != ScreenState.Closed)
        {
            GameLog.LogError("UIFrame", $"Screen is not in 'Closed' state, can not open: {type}", screen);
            return screen;
        }
        // Must come before Open: without a transition the callback runs inside that call.
        // Unblocking first would leave the count at 0, and blocking afterwards would hold it at 1
        // for good.
        Block();
        if (m_BackgroundBlocker is not null)
            screen.ToFront();
        bool accepted = screen.Open(properties, () =>
        {
            Unblock();
            // The state is Opened by now, so a close that was put off while the screen was coming
            // gets through; removing the mark makes it happen once.
            if (m_CloseWhenOpened.Remove(screen))
                CloseScreen(type);
        });
        // A refused record means the callback never runs, so the block is released here.
        if (!accepted)
            Unblock();
        // It may have closed itself while it opened.
        else if (screen.State is ScreenState.Opening or ScreenState.Opened)
            m_Stack.Add(screen);
        RefreshBackgroundBlocker();
        return screen;
    }

    internal void CloseScreen(Type type)
    {
        if (GetScreen(type) is not { } screen)
        {
            GameLog.LogError("UIFrame", $"Screen is not instantiated, can not close: {type}", this);
            return;
        }
        if (screen.State == ScreenState.Opening)
        {
            // Asked to go while it still comes: it goes as soon as it is there.
            m_CloseWhenOpened.Add(screen);
            return;
        }
        if (screen.State != ScreenState.Opened)
        {
            GameLog.LogError("UIFrame", $"Screen is not in 'Opened' state, can not close: {type}", screen);
            return;
        }
        Block();
        // Leaves the stack before the animation, so GetTopScreen and HoldsInput no longer count a
        // screen that is on its way out.
        m_Stack.Remove(screen);
        screen.Close(() =>
        {
            Unblock();
            // Whoever heard that it closed may have opened it again.
            if (screen.State == ScreenState.Closed && m_ScreenInfos.GetValueOrDefault(type) is { DestroyOnClose: true })
            {
                screen.Destroy();
                m_Screens.Remove(type);
            }
            RefreshBackgroundBlocker();
        });
        // The closed popup is off the stack already, so the one beneath it decides: the screen
        // stays hidden if that one has HideBackgroundUI, and shows if there is none.
        Frame.GetTopScreen()?.SetVisible(Frame.GetTopPopup() is not { GenericProperties.HideBackgroundUI: true });
    }

    private UIScreenBase CreateScreen(ScreenInfo info)
    {
        var screen = m_Instantiator!.Create(info.Prefab, this, s => s.Active = false);
        // Stored before anyone hears of it, so that a listener or hook asking for this class finds
        // the instance instead of causing a second one.
        m_Screens[info.Prefab.Class] = screen;
        screen.CloseRequested = s => CloseScreen(s.GetType());
        screen.Reported = Frame.Report;
        Frame.Report(OnScreenEvent.Created, screen);
        screen.InitScreen();
        return screen;
    }

    private void Block()
    {
        // Block and Unblock read the same flag, so the frame's count stays even only while the
        // flag keeps its value during a transition.
        if (Info.BlockInputOnTransitions)
            Frame.RequestUIInteractionBlock();
    }

    private void Unblock()
    {
        if (Info.BlockInputOnTransitions)
            Frame.RequestUIInteractionUnblock();
    }

    // What lies behind popups

    private void RefreshBackgroundBlocker()
    {
        if (m_BackgroundBlocker is null)
            return;
        // Goes by state, not by the stack, so the veil stays behind a popup until that has fully
        // closed. With A and B open the order is A, veil, B; once B is gone, the veil lies right
        // below A.
        var top = TopVisible;
        m_BackgroundBlocker.Active = top is not null;
        if (top is null)
            return;
        // Right below the topmost popup, so that the others can't be pressed.
        m_BackgroundBlocker.ToFront();
        top.ToFront();
    }

    private void OnBackgroundBlockerClick()
    {
        if (TopVisible is not { State: ScreenState.Opened, MayBeDismissed: true } top || !InfoOf(top).CloseWithBgClick)
            return;
        Sound.Post("tapBack");
        CloseScreen(top.GetType());
    }
}
