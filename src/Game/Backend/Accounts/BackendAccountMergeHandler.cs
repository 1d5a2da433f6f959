using BackendHttp;
using Tumbrix.Data;
using PlayerData = Tumbrix.Progression.PlayerData;

namespace Tumbrix.Backend;

/// <summary>Shows the player the other account, and brings its records to this device once the server has confirmed that it is the one that remains.</summary>
public sealed class BackendAccountMergeHandler : IBackendAccountMergeHandler
{
    private readonly BackendServer m_Server;
    private readonly DataManager m_DataManager;
    private readonly AccountChange m_Change;
    private MergeConflictDelegate? m_OnMergeConflict;
    private List<StorageObject> m_OtherRecords = [];

    public BackendAccountMergeHandler(BackendServer server, DataManager data, AccountChange change)
    {
        m_Server = server;
        m_DataManager = data;
        m_Change = change;
        server.OnAccountMerged += OnAccountMerged;
        // Without records of its own the next start takes those of the cloud.
        server.OnLostMergeFound += () => data.WhenLoaded(() => BecomeOther([]));
    }

    public AccountMergeOption SelectedOption { get; private set; }

    /// <summary>A new attempt knows nothing of the last one's choice.</summary>
    public void Begin(MergeConflictDelegate onMergeConflict)
    {
        m_OnMergeConflict = onMergeConflict;
        SelectedOption = AccountMergeOption.KeepCurrent;
    }

    public async Task<AccountMergeOption> MergeAccounts(BackendHttpClient currentClient, BackendHttpClient newClient)
    {
        string otherUserId = newClient.Session!.UserId;
        var request = CloudRecords.ReadRequest(m_DataManager.DataByTypes.Keys.Select(type => type.Name), otherUserId);
        m_OtherRecords = (await newClient.SendAsync(Routes.ReadStorageObjects, request)).Objects;
        var otherData = m_OtherRecords.Find(x => x.Key == nameof(PlayerData)) is { Value: { } text }
            ? (PlayerData?)DataManager.CreateFromRawData(typeof(PlayerData), text)
            : null;
        var choice = new TaskCompletionSource<AccountMergeOption>();
        m_OnMergeConflict!(otherUserId, otherData, option => choice.TrySetResult(option));
        return SelectedOption = await choice.Task;
    }

    private void OnAccountMerged(AccountMergeOption option)
    {
        if (option == AccountMergeOption.KeepOther)
            BecomeOther(m_OtherRecords);
    }

    private void BecomeOther(List<StorageObject> records)
    {
        m_DataManager.ClearOldDataAndWriteNewOne(records.Select(x => (x.Key ?? "", x.Value ?? "")));
        m_Change.StartOver(returning: m_Server.UserId);
    }
}
