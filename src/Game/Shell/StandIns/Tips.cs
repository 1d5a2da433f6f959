using Tumbrix.Core;

namespace Tumbrix.Shell;

/// <summary>What stands where an advertisement would.</summary>
public sealed class Tips : Asset
{
    private const string NextKey = "NextTip"; // no text

    public List<Tip> All = [];

    /// <summary>One after the other, so that none comes twice running and the battle's random numbers stay untouched.</summary>
    public static Tip Next()
    {
        var all = Content.Get<Tips>("ui/tips")!.All;
        int place = Math.Abs(Prefs.Int(NextKey) % all.Count);
        Prefs.Set(NextKey, place + 1);
        return all[place];
    }

    public override IEnumerable<string> Validate() =>
        All.Where(tip => !Localization.KeyExist(tip.Key)).Select(tip => $"there is no text '{tip.Key}'");
}

public sealed class Tip
{
    public Sprite? Icon;
    public string Key = "";

    public string Text => Localization.GetTranslation(Key);
}
