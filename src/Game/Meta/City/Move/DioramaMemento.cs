/*
 * Builds a pedestal and one model per digit, fitted so that a number of three or four digits takes
 * the same width. Number is read in Build and has to be set before it, as the template in
 * LeaveDioramaSequence does.
 */
using System.Globalization;

namespace Tumbrix.Meta;

/// <summary>The number of the last island, in gold on a pedestal.</summary>
public sealed class DioramaMemento : Component
{
    private const int Highest = 9999;
    private const float Width = 2.2f,
        DigitWidth = 2.45f,
        PedestalHeight = 0.7f;

    private static readonly ShaderValue s_TeamColor = new("_TeamColor");

    public int Number;

    protected override void Build(Builder b)
    {
        b.Model("city-pedestal");
        // 7 becomes 007, and 12000 becomes 9999.
        string digits = Math.Min(Number, Highest).ToString("000", CultureInfo.InvariantCulture);
        float step = Width / digits.Length;
        for (int i = 0; i < digits.Length; i++)
        {
            b.Model(out var digit, $"digit-{digits[i]}");
            // Centres the row: three digits have a step of about 0.73 and stand at -0.73, 0 and
            // 0.73.
            digit.LocalPosition = new((i + 0.5f) * step - Width / 2, PedestalHeight, 0);
            digit.LocalEuler = new(0, 180, 0);
            digit.Scale = new(step / DigitWidth);
            digit.Set(s_TeamColor, Palette.Of("sun"));
        }
    }
}
