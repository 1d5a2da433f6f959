namespace Tumbrix.Core;

/// <summary>A value that outlives the run, under its own key.</summary>
public sealed class PersistentVariable<T>(string key, T defaultValue)
{
    private T? m_Value;
    private bool m_Init;

    public T Value
    {
        get
        {
            if (!m_Init)
                (m_Value, m_Init) = (SaveManager.Instance.Get(key, defaultValue), true);
            return m_Value!;
        }
        set
        {
            (m_Value, m_Init) = (value, true);
            SaveManager.Instance.Set(key, value);
        }
    }
}
