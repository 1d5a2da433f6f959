/*
 * Shows one achievement with a medal to spin. OnOpening passes the achievement from the properties
 * to Show, which can also be called while the popup is open, as the toast does to switch medals.
 * An earned one comes with the player's portrait, name and unlock date, an unearned one with the
 * avatar it will bring, if any. Closing opens the player's profile unless a profile screen is open
 * already.
 */
using Tumbrix.Core;
using Tumbrix.Social;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>
/// Serves the toast and the details popup alike, so the toast can hand on its own properties.
/// </summary>
public sealed class AchievementProperties(Achievement achievement) : ScreenPropertiesBase
{
    public Achievement Achievement => achievement;
}

/// <summary>One achievement: its medal to turn, and who earned it when, or the picture that it will bring.</summary>
public sealed class AchievementsDetailScreenPopup : UIScreen<AchievementProperties>
{
    [Inject]
    private UIFrame m_UIFrame = null!;

    [Inject]
    private PlayerProfileManager m_Profiles = null!;

    private EventPopup m_Popup = null!;
    private AchievementsDetail3D m_Medal = null!;
    private Node m_Earned = null!;
    private RewardSlot m_Reward = null!;
    private Text m_TitleText = null!,
        m_UnlockDateText = null!;
    private Portrait m_Portrait = null!;
    private NameTag m_Username = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(out m_Popup, this, "space-race", "", BuildBody, headHeight: 700, head: h => h.Piece(out m_Medal, size: new(660)));

    protected override void OnCreated() => m_Reward.Icon.Radius = 28;

    protected override void OnOpening() => Show(Properties!.Achievement);

    /// <summary>
    /// Sets both the earned and the unearned parts each time, since the popup may still show those
    /// of another medal.
    /// </summary>
    public void Show(Achievement achievement)
    {
        m_Popup.Hero.Active = false;
        m_Medal.Init(achievement.Config.AchievementVisualSettings.Model, achievement.IsComplete);
        m_TitleText.Value = achievement.Name;
        m_Earned.Active = achievement.IsComplete;
        m_Portrait.Show(m_Profiles.PlayerProfile.AvatarData);
        m_Username.Show(m_Profiles.PlayerProfile);
        // The manager writes the date when it unlocks the achievement. Toast and badge present it
        // before they come here, so even a medal earned just now has its date.
        m_UnlockDateText.Value = achievement.UnlockDate;
        // Only the first avatar among the rewards gets a picture; an achievement that gives none,
        // such as one with coins alone, leaves the slot hidden.
        var avatar = achievement.Config.RewardDefinition.Find(reward => reward.RewardTypeDef is AvatarRewardType);
        m_Reward.Active = avatar is not null && !achievement.IsComplete;
        if (avatar is not null)
            m_Reward.Show(avatar.RewardTypeDef!.Icon, Localization.GetTranslation("UnlockReward_Avatar"));
    }

    /// <summary>Who came by the toast is led on to the other medals.</summary>
    protected override void OnClosed()
    {
        if (!m_UIFrame.IsOpen<ProfileScreen>() && !m_UIFrame.IsOpen<OpponentProfileScreen>())
            m_UIFrame.Open<ProfileScreen>();
    }

    private void BuildBody(Builder b) =>
        b.Label(out m_TitleText, "paper-title", "")
            .Child(out m_Earned, c =>
                c.Strip(Align.Top, 124)
                    .Panel("plate-own")
                    .Row(
                        r => r.Portrait(out m_Portrait).Use(out m_Username).Spacer().Label(out m_UnlockDateText, "note", ""),
                        gap: 22,
                        pad: new Edges(26, 8, 30, 0)
                    )
            )
            .RewardSlot(out m_Reward, 180);
}
