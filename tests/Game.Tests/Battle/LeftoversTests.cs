/*
 * Compares which static signals have listeners before a level is made and after it is disposed in
 * the middle of its fight. Heard finds those signals by reflection, so a new one is covered
 * without being listed here.
 */
using System.Reflection;
using Tumbrix.Battle;

namespace Tumbrix.Tests;

public class LeftoversTests
{
    private const BindingFlags AnyStatic = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    [Fact]
    public void A_game_that_ends_in_the_middle_of_a_fight_leaves_nobody_listening()
    {
        // Some tests make a service that they never end.
        var before = Heard();
        using (var game = new RealLevel())
        {
            game.Start();
            game.BeginQuietly();
            // Shows that the search does find listeners during a fight; otherwise two empty lists
            // would pass as equal below.
            Assert.Contains("PlayerLine.OnCrossed", Heard());
        }
        Assert.Equal(before, Heard());
    }

    /// <summary>Whatever has listeners though it belongs to no scene.</summary>
    private static List<string> Heard() =>
        [
            .. from type in typeof(GameInput).Assembly.GetTypes().Concat(typeof(App).Assembly.GetTypes())
            where !type.ContainsGenericParameters
            from signal in type.GetProperties(AnyStatic)
            where signal.PropertyType.BaseType is { IsGenericType: true } kind && kind.GetGenericTypeDefinition() == typeof(Listeners<>)
            where signal.PropertyType.GetProperty(nameof(Signal.IsHeard))!.GetValue(signal.GetValue(null)) is true
            select $"{type.Name}.{signal.Name}",
        ];
}
