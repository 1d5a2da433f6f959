namespace Tumbrix.Battle;

/// <summary>A background of the classic layout, with a fight before it: ./play --scene backgrounds/water.</summary>
[Showcase("backgrounds", Services = typeof(ChunkShowcase.Services))]
internal sealed class BackgroundShowcase : Component, IFileShowcase
{
    public string File { get; set; } = "";

    protected override void Build(Builder b) => b.Use<ChunkShowcase>(fight => fight.Background = Content.Template<BackgroundSet>(File)!);
}
