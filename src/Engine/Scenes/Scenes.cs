namespace Tumbrix.Engine;

/// <summary>Scenes are defined once, by number; they load side by side, and change only at the start of a frame.</summary>
public static class Scenes
{
    private sealed record Definition(string Name, int? Parent, Installer[] Installers, Action<Builder>? Build);

    private static readonly Dictionary<int, Definition> s_Defined = [];
    private static readonly List<Scene> s_Loaded = [];
    private static readonly List<SceneLoad> s_Requests = [];

    /// <summary>Services that live as long as the process; every scene sees them.</summary>
    internal static Container? Process { get; private set; }

    internal static Node? ProcessRoot { get; private set; }

    /// <summary>The scene whose air is drawn: the one loaded last, unless another is chosen.</summary>
    public static Scene? Active { get; set; }

    public static int Count => s_Loaded.Count;

    public static void Define(int number, string name, int? parent = null, Installer[]? installers = null, Action<Builder>? build = null) =>
        s_Defined[number] = new(name, parent, installers ?? [], build);

    /// <summary>Binds what outlives every scene. Called once, before the first load.</summary>
    public static void DefineProcess(params Installer[] installers)
    {
        ProcessRoot = new Node("Process") { IsRoot = true, IsKept = true };
        ProcessRoot.RefreshActivity();
        Process = new Container(null, ProcessRoot);
        foreach (var installer in installers)
            installer.Install(new Bindings(Process, Process));
        Process.Seal();
        Process.MakeEager();
        Process.Initialize();
    }

    /// <summary>Null when the process has no such service.</summary>
    public static T? ProcessService<T>()
        where T : class => Process?.Instantiator.Resolve<T>();

    public static SceneLoad Load(int number, Action<Bindings>? extra = null) => Ask(new(number) { Extra = extra });

    public static SceneLoad Unload(int number) => Ask(new(number) { IsUnload = true });

    /// <summary>Replaces all scenes and their services; only nodes marked with Keep survive.</summary>
    public static SceneLoad LoadAlone(int number, Action<Bindings>? extra = null) => Ask(new(number) { Extra = extra, IsAlone = true });

    /// <summary>The loaded scenes by position; null past the end.</summary>
    public static Scene? At(int position) => position >= 0 && position < s_Loaded.Count ? s_Loaded[position] : null;

    public static Scene? Find(int number)
    {
        // Some ask in every frame, and a lambda would allocate.
        foreach (var scene in s_Loaded)
            if (scene.Number == number)
                return scene;
        return null;
    }

    public static List<T> All<T>(List<T> list, bool inactive = false)
        where T : class
    {
        foreach (var scene in s_Loaded)
            scene.Root.AllBelow(list, inactive);
        return list;
    }

    private static SceneLoad Ask(SceneLoad request)
    {
        s_Requests.Add(request);
        return request;
    }

    /// <summary>Carries out what was asked for, in order. A held load lets later ones pass, unless they name the same scene.</summary>
    internal static void Apply()
    {
        for (int i = 0; i < s_Requests.Count; i++)
        {
            var request = s_Requests[i];
            if (!request.IsUnload && !request.MayActivate)
                continue;
            if (s_Requests.FindIndex(r => r.Number == request.Number) < i)
                continue;
            s_Requests.RemoveAt(i--);
            try
            {
                if (request.IsUnload)
                {
                    if (s_Loaded.FindLast(s => s.Number == request.Number) is { } scene)
                    {
                        Announce(scene);
                        Close(scene);
                    }
                }
                else
                    Open(request);
            }
            catch (Exception e)
            {
                request.Failure = e;
                Log.Exception(e, request);
                continue;
            }
            request.Finish();
        }
    }

    private static void Open(SceneLoad request)
    {
        if (!s_Defined.TryGetValue(request.Number, out var what))
            throw new InvalidOperationException($"No scene has the number {request.Number}.");
        if (request.IsAlone)
        {
            CloseLoaded();
        }
        var above = what.Parent is { } number
            ? Find(number)?.Container ?? throw new InvalidOperationException($"{what.Name} needs scene {number}, which is not loaded.")
            : Process;
        var scene = new Scene(request.Number, what.Name, above);
        var making = new Making();
        what.Build?.Invoke(new Builder(scene.Root, making));
        foreach (var node in scene.Root.Children.ToArray())
            node.SetParent(Ui.ParentFor(node, scene.Root));

        var bindings = new Bindings(scene.Container, above ?? scene.Container);
        foreach (var installer in what.Installers)
            installer.Install(bindings);
        request.Extra?.Invoke(bindings);
        scene.Container.Seal();
        making.Finish(scene.Instantiator);
        scene.Container.MakeEager();

        s_Loaded.Add(scene);
        scene.IsLoaded = true;
        request.Scene = scene;
        Active = scene;
        scene.Root.SetActive(true);
        scene.Container.Initialize();
    }

    /// <summary>All are told before the first one goes: a part may still have something to say to another scene.</summary>
    private static void CloseLoaded()
    {
        s_Requests.Clear();
        foreach (var scene in s_Loaded)
            Announce(scene);
        for (int i = s_Loaded.Count - 1; i >= 0; i--)
            Close(s_Loaded[i]);
    }

    private static void Announce(Scene scene)
    {
        foreach (var part in scene.Root.AllBelow(new List<Component>(), inactive: true))
            if (part.Alive)
                part.Close();
    }

    private static void Close(Scene scene)
    {
        foreach (var child in scene.Root.Children.ToArray())
            if (child.IsKept && ProcessRoot is not null)
                child.SetParent(ProcessRoot);
        scene.Root.DoomNow();
        scene.IsLoaded = false;
        s_Loaded.Remove(scene);
        if (Active == scene)
            Active = s_Loaded.LastOrDefault();
        scene.Container.Dispose();
    }

    internal static void Tick()
    {
        Process?.Tick();
        // A tick may load nothing at once, so the list stays as it is.
        foreach (var scene in s_Loaded)
            scene.Container.Tick();
    }

    internal static void CloseAll()
    {
        CloseLoaded();
        Process?.Dispose();
        ProcessRoot?.DoomNow();
    }

    internal static void Reset()
    {
        s_Defined.Clear();
        s_Loaded.Clear();
        s_Requests.Clear();
        Process = null;
        ProcessRoot = null;
        Active = null;
    }
}
