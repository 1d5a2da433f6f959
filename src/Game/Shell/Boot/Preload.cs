/*
 * Runs three things side by side: the publisher's start, the server's start with the loading of
 * records behind it, and a coroutine that loads the second boot scene. They meet in two flags,
 * which the coroutine combines every frame into the permission to activate that scene. A static
 * flag carries over to the next boot in the same process the fact that one has already been
 * completed.
 */
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.Data;

namespace Tumbrix.Shell;

/// <summary>The first boot: connects to the backend and loads the records, while the second boot waits to be let in.</summary>
public sealed class Preload : Component
{
    private static bool s_IsReload;

    [Inject]
    private IServerManager m_Server = null!;

    [Inject]
    private DataManager m_DataManager = null!;

    [Inject]
    private PreferencesData m_Preferences = null!;

    [Inject]
    private IPublisher m_Publisher = null!;

    [Inject]
    private ICrashLog m_CrashLog = null!;

    [Inject]
    private GameLoadingScreen m_LoadingScreen = null!;

    [Inject]
    private PlayerPreparation m_Preparation = null!;

    [Inject]
    private Instantiator m_Services = null!;

    private bool m_IsDataLoaded,
        m_IsGravloLoaded;

    /// <summary>
    /// When the app ends the flag is cleared, so a later run in the same process waits for the
    /// publisher again instead of passing for a reload.
    /// </summary>
    static Preload() => App.Ended += () => s_IsReload = false;

    protected override void OnStart()
    {
        m_Publisher.DebugAccess = false;
        // The publisher's kit starts once in a process; a reload finds it ready.
        m_IsGravloLoaded = s_IsReload;
        if (!s_IsReload)
            m_Publisher.WhenReady(this, AllowSceneActivation);
        m_LoadingScreen.SetText(Localization.GetTranslation("Boot_Bags"));
        m_LoadingScreen.SetGameVersion(Device.Version);
        m_LoadingScreen.SetUserId("");
        m_Server.StartServer(OnServerStarted);
        Run(Boot());
    }

    private void AllowSceneActivation()
    {
        m_LoadingScreen.SetText(Localization.GetTranslation("Boot_Bear"));
        m_IsGravloLoaded = true;
        m_CrashLog.UserId = m_Server.UserId;
    }

    private void OnServerStarted()
    {
        // The server may answer after this component is gone; its screen and records are then left
        // alone.
        if (!Alive)
            return;
        m_LoadingScreen.SetUserId(m_Server.UserId);
        m_LoadingScreen.AddBackendEnvToVersion(m_Server.Env);
        m_LoadingScreen.SetText(Localization.GetTranslation("Boot_Chickens"));
        m_DataManager.SetDeviceId(m_Server.DeviceId);
        Prefs.Keeper = m_Preferences;
        m_DataManager.LoadAll(() =>
        {
            m_Preferences.TakeOver(m_Server.UserId);
            m_Preparation.FillRecords(m_Services);
            // Set only after the records are filled, since it opens the way to the second boot,
            // which reads the player's level.
            m_IsDataLoaded = true;
            m_LoadingScreen.SetText(Localization.GetTranslation("Boot_ChickensFull"));
        });
    }

    private IEnumerator<Wait> Boot()
    {
        // The loading picture is shown first.
        yield return Wait.Frame;
        yield return Crowd.Load();
        var load = Scenes.Load(SceneNumbers.SecondBoot, b => b.Instance(m_LoadingScreen).OnlyFor<SecondPreload>());
        // The second scene's own load is not enough: the loop goes on until the core scene is
        // loaded too, and only then does the boot count as completed for the next reload.
        while (!load.Done || Scenes.Find(SceneNumbers.Core) is not { IsLoaded: true })
        {
            load.MayActivate = m_IsGravloLoaded && m_IsDataLoaded;
            yield return Wait.Frame;
        }
        s_IsReload = true;
    }
}
