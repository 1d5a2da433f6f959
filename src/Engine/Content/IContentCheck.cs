namespace Tumbrix.Engine;

/// <summary>A rule of the content check that no single asset can speak for. Every class of this kind is found and asked.</summary>
public interface IContentCheck
{
    IEnumerable<Fault> Faults();
}

/// <param name="File">From the top of the project, as in "content/texts/home.csv".</param>
/// <param name="Line">0 for the file as a whole.</param>
public readonly record struct Fault(string File, int Line, string Problem)
{
    public override string ToString() => $"{File}{(Line > 0 ? $":{Line}" : "")}: {Problem}";
}
