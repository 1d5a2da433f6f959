/*
 * Shows the player's code, a track of rewards for friends who joined, and a row for entering a
 * friend's code. OnOpening starts a sync and fills the popup from InviteFriendsManager; later news
 * redraws the track through ShowMilestone. Claims and codes go to the manager, which gives the
 * rewards itself, so the callbacks here only present the outcome, and only while the popup is
 * still there. ShowEntry moves the code row between asking, typing and waiting.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Social;

public sealed class InviteFriendsPopupProperties(bool showEnterCode) : ScreenPropertiesBase(BackgroundVisibility.Hide)
{
    public bool ShowEnterCode => showEnterCode;
}

/// <summary>The player shares his code, enters a friend's, and takes the rewards for those who have joined.</summary>
public sealed class InviteFriendsPopup : UIScreen<InviteFriendsPopupProperties>
{
    private const int LongestCode = 24;

    [Inject]
    private InviteFriendsManager m_Friends = null!;

    [Inject]
    private ProgressionManager m_Progression = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private Text m_Progress = null!,
        m_Code = null!;
    private RewardTrack m_Track = null!;
    private RewardSlot m_JoinReward = null!;
    private Row m_Own = null!;
    private Node m_Entry = null!;
    private Button m_Invite = null!,
        m_EnterCode = null!,
        m_Send = null!;
    private TextInput m_Input = null!;
    private Text m_Loading = null!,
        m_Ask = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(out _, this, "friends", "InviteFriends_Title", headHeight: 480, body: c =>
            c.Label("note", "InviteFriends_Intro")
                .Plate("well", w =>
                    w.Line(
                            56,
                            r =>
                                r.Image("icons/friends", size: new(64, 64))
                                    .Label("paper-heading", "InviteFriends_Joined")
                                    .Spacer()
                                    .Label(out m_Progress, "amount", ""),
                            gap: 16
                        )
                        .Use(out m_Track)
                )
                .Row(
                    out m_Own,
                    r =>
                        r.Strip(Align.Top, 170)
                            .Column(k => k.Flex().Label("note", "InviteFriends_YourCode").Label(out m_Code, "paper-title", ""))
                            .Button(out m_Invite, "action", Localization.GetTranslation("InviteFriends_Invite"), size: new(440, 140)),
                    gap: 20
                )
                .Plate("plate-blue", BuildEntry)
        );

    private void BuildEntry(Builder b)
    {
        // Keeps the node being built, so that the whole entry can be hidden at once.
        m_Entry = b.Node;
        b.Line(130, r =>
            r.RewardSlot(out m_JoinReward, 130)
                .Label(out m_Ask, "strong", "InviteFriends_HaveCode", Align.Left)
                .Button(out m_EnterCode, "small", Localization.GetTranslation("InviteFriends_Enter"))
                .TextInput(out m_Input, values: x => x.Most = LongestCode, size: new(440, 96))
                .Button(out m_Send, "small-confirm", Localization.GetTranslation("Common_Ok"))
                .Label(out m_Loading, "note", "Rival_Loading")
        );
        // Just one of these three is active at a time, and each takes the free width in its turn.
        m_Ask.Rect.Flexible = m_Input.Rect.Flexible = m_Loading.Rect.Flexible = new(1, 0);
    }

    protected override void OnCreated()
    {
        // Raised after each stored answer of the server, so a sync that ends while the popup is
        // open still reaches the track.
        m_Friends.OnNews.Listen(this, ShowMilestone);
        // The code is shown character for character, with no markup read from it.
        m_Code.Rich = false;
        m_Invite.OnClick(SendInvite);
        m_EnterCode.OnClick(TryEnterCode);
        m_Send.OnClick(EnterCode);
        m_Input.Submitted += _ => EnterCode();
        m_Track.Clicked += Claim;
    }

    protected override void OnOpening()
    {
        // What follows shows the state at hand without waiting for the answer.
        m_Friends.SyncInvitations();
        var join = m_Friends.RewardsConfig.JoinReward;
        m_JoinReward.Show(join.RewardTypeDef!.Icon, join.RewardTypeDef.RewardAmountText(join.Amount));
        m_Code.Value = m_Friends.InviteCode;
        // A known code is shown even where inviting is switched off. Where inviting is on but no
        // code has come, the row stays too, and SendInvite explains the lack.
        m_Own.Active = m_Friends.InviteCode.Length > 0 || m_Friends.ShowInvite;
        m_Invite.Active = m_Friends.ShowInvite;
        // Needs both the opener's wish and a join reward that is still unclaimed.
        m_Entry.Active = Properties!.ShowEnterCode && m_Friends.ShowClaim;
        // Each opening begins with the question, whatever step the last one ended on.
        ShowEntry(m_EnterCode);
        ShowMilestone();
        // Raises OnNews, so the milestone is drawn once more through ShowMilestone.
        m_Friends.UpdateLastSeenInvitation();
    }

    // The friends who came

    private void ShowMilestone()
    {
        var milestone = m_Friends.Milestone;
        m_Progress.Value = $"{m_Friends.InvitedPlayers}/{milestone.Final}";
        m_Track.Show(m_Friends.InvitedPlayers, milestone.Rewards.ConvertAll(Step));
        // Named by the friends needed and not by position: the step for 3 friends becomes
        // Friends3.
        for (int i = 0; i < milestone.Rewards.Count; i++)
            m_Track[i].Name = $"Friends{milestone.Rewards[i].Invite}";

        // Only the lowest open reward is ready. With steps at 1, 3 and 5, five friends and 1
        // claimed, step 1 is claimed, 3 is ready and 5 waits although enough friends have come.
        // The amount is written on the final step alone, and only from 2 up.
        TrackStep Step(InviteReward x) =>
            new(
                x.Invite,
                x.Reward.RewardTypeDef!.Icon,
                x.Invite == milestone.Final && x.Reward.Amount >= 2 ? $"x{IconAmount.Format(x.Reward.Amount)}" : "",
                x.Invite <= m_Friends.HighestClaimedInvitedPlayer ? SlotState.Claimed
                    : x.Invite == m_Friends.Claimable?.Invite ? SlotState.Ready
                    : SlotState.Waiting
            );
    }

    private void Claim(int step)
    {
        // The step shows the state as last drawn, so the manager is asked for the current reward
        // as well. The network is tested last, so a press on a step that is not ready never gets
        // that far.
        if (m_Track[step].State != SlotState.Ready || m_Friends.Claimable is not { } reward || !MessagePopup.RequireNetwork(m_Frame))
            return;
        m_Friends.ClaimReward(reward, () =>
        {
            // The manager has already given the reward; the answer may come after the popup is
            // gone, and then only the presentation is skipped.
            if (this.IsAlive())
                Run(Present(reward.Reward));
        });
    }

    /// <summary>One after the other. A reward that comes when the player has left is given without a word.</summary>
    private IEnumerator<Wait> Present(RewardDefinition reward)
    {
        yield return Wait.Until(() => !m_Frame.IsVisible<RewardsSummaryPopup>() && !m_Frame.IsVisible<SingleRewardGrantedPopup>());
        // Tested after the wait, because the player can leave during it.
        if (!m_Frame.IsOpen<InviteFriendsPopup>())
            yield break;
        if (reward.RewardTypeDef!.RewardType == ERewardConfigType.Avatar)
            m_Frame.Open<SingleRewardGrantedPopup>(
                new SingleRewardGrantedPopupProperties(reward, Localization.GetTranslation("InviteFriendRewardAvatar"))
            );
        else
            m_Frame.Open<RewardsSummaryPopup>(new RewardsSummaryProperties(onClose: null, [reward]));
    }

    // The codes

    private void SendInvite()
    {
        // The button can be active before any code has come from the server.
        if (m_Friends.InviteCode.Length == 0)
        {
            ShowMessage(Localization.GetTranslation("InviteFriendsNoCode"));
            return;
        }
        string invitation = Localization.GetFormattedTranslation("InviteFriendInvitation", m_Friends.InviteCode);
        // The invitation comes first, then each store link on a line of its own.
        App.Share(string.Join('\n', m_Friends.RewardsConfig.StoreLinks.Prepend(invitation)));
    }

    private void TryEnterCode()
    {
        // With a minimum of 10, a player at level 7 is told that 3 are missing; from level 10 on,
        // CanClaimCode decides.
        int missing = m_Friends.MinLevelsToClaimCode - m_Progression.Level;
        if (missing > 0)
        {
            ShowMessage(Localization.GetFormattedTranslation("InviteFriendRewardCondition", missing));
        }
        else if (!m_Friends.CanClaimCode)
        {
            ShowMessage(Localization.GetTranslation("InviteFriendsCantClaim"));
        }
        else
        {
            ShowEntry(m_Input);
            // Drops what an earlier attempt left in the field.
            m_Input.Value = "";
            m_Input.Focus();
        }
    }

    private void EnterCode()
    {
        if (string.IsNullOrWhiteSpace(m_Input.Value))
        {
            m_Send.Deny();
            m_Input.Focus();
            return;
        }
        // Tested before the step changes, so without a network the field stays open with its text.
        if (!MessagePopup.RequireNetwork(m_Frame))
            return;
        ShowEntry(m_Loading);
        // A null error stands for success. A real answer may still follow a failure, so
        // OnCodeAnswer can run twice for one code.
        m_Friends.ClaimCode(
            m_Input.Value.Trim(),
            isGood => OnCodeAnswer(isGood ? null : "InviteFriendsCodeError"),
            failed: () => OnCodeAnswer("ErrorPopup_Text")
        );
    }

    private void OnCodeAnswer(string? error)
    {
        // The answer can come after the popup has closed; nothing is shown then, though the
        // manager has given the reward for a good code.
        if (!m_Frame.IsOpen<InviteFriendsPopup>() || !this.IsAlive())
            return;
        ShowEntry(m_EnterCode);
        // After a good code the whole entry goes; after an error it is back at the question, ready
        // for another try.
        m_Entry.Active = error is not null;
        if (error is null)
            Run(Present(m_Friends.RewardsConfig.JoinReward));
        else
            ShowMessage(Localization.GetTranslation(error));
    }

    /// <summary>
    /// Expects m_EnterCode, m_Input or m_Loading and hides the parts of the other two. With
    /// m_Input, the field and its confirm button show while the question and the loading text do
    /// not.
    /// </summary>
    private void ShowEntry(Component step)
    {
        m_Ask.Active = m_EnterCode.Active = step == m_EnterCode;
        m_Input.Active = m_Send.Active = step == m_Input;
        m_Loading.Active = step == m_Loading;
    }

    private void ShowMessage(string text) => MessagePopup.On(m_Frame).ShowBriefly(text);
}
