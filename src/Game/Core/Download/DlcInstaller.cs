/*
 * Exports DlcManager and supplies its settings; without the settings asset the defaults apply, and
 * no content is mandatory.
 */
namespace Tumbrix.Core;

public sealed class DlcInstaller : Installer
{
    public override void Install(Bindings b) =>
        b.Export<DlcManager>(inner =>
        {
            inner.Instance(Content.Get<DlcSettings>("download") ?? new());
            inner.Bind<DlcManager>();
        });
}
