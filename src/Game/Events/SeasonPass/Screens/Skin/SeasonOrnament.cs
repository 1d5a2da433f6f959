namespace Tumbrix.Events;

/// <summary>The root of a file with which a skin adorns one place of the screens: an effect, and whatever children the file gives it.</summary>
public sealed class SeasonOrnament : Component
{
    public string Effect = "";

    protected override void Build(Builder b)
    {
        b.Fill();
        if (Effect != "")
            b.Particles(Effect);
    }
}
