/*
 * Checks how MetaProgress weighs a player's diorama against his city when it answers where the
 * base stands, how far it has come and whether the league is open. Make builds the real
 * PlayerDiorama from plain progress data and pairs it with a City stub, so a case is described by
 * a few numbers and flags. The assertions run while a Headless run is alive, opened either by the
 * test or by the Run helper. The last test goes another way and loads a broken saved index through
 * the data manager.
 */
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Social;

namespace Tumbrix.Tests;

public sealed class MetaProgressTests
{
    /// <summary>
    /// Nine dioramas of two segments at 100 each, plus one separate configuration with a single
    /// segment of 500.
    /// </summary>
    private static readonly DioramaConfigProvider s_Provider = new(
        new([.. Enumerable.Range(0, 9).Select(_ => new DioramaConfiguration([100, 100], false))], new([500], true))
    );

    /// <summary>
    /// With the city switched off its flags count for nothing, as the first row shows. Switched on,
    /// a player at diorama 0 is in the city at once, while one at diorama 3 gets there only by
    /// having started it or finished the transition.
    /// </summary>
    [Theory]
    [InlineData(false, 0, true, true, false)]
    [InlineData(true, 0, false, false, true)]
    [InlineData(true, 3, false, false, false)]
    [InlineData(true, 3, true, false, true)]
    [InlineData(true, 3, false, true, true)]
    public void A_base_is_a_diorama_or_a_city(bool isEnabled, int dioramaIndex, bool hasStarted, bool hasMoved, bool isCity)
    {
        using var run = Headless.Start();
        var progress = Make(isEnabled, dioramaIndex, spent: 0, new City { HasStarted = hasStarted, IsTransitionCompleted = hasMoved });
        Assert.Equal(isCity, progress.IsInCityMeta);
        Assert.Equal(isEnabled && !hasMoved, progress.CanTransitionFromDioramaToCity);
    }

    /// <summary>
    /// The city is switched off but its stub reports index 2. With nothing spent on the diorama
    /// that 2 is taken over; with 10 spent the diorama's own 0 stands.
    /// </summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(10, 0)]
    public void Who_leaves_the_city_keeps_its_worth_unless_he_has_built(int spent, int dioramaIndex) =>
        Assert.Equal(dioramaIndex, Run(() => Make(false, 0, spent, new City { ProgressIndex = 2 }).ProgressIndex));

    /// <summary>With a minimum beyond the first diorama, a later diorama's first segment is further on than an earlier one's last.</summary>
    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(2, 0, false)]
    public void The_league_opens_beyond_a_place(int dioramaIndex, int segment, bool isLocked) =>
        Assert.Equal(isLocked, Run(() => Make(false, dioramaIndex, 0, new City(), segment).IsChampionsLeagueLocked(1, 1)));

    /// <summary>
    /// The City stub calls the league locked in both rows, so the open league at diorama 3 has to
    /// come from the diorama progress.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(3, false)]
    public void Who_moves_to_the_city_keeps_his_league_and_his_rivals(int dioramaIndex, bool isLocked)
    {
        using var run = Headless.Start();
        var progress = Make(true, dioramaIndex, spent: 0, new City { IsTransitionCompleted = true });
        Assert.Equal(isLocked, progress.IsChampionsLeagueLocked(1, 1));
        Assert.Equal(dioramaIndex, progress.HighestProgressIndex);
    }

    internal static MetaProgress AtDiorama(int index) => Make(isEnabled: false, index, spent: 0, new City());

    /// <summary>
    /// The run is disposed as soon as the callback returns, so hand back a plain value and not an
    /// object that still needs the run.
    /// </summary>
    private static T Run<T>(Func<T> test)
    {
        using var run = Headless.Start();
        return test();
    }

    /// <summary>
    /// The same PlayerDiorama goes into both constructor arguments that need one, so the two can't
    /// disagree about the progress.
    /// </summary>
    private static MetaProgress Make(bool isEnabled, int dioramaIndex, int spent, ICity city, int segment = 0)
    {
        var data = new DioramaProgressData
        {
            DioramaIndex = dioramaIndex,
            DioramaSegmentIndex = segment,
            DioramaSegmentSpentResources = spent,
        };
        var diorama = new PlayerDiorama(data, s_Provider, new NullPlayerShields(), new ProgressionManager(new PlayerData()), new());
        return new(new(s_Provider, diorama), diorama, s_Provider, city, new FakeConfig(new CityConfig { Enabled = isEnabled }));
    }

    /// <summary>
    /// Only the init properties vary between tests. The creation and transition methods throw, so a
    /// query that strays into them fails its test.
    /// </summary>
    private sealed class City : ICity
    {
        public bool HasStarted { get; init; }
        public bool IsTransitionCompleted { get; init; }
        public int ProgressIndex { get; init; }
        public int ProgressSegmentIndex => 0;
        public int TotalSegmentIndex => 0;
        public int ProgressSegmentSpentResources => 0;
        public bool IsDamaged => false;
        public string DioramaTrackingType => "City";

        /// <summary>Its town hall isn't built yet.</summary>
        public bool IsChampionsLeagueLocked(int minDioramaIndex, int minDioramaSegmentIndex) => true;

        public int GetProgressIndexByDioramaIndex(int dioramaIndex) => dioramaIndex;

        public int GetBuildingLevel(EBuildingId buildingId) => -1;

        public void LoadConfigs(int balanceConfigIndex) { }

        public IMetaController Create(Instantiator instantiator) => throw new NotSupportedException();

        public IEnumerator<Wait> TriggerLeaveDioramaRoutine() => throw new NotSupportedException();

        public IEnumerator<Wait> TriggerEnterCityRoutine(IMetaController city) => throw new NotSupportedException();
    }

    /// <summary>
    /// The saved index is int.MaxValue. Left as it is, adding 1 would wrap to -2147483648 in
    /// unchecked arithmetic, so OnLoaded must lower it before the provider is asked for a price.
    /// </summary>
    [Fact]
    public void A_base_far_beyond_all_others_is_brought_into_range()
    {
        using var run = new PlayerRun();
        var data = (DioramaProgressData)Data.DataManager.CreateFromRawData(typeof(DioramaProgressData), """{"DioramaIndex":2147483647}""")!;
        data.OnLoaded();
        Assert.True(run.Provider.GetResourcesNeeded(data.DioramaIndex + 1, 0) > 0);
    }
}
