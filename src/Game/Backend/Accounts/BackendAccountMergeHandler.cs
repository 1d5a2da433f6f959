using BackendHttp;
using Tumbrix.Data;
using PlayerData = Tumbrix.Progression.PlayerData;

namespace Tumbrix.Backend;

/// <summary>Shows the player the other account, and brings its records to this device once the server has confirmed that it is the one that remains.</summary>
public sealed class BackendAccountMergeHandler : IBackendAccountMergeHandler
{
    private const float SecondsBetweenReads = 5;

    private readonly BackendServer m_Server;
    private readonly DataManager m_DataManager;
    private readonly GameReloadManager m_Reload;
    private MergeConflictDelegate? m_OnMergeConflict;
    private List<StorageObject> m_OtherRecords = [];

    public BackendAccountMergeHandler(BackendServer server, DataManager data, GameReloadManager reload)
    {
        m_Server = server;
        m_DataManager = data;
        m_Reload = reload;
        server.OnAccountMerged += OnAccountMerged;
        server.OnAnotherAccountFound += () => data.WhenLoaded(Follow);
    }

    /// <summary>The account that was signed in here is no more, and the new one has nothing yet.</summary>
    public event Action? OnAccountLost;

    public AccountMergeOption SelectedOption { get; private set; }

    /// <summary>A new attempt knows nothing of the last one's choice.</summary>
    public void Begin(MergeConflictDelegate onMergeConflict)
    {
        m_OnMergeConflict = onMergeConflict;
        SelectedOption = AccountMergeOption.KeepCurrent;
    }

    public void Cancel() => SelectedOption = AccountMergeOption.Cancel;

    public async Task<AccountMergeOption> MergeAccounts(BackendHttpClient currentClient, BackendHttpClient newClient)
    {
        m_OtherRecords = await Read(newClient);
        var otherData = m_OtherRecords.Find(x => x.Key == nameof(PlayerData)) is { Value: { } text }
            ? (PlayerData?)DataManager.CreateFromRawData(typeof(PlayerData), text)
            : null;
        var choice = new TaskCompletionSource<AccountMergeOption>();
        m_OnMergeConflict!(newClient.Session!.UserId, otherData, option => choice.TrySetResult(option));
        return SelectedOption = await choice.Task;
    }

    private void OnAccountMerged(AccountMergeOption option)
    {
        if (option == AccountMergeOption.KeepOther)
            BecomeOther(m_OtherRecords);
    }

    /// <summary>This device goes on from what the account has to which its sign-in led. Back from another server, the account goes on from this device.</summary>
    private async void Follow()
    {
        // Without a client the game has started over, and its next start comes here again.
        while (m_Server.Client is { } client)
        {
            try
            {
                var records = await Read(client);
                if (m_DataManager.ReturnTo(records))
                    m_Server.Adopt();
                else if (records.Count > 0)
                    BecomeOther(records);
                else if (m_Server.MayBeDeleted)
                    OnAccountLost?.Invoke();
                else
                    m_Server.Adopt();
                return;
            }
            catch (Exception e)
            {
                BackendLog.LogError($"Can't read the other account's records: {e.Message}");
                await Async.Seconds(SecondsBetweenReads, clock: Clock.Real);
            }
        }
    }

    private async Task<List<StorageObject>> Read(BackendHttpClient client) =>
        (
            await client.SendAsync(
                Routes.ReadStorageObjects,
                CloudRecords.ReadRequest(m_DataManager.DataByTypes.Keys.Select(type => type.Name), client.Session!.UserId)
            )
        ).Objects;

    private void BecomeOther(List<StorageObject> records)
    {
        RecordsOwner.Become(m_Server.UserId);
        m_DataManager.ClearOldDataAndWriteNewOne(records.Select(x => (x.Key ?? "", x.Value ?? "")));
        m_Reload.TrySafeReload();
    }
}
