/*
 * Supplies fixed league and base standing, which a test may override.
 */
using Tumbrix.Progression;

namespace Tumbrix.Tests;

internal sealed record FakeStanding(int LeagueId = 0, int LeaguesCount = 10, int BaseProgressIndex = 0) : IPlayerStanding;
