namespace Tumbrix.Battle;

[Showcase("arena")]
internal sealed class ArenaShowcase : Component
{
    protected override void Build(Builder b)
    {
        b.Air().Camera().VirtualCamera(v =>
        {
            v.Position = new(0, 37.44f, -28.34f);
            v.Euler = new(44, 0, 0);
            v.FieldOfView = 30;
        });
        b.Use(Content.Template<Platform>("platforms/standard")!);
        b.Model("cannon-popper", m => { m.Scale = new(1.6f); m.Shadow = 0.9f; });
        b.Model("player-line", m => m.Position = new(0, 0, 2));
        b.Model("tower-big", m => { m.Position = new(0, 0, 35); m.Euler = new(0, 180, 0); });
        foreach (float x in (ReadOnlySpan<float>)[-2.6f, 2.6f])
        {
            b.Model("gate-film-normal", m => { m.Position = new(x, 0, 12); m.Scale = new(4.4f, 1, 1); });
            b.Model("gate-post-normal", m => m.Position = new(x - 2.3f, 0, 12)).Model("gate-post-normal", m => m.Position = new(x + 2.3f, 0, 12));
        }
        Vector4[] islands = [new(-16, 10, 1, 1.2f), new(17, 12, 2, 1.2f), new(16, 32, 3, 1.4f), new(-17, 36, 2, 1.3f), new(6, 66, 1, 1.6f)];
        foreach (var at in islands) b.Model($"island-{at.Z}", m => { m.Position = new(at.X, -3, at.Y); m.Scale = new(at.W); });
    }
}
