/*
 * Pins down colour parsing: missing alpha reads as FF, and text without # or with five digits is
 * refused.
 */
namespace Tumbrix.Engine.Tests;

public class RgbaTests
{
    [Theory]
    [InlineData("#FFF", "#FFFFFFFF")]
    [InlineData("#3B86FF", "#3B86FFFF")]
    [InlineData("#0E1B4DB8", "#0E1B4DB8")]
    [InlineData("3B86FF", null)]
    [InlineData("#12345", null)]
    public void ReadsColours(string text, string? expected) => Assert.Equal(expected, Rgba.TryParse(text, out var c) ? c.ToString() : null);
}
