namespace Tumbrix.Engine;

/// <summary>Keeps its lines in crash.log in the data folder.</summary>
internal sealed class LocalCrashLog : ICrashLog
{
    private readonly LineFile m_Lines = new("crash.log");

    public string UserId { get; set; } = "";

    public void Add(string line) => m_Lines.Add($"{DateTime.UtcNow:O} {line}");
}
