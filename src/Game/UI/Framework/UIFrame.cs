namespace Tumbrix.UI;

/// <summary>
/// Every screen and popup of the game lives here. They are opened, closed and asked for by their class. The frame dims what lies behind popups,
/// blocks the finger while something comes or goes, and closes the topmost popup on the back key.
/// </summary>
public sealed class UIFrame : Component
{
    private readonly Dictionary<ELayerId, UILayer> m_LayersById = [];
    private readonly List<UILayer> m_Layers = [];
    private readonly Dictionary<(OnScreenEvent, Type), Action<UIScreenBase>?> m_OnSpecificScreenEvent = [];
    private readonly Dictionary<OnScreenEvent, Action<UIScreenBase>?> m_OnScreenEvent = [];
    private HitArea m_ForegroundBlocker = null!;
    private Canvas m_MainCanvas = null!;
    private Group m_CanvasGroup = null!;
    private int m_ScreenBlockCount;

    public UISettings Settings = null!;

    public Canvas MainCanvas => m_MainCanvas;

    /// <summary>Fades the whole interface.</summary>
    public Group CanvasGroup => m_CanvasGroup;

    public bool IsInitialized { get; private set; }

    /// <summary>The finger is free: no transition runs, nobody blocks it, and no screen above the popups makes the player wait.</summary>
    public bool IsInteractable => m_ScreenBlockCount == 0 && !m_Layers.Exists(layer => layer.HoldsInput);

    /// <summary>Nothing lies over the screen and nothing is awaited: what comes unasked may show itself.</summary>
    public bool IsClear => IsInteractable && GetTopPopup() is null;

    protected override void Build(Builder b)
    {
        b.With(out m_MainCanvas, c =>
            {
                c.SortingLayer = Settings.SortingLayerName;
                c.Order = Settings.OrderInLayer;
                c.Reference = Settings.ReferenceResolution;
            })
            .Group(out m_CanvasGroup);
        foreach (var info in Settings.LayerInfos)
        {
            b.Use(
                out var layer,
                new Template<UILayer>(l =>
                {
                    l.Info = info;
                    l.Frame = this;
                })
            );
            layer.Name = info.LayerId.ToString();
            m_Layers.Add(layer);
            m_LayersById[info.LayerId] = layer;
        }
        b.HitArea(out m_ForegroundBlocker, a => a.CatchesHits = false);
    }

    /// <summary>Makes what is wanted at once. The screens are made with the services of the instantiator's scene.</summary>
    public void Init(Instantiator instantiator)
    {
        foreach (var layer in m_Layers)
            layer.SetInstantiator(instantiator);
        IsInitialized = true;
    }

    public void AddScreens(ScreenInfoGroup group)
    {
        foreach (var entry in group.Layers)
        {
            if (!m_LayersById.TryGetValue(entry.LayerId, out var layer))
                return;
            foreach (var screen in entry.Screens)
                layer.AddScreenInfo(screen);
        }
    }

    // Screens

    public T? Open<T>(IScreenProperties? properties = null)
        where T : UIScreenBase => (T?)Open(typeof(T), properties);

    public UIScreenBase? Open(Type screen, IScreenProperties? properties = null)
    {
        if (GetLayerByScreenType(screen) is not { } layer)
        {
            Log.Exception(new InvalidOperationException($"UIFrame::Open - Trying to open the screen {screen} without register to a layer"), this);
            return null;
        }
        GetTopScreen()?.SetVisible(properties is not { HideBackgroundUI: true });
        return layer.OpenScreen(screen, properties);
    }

    /// <summary>Makes a screen ahead, so that it opens without delay.</summary>
    public void Prepare<T>()
        where T : UIScreenBase => GetLayerByScreenType(typeof(T))?.PrepareScreen(typeof(T));

    public void Close<T>()
        where T : UIScreenBase => Close(typeof(T));

    public void Close(Type screen) => GetLayerByScreenType(screen)?.CloseScreen(screen);

    public void TryClose<T>()
        where T : UIScreenBase => TryClose(typeof(T));

    /// <summary>Silent when the screen is not open.</summary>
    public void TryClose(Type screen)
    {
        if (GetLayerByScreenType(screen)?.GetScreen(screen) is { State: ScreenState.Opened })
            Close(screen);
    }

    public void TryCloseAllScreens(ELayerId layerId)
    {
        if (!m_LayersById.TryGetValue(layerId, out var layer))
        {
            Log.Error($"Screen layer name {layerId} not found on UI system, review your settings", this);
            return;
        }
        foreach (var screen in layer.GetAllScreens().ToArray())
            TryClose(screen.GetType());
    }

    public T? GetScreen<T>()
        where T : UIScreenBase => (T?)GetLayerByScreenType(typeof(T))?.GetScreen(typeof(T));

    public bool IsOpen<T>()
        where T : UIScreenBase => GetScreen<T>() is { State: ScreenState.Opened };

    public bool IsVisible<T>()
        where T : UIScreenBase => GetScreen<T>() is { State: not ScreenState.Closed };

    /// <summary>For a routine that goes on when the player has left a screen.</summary>
    public Wait UntilClosed<T>()
        where T : UIScreenBase => Wait.Until(() => !IsVisible<T>());

    public UIScreenBase? GetTopScreen() => m_LayersById[ELayerId.Screens].GetTopScreen();

    public UIScreenBase? GetTopPopup() => m_LayersById[ELayerId.Popups].GetTopScreen();

    public UIScreenBase? GetTopToast() => GetLayerById(ELayerId.Toast)?.GetTopScreen();

    public UILayer? GetLayerById(ELayerId id) => m_LayersById.GetValueOrDefault(id);

    public UILayer? GetLayerByScreenType(Type screen)
    {
        foreach (var layer in m_Layers)
            if (layer.Knows(screen))
                return layer;
        return null;
    }

    // The finger

    public void RequestUIInteractionBlock()
    {
        m_ScreenBlockCount++;
        m_ForegroundBlocker.CatchesHits = true;
    }

    public void RequestUIInteractionUnblock()
    {
        m_ScreenBlockCount = Math.Max(m_ScreenBlockCount - 1, 0);
        m_ForegroundBlocker.CatchesHits = m_ScreenBlockCount > 0;
    }

    protected override void OnUpdate()
    {
        if (!IsInitialized || !Keys.Down(Key.Escape) || !IsInteractable)
            return;
        // The uppermost layer with a visible popup decides, even when that popup may not be closed this way.
        for (int i = m_Layers.Count - 1; i >= 0; i--)
            if (m_Layers[i].Info.LayerType == LayerType.Popup && m_Layers[i].TopVisible is { } top)
            {
                if (m_Layers[i].InfoOf(top).CloseWithEscape && top.MayBeDismissed)
                    Close(top.GetType());
                else
                    top.OnBackKey();
                return;
            }
        GetTopScreen()?.OnBackKey();
    }

    // Events

    public void AddEventForScreen<T>(OnScreenEvent what, Action<UIScreenBase> callback)
        where T : UIScreenBase =>
        m_OnSpecificScreenEvent[(what, typeof(T))] = m_OnSpecificScreenEvent.GetValueOrDefault((what, typeof(T))) + callback;

    public void RemoveEventForScreen<T>(OnScreenEvent what, Action<UIScreenBase> callback)
        where T : UIScreenBase =>
        m_OnSpecificScreenEvent[(what, typeof(T))] = m_OnSpecificScreenEvent.GetValueOrDefault((what, typeof(T))) - callback;

    public void AddEventForAllScreens(OnScreenEvent what, Action<UIScreenBase> callback) =>
        m_OnScreenEvent[what] = m_OnScreenEvent.GetValueOrDefault(what) + callback;

    public void RemoveEventForAllScreens(OnScreenEvent what, Action<UIScreenBase> callback) =>
        m_OnScreenEvent[what] = m_OnScreenEvent.GetValueOrDefault(what) - callback;

    internal void Report(OnScreenEvent what, UIScreenBase screen)
    {
        m_OnSpecificScreenEvent.GetValueOrDefault((what, screen.GetType()))?.Invoke(screen);
        m_OnScreenEvent.GetValueOrDefault(what)?.Invoke(screen);
    }
}
