namespace Tumbrix.Core;

/// <summary>Makes the prepared player that the start asks for, through the game's own services and behind the loading picture. It outlives the reloads between the stages.</summary>
public sealed class PlayerPreparation
{
    private readonly Queue<IGrouping<ShareStage, PlayerShare>> m_Stages = new(SharesOf(App.Player).GroupBy(share => share.Stage).OrderBy(s => s.Key));

    /// <summary>Takes the place of the main menu, for a scene that is opened alone.</summary>
    public Action<Instantiator>? Scene { get; set; }

    /// <summary>Called with the services of the boot, as soon as the records are loaded. These shares can await nothing.</summary>
    public void FillRecords(Instantiator services)
    {
        if (m_Stages.TryPeek(out var stage) && stage.Key == ShareStage.Records)
            _ = Give(m_Stages.Dequeue(), services);
    }

    /// <summary>Called with the services of the core. True when the game must not go on from here.</summary>
    public bool TakesOver(Instantiator services)
    {
        if (m_Stages.TryDequeue(out var stage))
        {
            GiveAndStartOver(stage, services);
            return true;
        }
        Scene?.Invoke(services);
        return Scene is not null;
    }

    private static IEnumerable<PlayerShare> SharesOf(string? player) =>
        player is null ? [] : Content.All<PlayerShare>().Where(share => share.Path == $"{App.PlayersFolder}/{player}/{share.Name}");

    private static async void GiveAndStartOver(IEnumerable<PlayerShare> shares, Instantiator services)
    {
        // The features ask the server when they start; a share builds on the answers.
        await Async.Seconds(0.2f, clock: Clock.Real);
        await Give(shares, services);
        await Async.Frame();
        Scenes.LoadAlone(SceneNumbers.FirstBoot);
    }

    private static async Task Give(IEnumerable<PlayerShare> shares, Instantiator services)
    {
        foreach (var share in shares)
        {
            try
            {
                services.Inject(share);
                await share.Give();
            }
            catch (Exception e)
            {
                Log.Error($"{share.Path} could not be given: {e}");
            }
        }
    }
}
