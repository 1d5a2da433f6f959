namespace Tumbrix.Engine;

/// <summary>Sounds by the names of their events, with the parameters and states that they follow. Every feature may bring a bank of its own.</summary>
public sealed class SoundBank : Asset
{
    /// <summary>0 to 100, with the value at the start.</summary>
    public Dictionary<string, float> Parameters = [];

    /// <summary>Groups of states; the first one holds at the start.</summary>
    public Dictionary<string, List<string>> States = [];

    /// <summary>Parameters that act on the volume of all its sounds, each with its curve from 0 to 100.</summary>
    public Dictionary<string, Curve> Follows = [];

    public Dictionary<string, SoundEvent> Events = [];

    public override IEnumerable<string> Validate()
    {
        if (Follows.Count == 0)
            yield return "follows no volume, so the player can't turn it down";
        foreach (var (name, sound) in Events)
        {
            if (sound.Tones.Count == 0 && sound.Layers.Count == 0 && sound.Sample is null && sound.Stops is null)
                yield return $"'{name}' has nothing to play";
            if (sound.Sample is { } file && !Content.Exists(file))
                yield return $"'{name}' plays {file}, which is missing";
            foreach (var tone in sound.Tones.Concat(sound.Layers.Select(l => l.Tone)))
                if (tone.Problem is { } problem)
                    yield return $"'{name}': {problem}";
            if (sound.Climbs && sound.Tones.Count == 0)
                yield return $"'{name}' climbs, but has no tone";
            foreach (var layer in sound.Layers)
                if (layer.Problem(sound.Chords) is { } problem)
                    yield return $"'{name}': {problem}";
                else if (sound.Layers.Max(l => l.Beats) % layer.Beats != 0)
                    yield return $"'{name}': a layer's line of {layer.Beats} beats doesn't fit into the longest one";
        }
    }
}
