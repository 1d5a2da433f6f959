namespace Tumbrix.Battle;

/// <summary>What a designer says of a chunk.</summary>
[Flags]
public enum ELDChunkTags
{
    NONE = 0,
    AI_CHUNK = 1,
    MULTI_FACTION_CHUNK = 2,
    BOSS_CHUNK = 4,
    NO_SUPERGATE_CHUNK = 8,
    BONUS_CHUNK = 16,
    DO_NOT_ADD_END_CHUNK = 32,
}
