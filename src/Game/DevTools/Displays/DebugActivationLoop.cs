namespace Tumbrix.DevTools;

/// <summary>Shows one of several things at a time, to compare them; the key O shows the next.</summary>
public sealed class DebugActivationLoop : Component
{
    public List<Node> TargetObjects = [];

    private int m_CurrentIndex;

    public void NextObject()
    {
        m_CurrentIndex++;
        Refresh();
    }

    protected override void OnStart() => Refresh();

    protected override void OnUpdate()
    {
        if (Keys.Down(Key.O))
            NextObject();
    }

    private void Refresh()
    {
        for (int i = 0; i < TargetObjects.Count; i++)
            TargetObjects[i].Active = i == m_CurrentIndex % TargetObjects.Count;
    }
}
