/*
 * Reads the stored value on first use and answers from its own copy afterwards, so two variables
 * with the same key don't see each other's changes.
 */
namespace Tumbrix.Core;

/// <summary>A value that outlives the run, under its own key.</summary>
public sealed class PersistentVariable<T>(string key, T defaultValue)
{
    private T? m_Value;
    /// <summary>
    /// Needed because null or zero can be a real value.
    /// </summary>
    private bool m_Init;

    public T Value
    {
        get
        {
            if (!m_Init)
            {
                m_Value = SaveManager.Instance.Get(key, defaultValue);
                m_Init = true;
            }
            return m_Value!;
        }
        set
        {
            m_Value = value;
            m_Init = true;
            SaveManager.Instance.Set(key, value);
        }
    }
}
