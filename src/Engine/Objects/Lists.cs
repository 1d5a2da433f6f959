namespace Tumbrix.Engine;

/// <summary>Lists for the length of a walk, so that walking a tree allocates nothing once warm. Walks may nest.</summary>
internal static class Lists<T>
{
    private static readonly Stack<List<T>> s_Free = new();

    public static List<T> Take() => s_Free.TryPop(out var list) ? list : [];

    public static void Return(List<T> list)
    {
        list.Clear();
        s_Free.Push(list);
    }
}
