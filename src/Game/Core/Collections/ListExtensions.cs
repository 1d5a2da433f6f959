namespace Tumbrix.Core;

public static class ListExtensions
{
    /// <summary>Any of them, or the type's default for an empty list.</summary>
    public static T? GetRandomValue<T>(this IReadOnlyList<T> list) => list.Count == 0 ? default : Rng.Pick(list);

    /// <summary>Drawn without replacement; none when there are too few.</summary>
    public static List<T> GetDistinctRandomValues<T>(this IReadOnlyList<T> list, int amount)
    {
        var drawn = new List<T>();
        if (list.Count < amount)
            return drawn;
        using var left = ListPool.Get(list);
        while (drawn.Count < amount)
        {
            var value = left[Rng.Int(0, left.Count)];
            left.Remove(value);
            drawn.Add(value);
        }
        return drawn;
    }

    /// <summary>For tables by level: past their end the last row holds. An index outside is reported all the same.</summary>
    public static T? GetClampedValue<T>(this IReadOnlyList<T> list, int index)
    {
        if (list.Count == 0)
        {
            ZorvicLogger.LogException("Trying to get a value from an empty list");
            return default;
        }
        if (index < 0 || index >= list.Count)
            ZorvicLogger.LogException($"Invalid index {index} for definition list");
        return list[Math.Clamp(index, 0, list.Count - 1)];
    }

    /// <summary>Each place in turn is swapped with any place of the whole list.</summary>
    public static void Shuffle<T>(this IList<T>? list)
    {
        if (list is null)
            Log.Warn("Can't shuffle, the list is null");
        else
            Rng.Shuffle(list);
    }

    public static void Swap<T>(this IList<T>? list, int i, int j)
    {
        if (list is null)
        {
            Log.Warn("Can't swap indexes, the list is null");
            return;
        }
        if (i < 0 || j < 0 || Math.Max(i, j) >= list.Count)
        {
            Log.Warn($"Can't swap indexes, the list is out of range : {Math.Max(i, j)} > {list.Count}");
            return;
        }
        (list[i], list[j]) = (list[j], list[i]);
    }

    /// <summary>New places all get the same fill value.</summary>
    public static void Resize<T>(this List<T> list, int size, T fill)
    {
        if (size < list.Count)
        {
            list.RemoveRange(size, list.Count - size);
            return;
        }
        list.EnsureCapacity(size);
        while (list.Count < size)
            list.Add(fill);
    }

    public static void Resize<T>(this List<T> list, int size)
        where T : new() => list.Resize(size, new T());

    /// <summary>Rotates the list; the offset counts modulo one less than its length.</summary>
    public static void Shift<T>(this IList<T>? list, int offset)
    {
        if (list is null)
        {
            Log.Warn("Can't shift, the list is null");
            return;
        }
        if (list.Count < 2)
        {
            Log.Warn("Can't shift, the list does not have enough elements");
            return;
        }
        int by = offset % (list.Count - 1);
        if (by == 0)
            return;
        using var old = ListPool.Get(list);
        for (int i = 0; i < old.Count; i++)
            list[(i + by + old.Count) % old.Count] = old[i];
    }

    /// <summary>Exchanges two ranges, ends included, that may differ in length.</summary>
    public static void SwapRange<T>(this IList<T>? list, (int Start, int End) baseRange, (int Start, int End) destRange)
    {
        if (list is null)
        {
            Log.Warn("Can't swap index range, the list is null");
            return;
        }
        int last = Math.Max(Math.Max(baseRange.Start, baseRange.End), Math.Max(destRange.Start, destRange.End));
        if (last >= list.Count)
        {
            Log.Warn($"Can't swap index range, the list is out of range : {last} > {list.Count}");
            return;
        }
        if (baseRange.End < baseRange.Start || destRange.End < destRange.Start)
        {
            Log.Warn("Can't swap index range, baseRange.end < baseRange.start OR destRange.end < destRange.start");
            return;
        }

        var (first, second) = baseRange.Start <= destRange.Start ? (baseRange, destRange) : (destRange, baseRange);
        // Ranges that overlap have nothing to exchange places with.
        if (first.End >= second.Start)
            return;
        using var old = ListPool.Get(list);
        int at = first.Start;
        foreach (var (start, end) in new[] { second, (first.End + 1, second.Start - 1), first })
            for (int i = start; i <= end; i++)
                list[at++] = old[i];
    }

    public static string? ToString<T>(this IList<T> list, bool showListContent) => showListContent ? $"[{string.Join(",", list)}]" : list.ToString();
}
