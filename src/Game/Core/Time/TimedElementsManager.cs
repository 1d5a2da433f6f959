/*
 * Calls registered objects back on each tick or once their period has passed, and drops those that
 * answer false. Elements with the same period share one collection, looked up by Find, and with it
 * one elapsed time. Both kinds go through the same Update, which walks a separate list so that
 * callbacks can change the real one.
 */
namespace Tumbrix.Core;

/// <summary>Updates plain objects in every frame or every so many seconds, until they have had enough.</summary>
public sealed class TimedElementsManager : ITick
{
    /// <summary>
    /// Periods closer than this count as one: 1 and 1.005 share a collection, 1 and 1.02 don't.
    /// </summary>
    private const float SamePeriod = 0.01f;

    private sealed class TimedElementsBySecondsCollection(float seconds)
    {
        public readonly float SecondsToUpdate = seconds;
        public readonly List<ITimedElement> Elements = [];
        public float ElapsedTime;
    }

    private readonly List<ITimedElement> m_ElementsForTick = [];
    private readonly List<TimedElementsBySecondsCollection> m_ElementsForSeconds = [];

    public void AddToTick(ITimedElement element) => m_ElementsForTick.Add(element);

    public void RemoveFromTick(ITimedElement element) => m_ElementsForTick.Remove(element);

    public void AddForSeconds(ITimedElement element, float seconds)
    {
        var collection = Find(seconds);
        if (collection == null)
        {
            collection = new(seconds);
            m_ElementsForSeconds.Add(collection);
        }
        // Joining a running collection makes the first wait shorter: added 3 seconds into a period
        // of 5, an element is called after about 2.
        collection.Elements.Add(element);
    }

    public void RemoveFromSeconds(ITimedElement element, float seconds) => Find(seconds)?.Elements.Remove(element);

    public void Tick()
    {
        Update(m_ElementsForTick, Engine.Time.Delta);
        // Backwards, because an emptied collection is removed on the way; those that callbacks add
        // land at the end and wait for the next tick.
        for (int i = m_ElementsForSeconds.Count - 1; i >= 0; i--)
        {
            var collection = m_ElementsForSeconds[i];
            collection.ElapsedTime += Engine.Time.Delta;
            if (collection.ElapsedTime < collection.SecondsToUpdate)
                continue;
            // Passes the time that really went by, and the excess isn't carried over: a period of
            // 1 reached at 1.3 passes 1.3 and starts again from 0.
            Update(collection.Elements, collection.ElapsedTime);
            collection.ElapsedTime = 0;
            if (collection.Elements.Count == 0)
                m_ElementsForSeconds.Remove(collection);
        }
    }

    /// <summary>From the last to the first. An element may add others, which wait for the next time, and take any out.</summary>
    private static void Update(List<ITimedElement> elements, float deltaTime)
    {
        using var pass = ListPool.Get(elements);
        // The Contains check skips an element that another one took out earlier in this pass.
        for (int i = pass.Count - 1; i >= 0; i--)
            if (elements.Contains(pass[i]) && !Update(pass[i], deltaTime))
                elements.Remove(pass[i]);
    }

    /// <summary>One that fails holds up no other.</summary>
    private static bool Update(ITimedElement element, float deltaTime)
    {
        try
        {
            return element.UpdateForTime(deltaTime);
        }
        catch (Exception e)
        {
            Engine.Log.Exception(e, element);
            // True keeps the failed element registered, so it is tried again next time.
            return true;
        }
    }

    private TimedElementsBySecondsCollection? Find(float seconds)
    {
        foreach (var x in m_ElementsForSeconds)
        {
            if (Math.Abs(x.SecondsToUpdate - seconds) < SamePeriod)
                return x;
        }
        return null;
    }
}
