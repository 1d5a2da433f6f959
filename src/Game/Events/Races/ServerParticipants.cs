using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>The rivals of a competitive or a pro race, as the server named them last.</summary>
public sealed class ServerParticipants(PiggyRaceData data, PiggyRaceConfiguration config, PiggyRaceBackendManager backend) : IPiggyRaceParticipants
{
    private List<BackendHttp.PlayerData> Entries => backend.ServerData?.OrderedPlayers ?? [];

    public List<SerializedPiggyRaceParticipant> CreateData() =>
        [.. Entries.Where(entry => !IsPlayer(entry)).Select(entry => new SerializedPiggyRaceParticipant { UserId = entry.UserId ?? "" })];

    public bool Update()
    {
        bool moved = false;
        foreach (var entry in Entries)
        {
            var saved = IsPlayer(entry) ? data.PlayerParticipant : data.OtherParticipants.Find(rival => rival.UserId == entry.UserId);
            if (saved is null)
                continue;
            if (!saved.IsPlayer)
                saved.UserProfile = UserProfile.CreateFromPlayerData(entry, isPlayer: false);
            // Nobody goes back: the server may not have heard of the player's last points yet.
            int gained = entry.Points - saved.Progress.TotalPoints(config);
            if (gained < 0)
                continue;
            moved |= saved.Progress.UpdateByBricks(config, gained) || saved.Progress.Position != entry.PositionInRanking;
            saved.Progress.Position = entry.PositionInRanking;
        }
        return moved;
    }

    private bool IsPlayer(BackendHttp.PlayerData entry) => entry.UserId == backend.ServerData!.Player?.UserId;
}
