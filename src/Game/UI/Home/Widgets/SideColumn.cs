/*
 * Keeps the buttons of one side sorted by place, and shrinks the whole column once more are active
 * than its height has room for.
 */
namespace Tumbrix.UI;

/// <summary>Buttons along one side of the base. Five have room; when more come, all of them get smaller.</summary>
public sealed class SideColumn : Component
{
    private const int Places = 5;
    private const float Pitch = 200,
        Gap = Pitch - SideButton.Height;

    private readonly List<(Thing Button, HomePlace Place)> m_Buttons = [];

    public int Shown
    {
        get
        {
            int shown = 0;
            for (int i = 0; i < Children.Count; i++)
                shown += Children[i].Active ? 1 : 0;
            return shown;
        }
    }

    protected override void Build(Builder b) =>
        b.Size(SideButton.Width, Places * Pitch - Gap)
            .With<Column>(c =>
            {
                c.Gap = Gap;
                c.Align = Align.Top;
            });

    protected override void OnLateUpdate()
    {
        // Up to five active buttons leave the scale at 1; eight give 5 / 8 = 0.625.
        var scale = new Vector3(Places / (float)Math.Max(Places, Shown));
        if (Scale != scale)
            Scale = scale;
    }

    public void Add(Thing button, HomePlace place)
    {
        m_Buttons.RemoveAll(x => !x.Button.Alive || x.Button == button);
        // Equal places keep the order of arrival; when none is lower or equal, -1 + 1 puts the
        // button first.
        int index = m_Buttons.FindLastIndex(x => x.Place <= place) + 1;
        m_Buttons.Insert(index, (button, place));
        button.SetParent(this);
        button.Index = index;
    }
}
