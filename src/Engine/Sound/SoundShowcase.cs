/*
 * Builds a scrolling column from all sound banks in the content. Each bank gives buttons for its
 * events, then for the states of each group, then for its parameters. Buttons lays out any such
 * list of names and hands the pressed one to the action it was given, which posts the event, sets
 * the state or moves the parameter on.
 */
namespace Tumbrix.Engine;

/// <summary>Every sound and every state of the music under a button: ./play --scene sound.</summary>
[Showcase("sound")]
internal sealed class SoundShowcase : Component
{
    protected internal override void Build(Builder b) =>
        b.Child("Back", c => c.Fill().Panel("veil", p => p.Face = new(0.87f, 0.965f, 0.99f)))
            .Scroll(out _, c => c.Column(
                    rows =>
                    {
                        foreach (var bank in Content.All<SoundBank>())
                        {
                            Buttons(rows, bank.Events.Keys, "confirm", name => Sound.Post(name, this));
                            foreach (var (group, states) in bank.States)
                                Buttons(rows, states, "neutral", state => Sound.State(group, state));
                            // Each press goes a step further and then round: 0, 50, 100, and 150 %
                            // 150 is 0 again.
                            Buttons(rows, bank.Parameters.Keys, "cancel", name => Sound.Set(name, (Sound.Get(name) + 50) % 150));
                        }
                    },
                    gap: 26,
                    pad: new Edges(36, 24)
                ));

    private static void Buttons(Builder rows, IEnumerable<string> names, string style, Action<string> press)
    {
        // Two buttons of 490 and the gap of 20 take 1000 of the row's 1008. An odd number of names
        // leaves one button in the last row.
        foreach (string[] pair in names.Chunk(2))
            rows.Row(
                r =>
                {
                    foreach (string name in pair)
                        r.Button(
                            out _,
                            style,
                            name,
                            values: v =>
                            {
                                v.Sound = "";
                                v.Clicked += () => press(name);
                            },
                            size: new(490, 130),
                            name: name
                        );
                },
                gap: 20,
                size: new(1008, 140)
            );
    }
}
