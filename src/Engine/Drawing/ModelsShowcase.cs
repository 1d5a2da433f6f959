/*
 * Lays out the .toy models found in the models folder as labelled cells on pages. Build makes all
 * the pages up front and fills both lists; OnUpdate then shows one page and turns and poses the
 * models. Page, angle, clip and pose all follow from Time.Now, so no other timer is kept.
 */
namespace Tumbrix.Engine;

/// <summary>Every exported model, a page at a time; a page turns every second. Their clips play one after the other.</summary>
[Showcase("models")]
internal sealed class ModelsShowcase : Component
{
    private const int Columns = 5,
        Rows = 7,
        PerPage = Columns * Rows;

    private readonly List<Node> m_Pages = [];
    private readonly List<Model> m_Models = [];

    protected internal override void Build(Builder b)
    {
        b.Air()
            .Camera()
            .VirtualCamera(v =>
            {
                v.Position = new(0, 28, -21);
                v.Euler = new(54, 0, 0);
                v.FieldOfView = 26;
            });
        string[] names =
        [
            .. Directory
                .EnumerateFiles(Content.PathOf("models"), "*.toy")
                .Select(f => System.IO.Path.GetFileNameWithoutExtension(f))
                .Order(StringComparer.Ordinal),
        ];
        for (int first = 0; first < names.Length; first += PerPage)
        {
            b.Child(out var page, p =>
            {
                for (int i = first; i < Math.Min(first + PerPage, names.Length); i++)
                {
                    // Columns centre on x = 0, from -2.8 to 2.8; rows run from z = 6.3 down to
                    // -6.3. PerPage is a multiple of Columns, so i % Columns needs no first.
                    var at = new Vector3((i % Columns - (Columns - 1) / 2f) * 1.4f, 0.2f, (Rows / 2 - (i - first) / Columns) * 2.1f);
                    p.Model(out var model, names[i], m => m.Position = at)
                        .Text3D(names[i], t =>
                        {
                            t.Position = at - new Vector3(0, 0.1f, 0.85f);
                            t.Height = 0.16f;
                            t.Style = "small";
                        });
                    // A model that didn't load keeps its label but is neither scaled nor animated.
                    if (model.Asset is not { } asset)
                        continue;
                    var (min, max) = (asset.File.Min, asset.File.Max);
                    // Measures the footprint by its diagonal, so that turning can't make it wider
                    // than one unit: 3 by 4 and 2 high gives max(5, 1.8), a scale of 0.2.
                    float scale = 1 / MathF.Max(new Vector2(max.X - min.X, max.Z - min.Z).Length(), (max.Y - min.Y) * 0.9f);
                    model.Scale = new(scale);
                    // Puts the lowest point at the cell's height, wherever the model's origin is.
                    model.Position = at - new Vector3(0, min.Y * scale, 0);
                    m_Models.Add(model);
                }
            });
            m_Pages.Add(page);
        }
    }

    protected override void OnUpdate()
    {
        for (int i = 0; i < m_Pages.Count; i++)
            m_Pages[i].Active = i == (int)Time.Now % m_Pages.Count;
        foreach (var model in m_Models)
        {
            model.Euler = new(0, 155 + 20 * MathF.Sin((float)Time.Now), 0);
            // The clip changes after a full round of pages. With 3 pages and 2 clips, 7.5 s shows
            // page 1 and clip 0 at 0.5 s.
            if (model.Clips.Count > 0)
                model.Pose(model.Clips[(int)(Time.Now / m_Pages.Count) % model.Clips.Count].Name, (float)(Time.Now % 1));
        }
    }
}
