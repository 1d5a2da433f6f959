namespace Tumbrix.Battle;

/// <summary>Layers of the scene that only the battle uses.</summary>
public static class BattleLayers
{
    public const int AllyMobs = 8,
        EnemyMobs = 9,
        AllyChampions = 10,
        EnemyChampions = 11,
        Structures = 12;

    public static void Define()
    {
        Layers.Define(AllyMobs, "AllyMobs");
        Layers.Define(EnemyMobs, "EnemyMobs");
        Layers.Define(AllyChampions, "AllyChampions");
        Layers.Define(EnemyChampions, "EnemyChampions");
        Layers.Define(Structures, "Structures");
        // A champion in the fight must not dam up his own crowd.
        Physics.Ignore(AllyMobs, AllyChampions);
        Physics.Ignore(EnemyMobs, EnemyChampions);
    }
}
