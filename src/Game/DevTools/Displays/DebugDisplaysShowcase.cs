using Tumbrix.Core;

namespace Tumbrix.DevTools;

/// <summary>The cohorts of this device, three icons that take turns on the key O, and a note that never shows.</summary>
[Showcase("debug-displays", Services = typeof(LocalServices))]
public sealed class DebugDisplaysShowcase : Component
{
    protected override void Build(Builder b) =>
        b.Canvas(c =>
        {
            c.Use<AbTestDisplay>(x => x.Rect.Anchored = new(0, 400)).Child("Note", n => n.With<DebugInfo>().Text("caption", "Nobody reads this."));
            c.With(out DebugActivationLoop loop);
            foreach (string icon in new[] { "coin", "brick", "star" })
            {
                c.Image(out var image, $"icons/{icon}", size: new(256, 256), name: icon);
                loop.TargetObjects.Add(image.Node);
            }
        });
}
