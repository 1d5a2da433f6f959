using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>The chapter of a player's third day. The debug page PreludeSeason completes its missions.</summary>
[PlayerShowcase("prelude", "day-3")]
internal sealed class PreludeShowcase : Component
{
    protected override void Build(Builder b) => b.Canvas(c => c.Use<PreludeSeasonNavBarScreenController>());
}
