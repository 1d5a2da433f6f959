/*
 * Draws the shares of both options as one bar split in two. The right bar spans the full width and
 * the left one covers part of it, so Init only has to set the left bar's width. Index 0 of each
 * array is the left side and 1 the right, while options count from 1; SetOption joins a side to an
 * option.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Two bars that push against each other, each in the colour of its option's button. The player's own choice is on the left.</summary>
public sealed class VotingResults : Component
{
    private const float Width = 900,
        BarHeight = 130;

    /// <summary>The limits of the left bar's width, so that neither side gets too narrow for its number.</summary>
    public int MinWidth = 260,
        MaxWidth = 640;

    [Inject]
    private PlayerProfileManager m_Profile = null!;

    private readonly Text[] m_Options = new Text[2],
        m_Percentages = new Text[2];
    private readonly Image[] m_Winners = new Image[2];
    private readonly Panel[] m_Bars = new Panel[2];
    private Portrait m_Avatar = null!;

    protected override void Build(Builder b) =>
        b.Size(Width, 310)
            .Child("RightBar", c => c.Size(Width, BarHeight).Pin(Align.Bottom).At(0, 20).Panel(out m_Bars[1], "small-confirm"))
            .Child("LeftBar", c => c.Size(Width / 2, BarHeight).Pin(Align.BottomLeft).At(0, 20).Panel(out m_Bars[0], "small"))
            .Label(out m_Options[0], "paper-heading", "", Align.Left, new(420, 120), new(10, 0), Align.TopLeft, "LeftOption")
            .Label(out m_Options[1], "paper-heading", "", Align.Right, new(420, 120), new(-10, 0), Align.TopRight, "RightOption")
            .Label(out m_Percentages[0], "heading", "", null, new(170, 80), new(90, 50), Align.BottomLeft, "LeftShare")
            .Label(out m_Percentages[1], "heading", "", null, new(170, 80), new(-90, 50), Align.BottomRight, "RightShare")
            .Image(out m_Winners[0], "icons/trophy", size: new(84, 84), at: new(250, 110), pin: Align.BottomLeft)
            .Image(out m_Winners[1], "icons/trophy", size: new(84, 84), at: new(-250, 110), pin: Align.BottomRight)
            .Portrait(out m_Avatar, 104, at: new(-16, 36), pin: Align.BottomLeft);

    public void Init(StoryModeChapter chapter, EpisodeInfo votingInfo)
    {
        // Before the player has voted, option 1 takes the left side.
        int own = chapter.VotedOption == 2 ? 2 : 1;
        float share = SetOption(0, own);
        SetOption(1, 3 - own);
        // A share of 0.5 gives 260 + 380 * 0.5 = 450, half of the 900; a share of 1 gives 640 and
        // leaves 260 for the right side.
        m_Bars[0].Rect.SizeDelta = new(Num.Lerp(MinWidth, MaxWidth, share), BarHeight);
        m_Avatar.Active = chapter.VotedOption > 0;
        m_Avatar.Show(m_Profile.PlayerProfile.AvatarData);

        float SetOption(int side, int option)
        {
            float part = votingInfo.GetShare(option);
            // The colour follows the option and not the side, because an option 2 chosen by the
            // player moves to the left.
            m_Bars[side].Style = option == 1 ? "small" : "small-confirm";
            m_Options[side].Value = Localization.GetTranslation(chapter.Settings.GetVotingOptionKey(option));
            m_Percentages[side].Value = Localization.GetFormattedTranslation("PlayerVote", Num.Round(part * 100));
            // An even split of 0.5, which also stands for no votes at all, gives neither side a
            // trophy.
            m_Winners[side].Active = part > 0.5f;
            return part;
        }
    }
}
