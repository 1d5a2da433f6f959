/*
 * Binds one ShadersWarmer, whose only set is loaded during Install.
 */
namespace Tumbrix.Core;

public sealed class StaticShadersWarmerInstaller : Installer
{
    public override void Install(Bindings b) => b.Instance(new ShadersWarmer([Content.Get<ShaderSet>("levels/shaders")!]));
}
