namespace Tumbrix.Battle;

/// <summary>The copies that a gate still owes. They come a moment apart, so that they don't push each other off the road.</summary>
/// <param name="done">Called after the last copy of an original.</param>
public sealed class CopyQueue<T>(Action<T> copy, Action<T>? done = null)
{
    private record struct Order(T Original, int Left, float Delay, float Cooldown);

    private readonly List<Order> m_Orders = [];

    public void Add(T original, int copies, float delay) => m_Orders.Add(new(original, copies, delay, delay));

    public void Tick()
    {
        for (int i = m_Orders.Count - 1; i >= 0; i--)
        {
            var order = m_Orders[i];
            order.Cooldown -= Time.Delta;
            if (order.Cooldown <= 0)
            {
                copy(order.Original);
                order.Left--;
                order.Cooldown = order.Delay;
            }
            if (order.Left > 0)
            {
                m_Orders[i] = order;
                continue;
            }
            m_Orders.RemoveAt(i);
            done?.Invoke(order.Original);
        }
    }

    public void RemoveAll(Predicate<T> match) => m_Orders.RemoveAll(order => match(order.Original));

    public void Clear() => m_Orders.Clear();
}
