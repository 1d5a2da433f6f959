namespace Tumbrix.Minigames;

/// <summary>How a script digs a level: along the ways that its chunks name.</summary>
public static class DigStrokes
{
    /// <summary>It digs so many metres a second, and waits when it is so far ahead of the squad's centre.</summary>
    private const float Speed = 6,
        Lead = 10;

    /// <summary>One for each frame; while it waits, both ends are the same.</summary>
    public static IEnumerable<(Vector2 From, Vector2 To)> Along(CastleRaidMinigameController game, bool takesRichWay)
    {
        Vector2? finger = null;
        foreach (var chunk in game.Level.Chunks)
        foreach (var point in ((takesRichWay ? chunk.RichWay : null) ?? chunk.SafeWay!).Points)
        {
            var goal = chunk.ToWorld(point).AsVector2();
            while (finger != goal)
            {
                var from = finger ?? goal;
                if (from.Y < game.Allies!.CenterPosition.Y + Lead)
                    finger = Num.Towards(from, goal, Speed * Time.Delta);
                yield return (from, finger ?? from);
            }
        }
    }
}
