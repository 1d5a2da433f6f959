/*
 * Tests the journey through the bases: the numbered isles that follow those made by hand, and the
 * rewards that bases give. The first two tests generate steps and models from the shipped
 * descriptors, and the other two ask the reward service which segment of a base gives what, and
 * pay it out.
 */
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Shell;
using Tumbrix.UI;

namespace Tumbrix.Tests;

public sealed class DioramaJourneyTests
{
    [Fact]
    public void Numbered_isles_change_their_looks_and_cost_more_up_to_a_limit()
    {
        using var run = Headless.Start();
        var numbers = Content.Get<NumberDioramaProgressionDescriptor>("dioramas/numbers")!;
        // The list begins after the 12 bases made by hand, so index 0 is isle 13 and the 88 steps
        // reach isle 100.
        var steps = numbers.GenerateSteps(madeByHand: 12, colors: 3);

        Assert.Equal(88, steps.Count);
        Assert.All(steps.Zip(steps.Skip(1)), pair =>
        {
            Assert.NotSame(pair.First.DioramaData, pair.Second.DioramaData);
            Assert.NotEqual(pair.First.ColorVariation, pair.Second.ColorVariation);
        });
        Assert.True(steps[12].SegmentsResources.Sum() < steps[13].SegmentsResources.Sum());
        Assert.Equal(steps[13].SegmentsResources, steps[33].SegmentsResources);
        Assert.NotEqual(steps[34].SegmentsResources, steps[35].SegmentsResources);
        // Generating again with the same arguments must give the same isles, or a player would
        // find a different one after a restart.
        Assert.Equal(steps.Select(step => step.DioramaData), numbers.GenerateSteps(12, 3).Select(step => step.DioramaData));
    }

    /// <summary>
    /// Numbers below 100 have 4 segments just like 999, and only the fourth digit of 1000 adds a
    /// fifth. Holder 0 carries the last digit, so isle 13 shows digit-3 there and isle 1000 shows
    /// digit-lit-0.
    /// </summary>
    [Theory, InlineData(13, 4, "digit"), InlineData(19, 4, "digit-gilt"), InlineData(999, 4, "digit-lit"), InlineData(1000, 5, "digit-lit")]
    public void An_isle_has_a_segment_for_each_digit_and_one_for_its_landmark(int number, int segments, string look)
    {
        using var run = Headless.Start();
        var services = run.Use(new Trial());
        Content.Get<NumberDioramaProgressionDescriptor>("dioramas/numbers")!.TotalNumberDiorama = 1000;
        var shipped = Content.Get<DioramaProgressionDescriptor>("dioramas/progression")!;
        // Built from the shipped parts after the total was raised to 1000, so that its steps reach
        // the highest number tested. Isles count from 1 and indices from 0, hence number - 1
        // below.
        var bases = new DioramaProgressionDescriptor
        {
            DioramaProgressionStep = shipped.DioramaProgressionStep,
            OldDioramaCount = shipped.OldDioramaCount,
            DioramaNumberDescriptor = shipped.DioramaNumberDescriptor,
            NumberColors = shipped.NumberColors,
        };
        var isle = services.Create(bases.GetDioramaPrefab(number - 1), services.Root);

        Assert.Equal(segments, new DioramaConfigProvider(bases.GenerateConfiguration()).GetDioramaConfiguration(number - 1).SegmentsCount);
        Assert.Equal(segments, Enumerable.Range(0, BaseModel.Buildings).Count(i => isle.HolderOf(i) is not null));
        Assert.Equal($"models/{look}-{number % 10}", isle.HolderOf(0)!.Below<Model>()!.Asset!.Path);
    }

    [Fact]
    public void A_base_ends_in_a_chest_only_if_it_unlocks_no_card()
    {
        using var run = Headless.Start();
        var rewards = run.Use(new Trial()).Resolve<DioramaJourneyRewards>();
        var kinds = Enumerable.Range(0, 12).Select(i => rewards.GetRewards(i).ConvertAll(reward => reward?.RewardTypeDef!.RewardType)).ToList();

        Assert.Equal(ERewardConfigType.UnlockCard, kinds[0][1]);
        Assert.Contains(kinds, segments => segments is [null, null, null, null, ERewardConfigType.Chest]);
        // Two booleans that differ mean exactly one is true: each of these bases has either a
        // chest or a card, never both and never neither.
        Assert.All(kinds, segments => Assert.NotEqual(segments.Contains(ERewardConfigType.Chest), segments.Contains(ERewardConfigType.UnlockCard)));
    }

    [Fact]
    public void A_chest_that_the_journey_did_not_give_is_given_on_arrival_once()
    {
        using var run = Headless.Start();
        var services = run.Use(new Trial());
        var rewards = services.Resolve<DioramaJourneyRewards>();
        var provider = services.Resolve<IDioramaConfigProvider>();
        var diorama = services.Resolve<PlayerDiorama>();
        var wallet = services.Resolve<CurrencyManager>();
        var frame = services.Resolve<UIFrame>();
        // Takes the first base whose last segment gives a bundle, so the test does not depend on
        // where the tables put the chests.
        int index = Enumerable.Range(0, 12).First(i => rewards.GetRewards(i)[^1]?.RewardTypeDef is BundleRewardDefinition);
        diorama.SetIndex(index, provider.GetDioramaConfiguration(index));
        Assert.False(rewards.ShouldTriggerSequence);

        // Paying in all that remains finishes the base, and only then is a reward owed.
        diorama.IncrementProgress(diorama.RemainingResourcesToBeFinished, provider);
        Assert.True(rewards.ShouldTriggerSequence);
        var before = wallet.Coins;
        frame.Run(rewards.TriggerSequence());
        var after = wallet.Coins;
        // The journey reports the same chest after the sequence has paid it. The wallet must not
        // change, or the player would get it twice.
        frame.Run(rewards.NotifyReward(index, rewards.GetRewards(index)[^1]));

        Assert.True(after > before);
        Assert.Equal(after, wallet.Coins);
        Assert.False(rewards.ShouldTriggerSequence);
    }
}
