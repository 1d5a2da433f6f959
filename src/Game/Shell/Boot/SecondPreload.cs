/*
 * Starts the mandatory download, if one is set up, beside a coroutine that loads the core scene
 * but holds back its activation. Each frame the coroutine shows the download's progress and checks
 * whether the initializable objects and the download are done. Then it tells the audience the
 * player's level and releases the scene, for which Preload is waiting in its own loop.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shell;

/// <summary>The second boot: fetches what the game can't do without, and lets the core scene in once everything is ready.</summary>
public sealed class SecondPreload : Component
{
    [Inject]
    private IReadOnlyList<IInitializableObject> m_InitializableObjects = null!;

    [Inject]
    private GameLoadingScreen m_GameLoadingScreen = null!;

    [Inject]
    private DlcManager m_DlcManager = null!;

    [Inject]
    private Audience m_Audience = null!;

    [Inject]
    private ProgressionManager m_Progression = null!;

    /// <summary>
    /// Stays null when no mandatory download is set up; LetIn then waits for the initializable
    /// objects alone.
    /// </summary>
    private DlcDownload? m_MandatoryDlcDownload;

    protected override void OnStart()
    {
        m_GameLoadingScreen.SetText(Localization.GetTranslation("Boot_Splines"));
        if (m_DlcManager.HasMandatoryDlcSetup)
        {
            m_MandatoryDlcDownload = m_DlcManager.GetMandatoryDlcDownload();
            Run(m_MandatoryDlcDownload.Download());
        }
        Run(LetIn());
    }

    private IEnumerator<Wait> LetIn()
    {
        var load = Scenes.Load(SceneNumbers.Core);
        load.MayActivate = false;
        do
        {
            yield return Wait.Frame;
            ShowProgress();
        } while (!m_InitializableObjects.All(o => o.IsInitialized) || m_MandatoryDlcDownload is { CompletedSuccessfully: false });
        m_GameLoadingScreen.SetText(Localization.GetTranslation("Boot_AlmostThere"));
        // The core installers are about to read their remote records, which open with the level.
        m_Audience.Meet(m_Progression.Level);
        load.MayActivate = true;
        // A failure ends the wait as well, so that the player can be told of it.
        yield return Wait.Until(() => load.Done || load.Failure is not null);
        if (load.Failure is not null)
            m_GameLoadingScreen.SetText(Localization.GetTranslation("Boot_Broken"));
    }

    private void ShowProgress()
    {
        // At 0 the earlier text stays. The part runs from 0 to 1 and the cast cuts off decimals:
        // 0.429 is shown as 42 percent.
        if (m_MandatoryDlcDownload is { PercentageComplete: > 0 and var part })
            m_GameLoadingScreen.SetProgress(
                Localization.GetFormattedTranslation("Boot_Downloading", NumberAbbreviation.Percent((int)(part * 100))),
                part
            );
    }
}
