namespace Tumbrix.Engine;

/// <summary>Everything that crowds of toys need before the first battle.</summary>
public static class Crowd
{
    /// <summary>As many models as a frame can bake without a hitch.</summary>
    private const int AtOnce = 8;

    /// <summary>Reads the models that have clips and bakes them, over a few frames. Wait for it, or don't: what is missing is then read when it is first shown.</summary>
    public static Waitable Load() => new Loading();

    private sealed class Loading : Waitable
    {
        private readonly Queue<string> m_Left = new(Names());
        private long m_Frame = -1;

        public override bool IsOver
        {
            get
            {
                if (m_Frame == Time.Frame)
                    return false;
                m_Frame = Time.Frame;
                for (int i = 0; i < AtOnce && m_Left.TryDequeue(out string? name); i++)
                    if (Content.Get<ModelAsset>(name) is { } model && model.File.Clips.Length > 0)
                        _ = model.Frames;
                return m_Left.Count == 0;
            }
        }

        private static IEnumerable<string> Names() =>
            Directory.Exists(Content.PathOf("models"))
                ? Directory
                    .EnumerateFiles(Content.PathOf("models"), "mob*.toy")
                    .Order(StringComparer.Ordinal)
                    .Select(f => "models/" + System.IO.Path.GetFileNameWithoutExtension(f))
                : [];
    }
}
