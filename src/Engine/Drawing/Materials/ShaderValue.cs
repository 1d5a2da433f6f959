namespace Tumbrix.Engine;

/// <summary>The name of a value in shaders. Make one once, in a static field.</summary>
public sealed class ShaderValue
{
    private static readonly Dictionary<string, int> s_Numbers = [];

    public ShaderValue(string name)
    {
        Name = name;
        lock (s_Numbers)
        {
            if (!s_Numbers.TryGetValue(name, out int number))
                s_Numbers[name] = number = s_Numbers.Count;
            Number = number;
        }
    }

    public string Name { get; }

    /// <summary>Equal for equal names.</summary>
    internal int Number { get; }
}
