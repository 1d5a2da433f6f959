namespace Tumbrix.Meta;

/// <summary>What surrounds the bases of one theme, and who lives on them. Names are those of models.</summary>
public sealed class DioramaTheme : Asset
{
    /// <summary>The water near by, and far away.</summary>
    public Rgba Sea,
        Shallow;

    /// <summary>Each list is gone through in turn.</summary>
    public List<string> Inhabitants = ["toy", "toy-pot", "toy", "toy-cap", "toy", "toy-party"],
        Islands = ["island-3", "island-2", "island-1", "island-4"],
        Swimmers = ["duck", "buoy"];

    public static DioramaTheme Named(string theme) => Content.Get<DioramaTheme>($"dioramas/themes/{theme}")!;

    public override IEnumerable<string> Validate()
    {
        if (Inhabitants.Count == 0 || Islands.Count == 0 || Swimmers.Count == 0)
            yield return "needs inhabitants, islands and swimmers";
        foreach (string model in Inhabitants.Concat(Islands).Concat(Swimmers).Where(model => Content.Get<ModelAsset>($"models/{model}") is null))
            yield return $"there is no model {model}";
    }
}
