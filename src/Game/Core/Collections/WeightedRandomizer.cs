/*
 * Keeps items with their weights and a running sum, so that a draw is one random number and one
 * walk over the items.
 */
namespace Tumbrix.Core;

/// <summary>Draws elements as often as their weights say.</summary>
public sealed class WeightedRandomizer<T>
    where T : notnull
{
    private readonly OrderedDictionary<T, int> m_Weights = [];
    private int m_Sum;

    public WeightedRandomizer() { }

    public WeightedRandomizer(IEnumerable<KeyValuePair<T, int>> weights)
    {
        foreach (var (item, weight) in weights)
            AddElement(item, weight);
    }

    public int Count => m_Weights.Count;

    public void AddElement(T item, int weight)
    {
        // An item added again replaces its weight: going from 3 to 5 raises the sum by 2.
        m_Sum += weight - m_Weights.GetValueOrDefault(item);
        m_Weights[item] = weight;
    }

    public T? TakeOne()
    {
        // Weights 2 and 3 give a draw from 1 to 5: up to 2 takes the first item, above that the
        // second.
        int left = Rng.Int(1, m_Sum + 1);
        foreach (var (item, weight) in m_Weights)
        {
            left -= weight;
            if (left <= 0)
                return item;
        }
        return default;
    }
}
