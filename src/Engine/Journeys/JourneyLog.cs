namespace Tumbrix.Engine;

/// <summary>Reads the log along with a journey, and keeps the first error that nobody expects.</summary>
internal sealed class JourneyLog
{
    private string[] m_Allowed = [];

    public IJourneyGuide? Guide { get; set; }

    public string? Failure { get; private set; }

    public void Allow(string text) => m_Allowed = [.. m_Allowed, text];

    /// <summary>May be called from any thread.</summary>
    public void Read(LogLine line)
    {
        if (line.Kind < LogKind.Error || Array.Exists(m_Allowed, line.Text.Contains) || Guide?.Excuses(line.Text) == true)
            return;
        Failure ??= $"the game logged {line.Text}\n{line.Stack}";
    }
}
