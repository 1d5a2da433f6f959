/*
 * Answers through one interface whether rivals may bring champions, from either a remote or a
 * cheat record. ChampionsInstaller binds a provider over both.
 */
using Tumbrix.Core;

namespace Tumbrix.Battle;

public interface IChampionsConfiguration
{
    bool CanRivalShootChampions { get; }
}

/// <summary>Remote record: may rivals bring champions?</summary>
public sealed class ChampionsConfiguration : IChampionsConfiguration
{
    public bool m_CanRivalShootChampions = true;

    bool IChampionsConfiguration.CanRivalShootChampions => m_CanRivalShootChampions;
}

public sealed class ChampionsCheatConfiguration : CheatConfiguration, IChampionsConfiguration
{
    public bool CanRivalShootChampions = true;

    /// <summary>
    /// Explicit, because the public field already has this name.
    /// </summary>
    bool IChampionsConfiguration.CanRivalShootChampions => CanRivalShootChampions;
}
