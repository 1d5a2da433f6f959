/*
 * Finds the opponent data for a type by going through the entries in order: the first one of that
 * type with data wins, and entries without data are skipped.
 */
namespace Tumbrix.Battle;

public sealed class OpponentDataCollection : Asset
{
    public List<OpponentDataEntry> Entries = [];

    public OpponentData? GetOpponentData(OpponentData.EOpponentDataType type)
    {
        foreach (var entry in Entries)
            if (entry.Data is not null && entry.Type == type)
                return entry.Data;
        return null;
    }

    public override IEnumerable<string> Validate()
    {
        // Goes through the enum itself, so a newly added type is reported until it has an entry.
        foreach (var type in Enum.GetValues<OpponentData.EOpponentDataType>())
            if (GetOpponentData(type) is null)
                yield return $"has no data for {type}";
    }

    public sealed class OpponentDataEntry
    {
        public OpponentData.EOpponentDataType Type;
        public OpponentData? Data;
    }
}
