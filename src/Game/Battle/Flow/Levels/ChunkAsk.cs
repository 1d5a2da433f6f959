namespace Tumbrix.Battle;

/// <summary>What a chunk asks of the player's finger. No two fights in a row ask the same.</summary>
public enum ChunkAsk
{
    /// <summary>Nothing much: for the first levels and for bonus levels, which may follow each other.</summary>
    None,

    /// <summary>The road is parted, and each half has a steady gate: to be where reds come down.</summary>
    Fronts,

    /// <summary>A gate slides: to go along with it, and to leave it in time.</summary>
    Follow,

    /// <summary>Gates rise one after the other: to be there when the next one does.</summary>
    Turns,

    /// <summary>The gate stands where the next guard must fall: to be quick there, while a wall holds elsewhere.</summary>
    Guards,

    /// <summary>Reds also come down narrow lanes along the kerbs: to leave the large gate for short visits.</summary>
    Flanks,

    /// <summary>A chest, a gun tower or friends beside the road: to fetch them while the front holds.</summary>
    Detour,

    /// <summary>Something bars the way: to open it early, and in the right place.</summary>
    Break,

    /// <summary>Something takes toys that touch it: to steer past it, or to wait until it has gone.</summary>
    Dodge,

    /// <summary>A way leads to the other side: to aim left for what is right.</summary>
    Cross,

    /// <summary>All reds come down one side at a time, and a sign tells which: to meet them there, or to storm the other side.</summary>
    Meet,

    /// <summary>Numbers change places: to read them before aiming.</summary>
    Read,
}
