namespace Tumbrix.Engine;

/// <summary>Binds the services of one feature.</summary>
public abstract class Installer
{
    public abstract void Install(Bindings b);
}
