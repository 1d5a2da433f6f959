namespace Tumbrix.Engine;

/// <summary>A log in the data folder, written line by line, from any thread. It starts anew when it has grown large, or is a link to elsewhere.</summary>
internal sealed class LineFile(string name)
{
    private const long Largest = 4 << 20;

    private readonly Lock m_Lock = new();
    private bool m_IsBroken;

    public void Add(string line)
    {
        lock (m_Lock)
        {
            if (m_IsBroken)
                return;
            try
            {
                var file = new FileInfo(Files.PathOf(name));
                if (file.LinkTarget is not null || file.Exists && file.Length > Largest)
                    file.MoveTo(file.FullName + ".old", overwrite: true);
                File.AppendAllText(Files.PathOf(name), line + "\n");
            }
            // A log that can't be written must not stop what it reports.
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                m_IsBroken = true;
            }
        }
    }
}
