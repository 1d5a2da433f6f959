namespace Tumbrix.Engine;

/// <summary>Lines that go with the next crash report.</summary>
public interface ICrashLog
{
    string UserId { get; set; }

    /// <summary>May be called from any thread.</summary>
    void Add(string line);
}
