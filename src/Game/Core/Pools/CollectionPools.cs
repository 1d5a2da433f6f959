/*
 * Lends out collections that derive from the system ones and go back to their pool on Dispose. A
 * Get method pops a free collection or makes one, marks it as lent and copies in the content;
 * Dispose leads to the matching Return method, which marks, clears and pushes it. The small static
 * classes at the end only forward to the Get methods, for shorter calls. No lock guards the pools,
 * so they must not be used from several threads at once.
 */
namespace Tumbrix.Core;

/// <summary>Collections for the length of a block: using var list = ListPool.Get&lt;int&gt;(). They come back empty and keep their capacity.</summary>
public static class CollectionPools
{
    public sealed class List<T> : System.Collections.Generic.List<T>, IDisposable
    {
        /// <summary>
        /// True while the collection lies in its pool. It guards against a second return only until
        /// the collection is lent again, so nobody may keep a reference after Dispose.
        /// </summary>
        internal bool Pooled;

        public void Dispose() => ReturnList(this);
    }

    public sealed class Dictionary<TKey, TValue> : System.Collections.Generic.Dictionary<TKey, TValue>, IDisposable
        where TKey : notnull
    {
        internal bool Pooled;

        public void Dispose() => ReturnDictionary(this);
    }

    public sealed class HashSet<T> : System.Collections.Generic.HashSet<T>, IDisposable
    {
        internal bool Pooled;

        public void Dispose() => ReturnHashSet(this);
    }

    public sealed class Queue<T> : System.Collections.Generic.Queue<T>, IDisposable
    {
        internal bool Pooled;

        public void Dispose() => ReturnQueue(this);
    }

    public sealed class Stack<T> : System.Collections.Generic.Stack<T>, IDisposable
    {
        internal bool Pooled;

        public void Dispose() => ReturnStack(this);
    }

    // One stack of free collections for each exact type.
    private static class Free<T>
        where T : new()
    {
        /// <summary>
        /// A static field of a generic class exists once for each type argument, so lists of int
        /// and lists of string never mix. The 8 is a starting capacity, not a limit: the stack
        /// grows with the most collections that were free at once.
        /// </summary>
        private static readonly System.Collections.Generic.Stack<T> s_Free = new(8);

        public static T Get() => s_Free.TryPop(out var free) ? free : new();

        public static void Return(T collection) => s_Free.Push(collection);
    }

    /// <summary>
    /// Copies the content, so later changes to the source don't show in the list. Null gives an
    /// empty list.
    /// </summary>
    public static List<T> GetList<T>(IEnumerable<T>? content = null)
    {
        var list = Free<List<T>>.Get();
        // A reused list still carries the mark from its return; left at true, its next Dispose
        // would do nothing and the list would never come back.
        list.Pooled = false;
        if (content is not null)
            list.AddRange(content);
        return list;
    }

    public static Dictionary<TKey, TValue> GetDictionary<TKey, TValue>(IEnumerable<KeyValuePair<TKey, TValue>>? content = null)
        where TKey : notnull
    {
        var dictionary = Free<Dictionary<TKey, TValue>>.Get();
        dictionary.Pooled = false;
        if (content is not null)
            dictionary.AddRange(content);
        return dictionary;
    }

    public static HashSet<T> GetHashSet<T>(IEnumerable<T>? content = null)
    {
        var set = Free<HashSet<T>>.Get();
        set.Pooled = false;
        // Duplicates in the content collapse into one entry.
        if (content is not null)
            set.UnionWith(content);
        return set;
    }

    public static Queue<T> GetQueue<T>()
    {
        var queue = Free<Queue<T>>.Get();
        queue.Pooled = false;
        return queue;
    }

    public static Stack<T> GetStack<T>()
    {
        var stack = Free<Stack<T>>.Get();
        stack.Pooled = false;
        return stack;
    }

    // Returned twice, a collection would serve two users at once.

    public static void ReturnList<T>(List<T> list)
    {
        if (list.Pooled)
            return;
        list.Pooled = true;
        // Clearing on return, not on the next Get, also lets go of the elements, so a waiting list
        // keeps no objects alive.
        list.Clear();
        Free<List<T>>.Return(list);
    }

    public static void ReturnDictionary<TKey, TValue>(Dictionary<TKey, TValue> dictionary)
        where TKey : notnull
    {
        if (dictionary.Pooled)
            return;
        dictionary.Pooled = true;
        dictionary.Clear();
        Free<Dictionary<TKey, TValue>>.Return(dictionary);
    }

    public static void ReturnHashSet<T>(HashSet<T> set)
    {
        if (set.Pooled)
            return;
        set.Pooled = true;
        set.Clear();
        Free<HashSet<T>>.Return(set);
    }

    public static void ReturnQueue<T>(Queue<T> queue)
    {
        if (queue.Pooled)
            return;
        queue.Pooled = true;
        queue.Clear();
        Free<Queue<T>>.Return(queue);
    }

    public static void ReturnStack<T>(Stack<T> stack)
    {
        if (stack.Pooled)
            return;
        stack.Pooled = true;
        stack.Clear();
        Free<Stack<T>>.Return(stack);
    }
}

/// <summary>
/// Declare the result with var or the pooled type: the system's List has no Dispose, so a using
/// statement would not compile with it. Without content the element type must be written out, as
/// nothing is there to infer it from.
/// </summary>
public static class ListPool
{
    public static CollectionPools.List<T> Get<T>(IEnumerable<T>? content = null) => CollectionPools.GetList(content);
}

public static class DictionaryPool
{
    public static CollectionPools.Dictionary<TKey, TValue> Get<TKey, TValue>(IEnumerable<KeyValuePair<TKey, TValue>>? content = null)
        where TKey : notnull => CollectionPools.GetDictionary(content);
}

public static class HashSetPool
{
    public static CollectionPools.HashSet<T> Get<T>(IEnumerable<T>? content = null) => CollectionPools.GetHashSet(content);
}

public static class QueuePool
{
    public static CollectionPools.Queue<T> Get<T>() => CollectionPools.GetQueue<T>();
}

public static class StackPool
{
    public static CollectionPools.Stack<T> Get<T>() => CollectionPools.GetStack<T>();
}
