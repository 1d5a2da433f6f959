using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>The meta scene: sets up the base and then lets the main menu arrive over it.</summary>
public sealed class MetaLoader : Component
{
    [Inject]
    private UIFrame m_UiFrame = null!;

    [Inject]
    private MetaManager m_MetaManager = null!;

    [Inject]
    private CameraManager m_CameraManager = null!;

    [Inject]
    private Instantiator m_Instantiator = null!;

    protected override void OnCreate() => m_MetaManager.InitMeta(m_Instantiator);

    protected override void OnStart()
    {
        // What loading has left behind goes now, and not while the first screens open.
        GC.Collect(1);
        m_CameraManager.TransitionToDiorama(HideLoading);
    }

    protected override void OnDestroy() => m_MetaManager.CloseMeta();

    private void HideLoading()
    {
        m_MetaManager.HideMetaUi();
        if (m_UiFrame.GetScreen<MainMenuScreen>() is not { } menu)
            return;
        if (m_UiFrame.IsVisible<LoadingScreen>())
            m_UiFrame.GetScreen<LoadingScreen>()!.Hide(menu.RunSequence);
        else
            menu.RunSequence();
    }
}
