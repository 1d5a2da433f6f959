/*
 * Steps a whole number by the factor of the button pressed; each assignment is raised to at least
 * 0, shown, and then announced even if the number stays the same.
 */
namespace Tumbrix.DevTools;

/// <summary>A whole number from 0 on.</summary>
public sealed class TestingModeIntSelector : Component
{
    private TestingModeTwoButtonsNumberSelector m_Selector = null!;

    public event Action<int>? Changed;

    public int Value
    {
        get;
        set
        {
            m_Selector.Label.Number = field = Math.Max(value, 0);
            Changed?.Invoke(field);
        }
    }

    protected override void Build(Builder b) => b.Size(250, 76).With(out m_Selector);

    protected override void OnCreate() => m_Selector.Clicked += factor => Value += factor;
}
