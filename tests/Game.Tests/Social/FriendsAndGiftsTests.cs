/*
 * Checks that gifts, invitation codes and invitation milestones pay the player no more than once,
 * also when the server repeats itself or fails. A test sets an answer by path, calls a manager,
 * lets time pass for the reply and looks at CoinsGiven, which is counted from the wallet as the
 * constructor found it. A route with no answer set refuses, which is how errors are made.
 */
using BackendHttp;
using Tumbrix.Progression;
using Tumbrix.Social;
using PlayerData = Tumbrix.Progression.PlayerData;

namespace Tumbrix.Tests;

public sealed class FriendsAndGiftsTests : IDisposable
{
    private const string GiftsPath = "/v2/gifts",
        ClaimPath = "/v2/gifts/claim",
        InvitationsPath = "/v2/invitations",
        AcceptPath = "/v2/invitations/accept";

    private readonly SocialRun m_Game = new();
    private readonly int m_CoinsAtFirst;

    public FriendsAndGiftsTests()
    {
        m_Game.Get<PlayerData>().Level = 4;
        m_CoinsAtFirst = m_Game.Get<CurrencyManager>().Coins;
    }

    private int CoinsGiven => m_Game.Get<CurrencyManager>().Coins - m_CoinsAtFirst;

    private UserGiftingManager Gifts => m_Game.Get<UserGiftingManager>();

    private InviteFriendsManager Friends => m_Game.Get<InviteFriendsManager>();

    public void Dispose() => m_Game.Dispose();

    /// <summary>
    /// Of the two items, 1 pays 500 coins and 99999 adds none. The coins are withheld when the
    /// server says false for g. If it leaves g out or fails, the gift is paid but stays in the save
    /// as pending.
    /// </summary>
    [Theory]
    [InlineData("claims it", 500, false)]
    [InlineData("has given it before", 0, false)]
    [InlineData("does not name it", 500, true)]
    [InlineData("fails", 500, true)]
    public async Task AGiftIsGivenOnceAndItsWaitEndsWhateverTheServerSays(string server, int coins, bool staysPending)
    {
        OfferGift(new() { ["1"] = 500, ["99999"] = 1 });
        if (server != "fails")
            m_Game.Answers[ClaimPath] = new ClaimGiftsResp
            {
                ClaimedGifts = server == "does not name it" ? [] : new() { ["g"] = server == "claims it" },
            };

        var claim = Gifts.Redeem(Assert.Single(Gifts.GetGifts()));
        m_Game.Pass(1);

        Assert.True(claim.IsCompleted);
        Assert.Equal((coins > 0, coins, false), (await claim, CoinsGiven, Gifts.HasGifts));
        Assert.Equal(staysPending, Saves.Read("pendingG.dat")?.Contains("\"g\"") ?? false);
        if (!staysPending)
            return;
        // The server offers g again. As its claim is still pending, it must not come back as a
        // gift to redeem.
        m_Game.Pass(15);
        OfferGift(new() { ["1"] = 500 });
        Assert.False(Gifts.HasGifts);
    }

    /// <summary>
    /// The first look is refused, and one made 16 seconds later must work. The gift has nothing to
    /// show the player, so it is claimed without a call to Redeem.
    /// </summary>
    [Fact]
    public void GiftsAreAskedForAgainAfterAnErrorAndAnEmptyOneIsClaimedUnseen()
    {
        Gifts.LookForPendingGifts();
        m_Game.Pass(16);
        OfferGift(new() { ["99999"] = 1 });
        Assert.False(Gifts.HasGifts);
        Assert.Equal(["g"], Assert.Single(m_Game.Sent<ClaimGiftsReq>(ClaimPath)).GiftIds);
    }

    /// <summary>
    /// The first claim ends with null, since the answer is set after it. The second pays. The third
    /// gets the same Success from the server and must still end with false.
    /// </summary>
    [Fact]
    public void ACodeEndsItsWaitOnAnErrorAndPaysOnceThoughTheServerNeverHearsOfIt()
    {
        var answers = new List<bool?>();
        for (int i = 0; i < 3; i++)
        {
            Friends.ClaimCode("FRIEND", isGood => answers.Add(isGood), () => answers.Add(null));
            m_Game.Pass(4);
            m_Game.Answers[AcceptPath] = new InvitationsAcceptResp
            {
                Data = new() { Success = true },
                Enabled = true,
            };
        }
        Friends.SyncInvitations();

        Assert.Equal([null, true, false], answers);
        Assert.Equal(Friends.RewardsConfig.JoinReward.Amount, CoinsGiven);
        Assert.True(m_Game.Sent<InvitationsSyncReq>(InvitationsPath)[^1].AckedJoinReward);
    }

    /// <summary>
    /// A claim pays when the server's HighestClaimedInvitedPlayer has reached it: at 0 it gives
    /// nothing, at 1 two claims in a row pay once, and the next claimable invite is 2.
    /// </summary>
    [Fact]
    public void AMilestonePaysOnceAndOnlyWhenTheServerHasNotedIt()
    {
        Answer(highestClaimed: 0);
        Friends.SyncInvitations();
        m_Game.Pass(1);
        Assert.True(Friends.NeedsToShowNotification);
        Friends.UpdateLastSeenInvitation();
        Assert.False(Friends.NeedsToShowNotification);
        var first = Friends.Claimable!;
        Friends.ClaimReward(first, () => { });
        m_Game.Pass(1);
        Assert.Equal(0, CoinsGiven);

        Answer(highestClaimed: 1);
        Friends.ClaimReward(first, () => { });
        Friends.ClaimReward(first, () => { });
        m_Game.Pass(1);
        Assert.Equal((first.Reward.Amount, 2), (CoinsGiven, Friends.Claimable!.Invite));

        void Answer(int highestClaimed) =>
            m_Game.Answers[InvitationsPath] = new InvitationsSyncResp
            {
                Data = new()
                {
                    Data = new() { InvitedPlayers = 2, HighestClaimedInvitedPlayer = highestClaimed },
                },
                Enabled = true,
            };
    }

    /// <summary>
    /// The milestones end at 3 and 10, and past them the ends go on by 10: 12 leads to 20. A
    /// claimed invite equal to an end belongs to the next one, so 3 leads to 10 and 20 to 30.
    /// </summary>
    [Theory]
    [InlineData(2, 3)]
    [InlineData(3, 10)]
    [InlineData(12, 20)]
    [InlineData(20, 30)]
    public void PastTheLastMilestoneItsStepRepeats(int claimed, int final)
    {
        var config = new InviteFriendsRewardsConfig
        {
            Milestones = [new() { Rewards = [new() { Invite = 3 }] }, new() { Rewards = [new() { Invite = 10 }] }],
        };
        Assert.Equal(final, config.GetMilestoneForInvites(claimed).Final);
    }

    private void OfferGift(Dictionary<string, int> items)
    {
        m_Game.Answers[GiftsPath] = new GetPendingGiftsResp { Data = new() { Gifts = [new() { Id = "g", Items = items }] } };
        Gifts.LookForPendingGifts();
        m_Game.Pass(0.5f);
    }
}
