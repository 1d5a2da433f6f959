using Tumbrix.Meta;

namespace Tumbrix.Battle;

/// <summary>The sea, the light and the roads around a base, with a fight on them: ./play --scene dioramas/frost.</summary>
[Showcase("dioramas", Services = typeof(ChunkShowcase.Services), Files = typeof(DioramaData))]
internal sealed class ArenaShowcase : Component, IFileShowcase
{
    public string File { get; set; } = "";

    protected override void Build(Builder b) => b.Use<ChunkShowcase>(fight => fight.Surroundings = Content.Get<DioramaData>(File)!);
}
