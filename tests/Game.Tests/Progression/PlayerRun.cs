/*
 * Wires up the wallet, stars, progress, base and cards of one player on top of a Headless run with
 * a fixed seed. The constructor builds them in order of need, and the tests then act on the
 * properties. Reports go to a FakeAnalytics, also those made through the static EconomyTracking,
 * which follows the run built last.
 */
using Tumbrix.Core;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Social;

namespace Tumbrix.Tests;

/// <summary>A player with his wallet, his cards and his base, without a game around him.</summary>
internal sealed class PlayerRun : IDisposable
{
    /// <summary>Copies by level, then cannons 1 to 3, a mob, a champion and an ultimate.</summary>
    public const string Table = "1,2,3\n1,0,0,100,250\n2,3,0,100\n3,0,0,100\n11,0,0,100,100\n21,0,0,100\n31,4,10,100,100";

    private readonly Headless m_Run = Headless.Start(seed: 3);

    public PlayerRun(SerializableArmory? armory = null, string table = Table)
    {
        EconomyTracking.Analytics = Analytics;
        // The defaults have to be in place before the managers are built on this same PlayerData.
        Player.InitFromDefaults();
        Wallet = new(Player);
        Progression = new(Player);
        Stars = new(Player);
        EconomyTracking.ProgressionManager = Progression;
        EconomyTracking.StartsManager = Stars;
        // Three bases of four segments at 10 each, then one with a single segment of 500. A
        // progress of 50 thus finishes the first base and one segment of the second.
        Provider = new DioramaConfigProvider(
            new([.. Enumerable.Range(0, 3).Select(_ => new DioramaConfiguration([10, 10, 10, 10], false))], new([500], true))
        );
        Diorama = new(new(), Provider, new NullPlayerShields(), Progression, new());
        Meta = new(new(new(Provider, Diorama), Diorama, Provider, new NullCity(), new FakeConfig()), new NullCity(), new());
        // Progress on the base reaches the listeners of Meta only through these two links.
        Diorama.OnSegmentCompleted.Listen(new(), _ => Meta.NotifyProgression());
        Diorama.OnDioramaCompleted.Listen(new(), _ => Meta.NotifyProgression());
        Record = armory ?? new();
        // The table must be read before ArmoryData is given the economy.
        Economy.Read(table);
        Data = new(
            Record,
            new()
            {
                Cannons = [Card(1, CardType.Cannon), Card(2, CardType.Cannon), Card(3, CardType.Cannon)],
                Mobs = [Card(11, CardType.Mob)],
                Champions = [Card(21, CardType.Champion)],
                Ultimates = [Card(31, CardType.Ultimate)],
            },
            new() { CardTierConfigs = [new() { FirstLevel = 1 }, new() { FirstLevel = 2 }] },
            Economy
        );
        Armory = new(
            new() { MissionTargetOverrider = [1, 5] },
            Data,
            Meta,
            Progression,
            Wallet,
            new TrackingManager(Analytics, new()),
            new FakeStanding()
        );
        // Drops whatever the set-up has reported, so that tests count only their own transactions.
        Analytics.Transactions.Clear();
    }

    /// <summary>
    /// Initializers run before the constructor body, which is why it can already use Analytics,
    /// Player and Economy.
    /// </summary>
    public FakeAnalytics Analytics { get; } = new();
    public PlayerData Player { get; } = new();
    public CurrencyManager Wallet { get; }
    public ProgressionManager Progression { get; }
    public StarsManager Stars { get; }
    public IDioramaConfigProvider Provider { get; }
    public PlayerDiorama Diorama { get; }
    public MetaManager Meta { get; }
    public CardsEconomyConfig Economy { get; } = new();
    public SerializableArmory Record { get; }
    public ArmoryData Data { get; }
    public ArmoryManager Armory { get; }

    /// <summary>
    /// The ! checks nothing at run time, so the id should be one of the six built above: 1, 2, 3,
    /// 11, 21 or 31.
    /// </summary>
    public CardData this[int id] => Armory.GetCard(id)!;

    public void Dispose() => m_Run.Dispose();

    /// <summary>
    /// The cards share one name key, so a description calls each of them Popper; only the id and
    /// the tracking name tell them apart.
    /// </summary>
    private static CardConfig Card(int id, CardType type) =>
        new()
        {
            Id = id,
            CardType = type,
            CardTrackingItemType = Item.card_cannon_regular,
            VisualConfig = new() { TrackingName = $"card{id}", NameKey = "Card_popper_Name" },
        };
}
