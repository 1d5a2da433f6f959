/*
 * Fills a vertical scroll with a long column of rows whose contents are computed from the row
 * index alone. Build loops over the indices and hands each to Row, which lays out one tile by
 * fixed offsets from its left and right edges. Nothing is kept after building.
 */
namespace Tumbrix.Engine;

/// <summary>A thousand rows under one finger.</summary>
internal sealed class ListPage : Component
{
    private const int Rows = 1000;

    private static readonly string[] s_Names = ["Juno", "Tilda", "Mr. Spring", "Олег", "Rollo", "Bo & Bo", "נועה", "Kettle"];

    protected internal override void Build(Builder b) => b.Scroll(out _, c => c.Column(
                rows =>
                {
                    // The lambda captures the single loop variable, so it must run before i moves
                    // on; run later, it would see 1000 in place of its own index.
                    for (int i = 0; i < Rows; i++)
                        rows.Child($"Row{i}", r => Row(r, i));
                },
                gap: 26,
                pad: new Edges(36, 24)
            ));

    /// <summary>
    /// The index counts from zero. For i = 4 the row shows "5", a "sun" face (4 % 3 = 1), "Rollo",
    /// 8972 (9000 - 28) and a "confirm" button (4 % 4 = 0).
    /// </summary>
    private static void Row(Builder r, int i) =>
        r.Size(1008, 124)
            .Panel("tile")
            .Text("paper-heading", $"{i + 1}", size: new(110, 60), at: new(20, 4), pin: Align.Left)
            .Child("Face", f => f.Size(88, 88)
                    .Pin(Align.Left)
                    .At(140, 4)
                    .Panel("well", p => p.Face = Palette.Of(
                            i % 3 == 0 ? "mint"
                            : i % 3 == 1 ? "sun"
                            : "pink"
                        ))
                    .Image("icons/star", size: new(72, 72)))
            .Text(
                out _,
                "body",
                t =>
                {
                    // Names are shown as plain text, without markup being read.
                    t.Rich = false;
                    // The remainder wraps round the eight names, so row index 8 starts again at
                    // "Juno".
                    t.Value = s_Names[i % s_Names.Length];
                    t.Align = Align.Left;
                },
                size: new(320, 60),
                at: new(256, 4),
                pin: Align.Left
            )
            .Image("icons/star", size: new(56, 56), at: new(-330, 4), pin: Align.Right)
            .Text(
                out _,
                "paper-heading",
                t => (t.Number, t.Align) = (9000 - i * 7, Align.Left),
                size: new(130, 60),
                at: new(-190, 4),
                pin: Align.Right
            )
            .Button(
                out _,
                i % 4 == 0 ? "confirm" : "neutral",
                "Visit",
                values: v => v.TextStyle = "tag",
                size: new(150, 84),
                at: new(-20, 4),
                pin: Align.Right
            );
}
