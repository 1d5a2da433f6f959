using Tumbrix.Core;

namespace Tumbrix.DevTools;

/// <summary>Lets the scripted player fight in the player's place, until he is sent away again.</summary>
public sealed class AutoplayCheats(CheatsManager cheats, Instantiator instantiator) : IInitialize, IDisposable
{
    private ScriptedPlayer? m_Player;

    public bool Autoplay
    {
        get => m_Player is not null;
        set
        {
            m_Player?.Destroy();
            m_Player = value ? instantiator.Create<ScriptedPlayer>(instantiator.Root) : null;
        }
    }

    void IInitialize.Initialize()
    {
        cheats.AddDebugPanelOption(this);
        cheats.AddShortcut(Key.A, Toggle);
    }

    void IDisposable.Dispose()
    {
        cheats.RemoveDebugPanelOption(this);
        cheats.RemoveShortcut(Key.A, Toggle);
    }

    private void Toggle() => Autoplay = !Autoplay;
}
