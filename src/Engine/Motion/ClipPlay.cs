namespace Tumbrix.Engine;

/// <summary>One run of a clip, to wait for. It always ends: by itself, or when the clip is cut or its node destroyed.</summary>
public sealed class ClipPlay : Waitable
{
    private readonly Component m_Player;

    internal ClipPlay(Component player, string name)
    {
        m_Player = player;
        Name = name;
    }

    public string Name { get; }

    public override bool IsOver => HasEnded || !m_Player.Alive;

    internal bool HasEnded { get; set; }
}
