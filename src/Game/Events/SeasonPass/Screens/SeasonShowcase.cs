using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>The season's page of a player of two weeks. The debug pages Season and DailyBonus change its state.</summary>
[PlayerShowcase("season", "day-14")]
internal sealed class SeasonShowcase : Component
{
    protected override void Build(Builder b) => b.Canvas(c => c.Use<SeasonsScreenSelector>());
}
