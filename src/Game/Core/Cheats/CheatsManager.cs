namespace Tumbrix.Core;

/// <summary>Where every feature registers what only developers use. A build for players takes it all in and does nothing with it.</summary>
public sealed class CheatsManager : ITick, IDisposable
{
    private readonly List<ShortCut> m_ShortcutsList = [],
        m_ShorcutsToAdd = [];
    private readonly List<object> m_Containers = [];

    public static bool CheatsAreEnabled() => Device.IsDevelopment;

    /// <summary>The buttons of the cheats menu and of the testing mode. A journey sees the game as a player does, until it asks for them.</summary>
    public bool ShowsButtons { get; set; } = Device.IsDevelopment && !Time.IsFixed;

    /// <summary>The developers' tools bring it.</summary>
    public ITemplate<Component>? Menu { get; set; }

    /// <param name="instantiator">Of the scene in which the cheats menu shall live.</param>
    public void Init(Instantiator instantiator)
    {
        if (!Device.IsDevelopment)
            return;
        if (Menu is not null)
            instantiator.Create(Menu);
        TimeShorcuts.AddShortcuts(this, instantiator.Resolve<TimeScaleManager>());
    }

    public void AddShortcut(Key key, Action action) => AddShortcut([key], action);

    public void AddShortcut(IReadOnlyList<Key> keys, Action action) => m_ShorcutsToAdd.Add(new(keys, action));

    public void RemoveShortcut(Key key, Action action) => RemoveShortcut([key], action);

    /// <summary>At once, so that whoever is switched off and on again within a frame keeps his key.</summary>
    public void RemoveShortcut(IReadOnlyList<Key> keys, Action action)
    {
        var gone = new ShortCut(keys, action);
        m_ShortcutsList.RemoveAll(gone.IsShortcut);
        m_ShorcutsToAdd.RemoveAll(gone.IsShortcut);
    }

    /// <summary>Acts as if these keys were pressed.</summary>
    public void DoShortcut(IReadOnlyCollection<Key> keys)
    {
        foreach (var shortcut in m_ShortcutsList.ToArray())
            shortcut.TryExecute(keys);
    }

    public void AddDebugPanelOption(object container)
    {
        m_Containers.Add(container);
        DebugPanel.Add(container);
    }

    public void RemoveDebugPanelOption(object container)
    {
        m_Containers.Remove(container);
        DebugPanel.Remove(container);
    }

    public void Tick()
    {
        if (!Device.IsDevelopment)
            return;
        m_ShortcutsList.AddRange(m_ShorcutsToAdd);
        m_ShorcutsToAdd.Clear();
        if (!Keys.AnyDown || TextInput.IsTyping)
            return;
        foreach (var shortcut in m_ShortcutsList.ToArray())
            shortcut.TryExecute();
    }

    public void Dispose()
    {
        m_ShortcutsList.Clear();
        foreach (object container in m_Containers)
            DebugPanel.Remove(container);
        m_Containers.Clear();
    }
}
