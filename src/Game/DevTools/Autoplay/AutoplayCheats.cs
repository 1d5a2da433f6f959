using Tumbrix.Core;

namespace Tumbrix.DevTools;

/// <summary>Lets the scripted player fight in the player's place, until he is sent away again: also with the key A.</summary>
public sealed class AutoplayCheats
{
    private readonly Instantiator m_Instantiator;
    private ScriptedPlayer? m_Player;

    public AutoplayCheats(CheatsManager cheats, Instantiator instantiator)
    {
        m_Instantiator = instantiator;
        cheats.AddShortcut(Key.A, () => Autoplay = !Autoplay);
    }

    public bool Autoplay
    {
        get => m_Player is not null;
        set
        {
            m_Player?.Destroy();
            m_Player = value ? m_Instantiator.Create<ScriptedPlayer>(m_Instantiator.Root) : null;
        }
    }
}
