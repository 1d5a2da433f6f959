using BackendHttp;
using Tumbrix.Data;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>The war of two teams, the player's duel in it, and duels that the server hasn't heard of yet.</summary>
public sealed class MobWarsFeatureData : BaseData
{
    public MobWarsEventData MobWarsEventData { get; set; } = new();
    public DuelData DuelData { get; set; } = new();

    /// <summary>The number of the next duel.</summary>
    public int DuelNumber { get; set; } = 1;

    public List<MobWarsDuelResult> DuelResults { get; set; } = [];

    public override void InitFromDefaults()
    {
        MobWarsEventData = new();
        DuelData = new();
        DuelNumber = 1;
        DuelResults = [];
    }

    public void Clear()
    {
        InitFromDefaults();
        Save();
    }

    public override void OnLoaded() => Validate();

    public override void MergeWith(BaseData other)
    {
        if (other is not MobWarsFeatureData o)
            return;
        o.Validate();
        if (o.DuelNumber > DuelNumber || o.DuelData.DuelId == DuelData.DuelId && o.DuelData.IsAheadOf(DuelData))
            DuelData = o.DuelData;
        DuelNumber = Math.Max(DuelNumber, o.DuelNumber);
        DuelResults = [.. DuelResults.UnionBy(o.DuelResults, result => result.DuelId)];
        if (o.MobWarsEventData.EventId == MobWarsEventData.EventId)
            MobWarsEventData.Merge(o.MobWarsEventData);
        else if (o.MobWarsEventData.StartDate > MobWarsEventData.StartDate)
            MobWarsEventData = o.MobWarsEventData;
    }

    /// <summary>Older records know only the rival's name and picture.</summary>
    private void Validate()
    {
        DuelData ??= new();
        DuelData.RivalProfile ??= new("", DuelData.RivalName, UserType.Normal, isPlayer: false, DuelData.RivalAvatarId, "", "", default);
    }
}
