/*
 * Shows the war's two armies and a bar split by their points, first as they stood and then moving
 * to the present. InitValues takes LastSeenData as m_Before and sets both armies, the colours and
 * the bar from it at once. UpdateValues reads LastSeenData again and runs Animate, which measures
 * the player's gain against m_Before, so InitValues has to come first. The bar is one number:
 * FillOf turns a snapshot into a fill, and ShowFill applies it to the left share and the swords
 * together.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Both armies, and a bar of their shares of all points. It begins with what the player last saw and goes on to the present.</summary>
public sealed class MobWarsTeamsSummary : Component
{
    /// <summary>The shares move only this part of the bar, so that both numbers keep their room.</summary>
    private const float BgMaxProp = 0.3f;
    private const float BarWidth = 1008,
        Seconds = 1;

    [Inject]
    private MobWarsManager m_War = null!;

    private MobWarsTeamDetail m_Left = null!,
        m_Right = null!;
    private Panel m_LeftShare = null!,
        m_RightShare = null!;
    private Image m_Swords = null!;
    private Chip m_Gain = null!;
    private UIData m_Before = null!;

    protected override void Build(Builder b) =>
        b.Size(1080, 760)
            .Pin(Align.Top)
            .At(0, -196)
            .Child("Bar", c =>
                c.Size(BarWidth, 96)
                    .Pin(Align.Top)
                    .At(0, -568)
                    .Child("Rim", r => r.Fill(-12).Panel("frame", p => p.Radius = 60))
                    .Child("Inlay", r => r.Fill(-6).Panel("frame", p => (p.Radius, p.Face) = (54, Rgba.White)))
                    .Child("Right", r => r.Fill().Panel(out m_RightShare, "war-share"))
                    .Child("Left", r => r.Fill().Panel(out m_LeftShare, "war-share"))
                    .Image(out m_Swords, "icons/attack", size: new(140))
            )
            .Piece(out m_Left, x => x.IsLeft = true, at: new(-276, 0))
            .Piece(out m_Right, at: new(276, 0))
            .Versus(new(0, -210), Align.Top)
            .Chip(out m_Gain, "icons/up", at: new(-266, -410), pin: Align.Top);

    public void InitValues()
    {
        // Only here is m_Before set. A second UpdateValues without a new InitValues would
        // therefore announce the same gain again.
        m_Before = m_War.LastSeenData;
        m_Left.Init(m_Before.LeftTeam, m_Before);
        m_Right.Init(m_Before.RightTeam, m_Before);
        Dye(m_LeftShare, m_Before.LeftTeam);
        Dye(m_RightShare, m_Before.RightTeam);
        ShowFill(FillOf(m_Before));
    }

    public void ShowWinner(bool isLeft) => (isLeft ? m_Left : m_Right).Crown();

    public void UpdateValues() => Run(Animate(m_War.LastSeenData));

    private static float FillOf(UIData war)
    {
        // With no points on either side the share is taken as one half, which avoids a division by
        // zero and leaves the bar in the middle.
        long total = war.RedTeam.TotalPoints + war.BlueTeam.TotalPoints;
        float share = total > 0 ? (float)war.GetTeamData(war.LeftTeam).TotalPoints / total : 0.5f;
        // Squeezes a share of 0 to 1 into 0.35 to 0.65. With 300 points on the left and 100 on the
        // right the share is 0.75, and the fill 0.75 * 0.3 + 0.35 = 0.575.
        return share * BgMaxProp + (1 - BgMaxProp) / 2;
    }

    private static void Dye(Panel share, ETeam team)
    {
        share.Face = Palette.Of(team == ETeam.Blue ? "blue" : "red");
        share.Edge = Palette.Of(team == ETeam.Blue ? "blueDark" : "redDark");
    }

    private IEnumerator<Wait> Animate(UIData now)
    {
        m_Left.ShowMembers(now);
        m_Right.ShowMembers(now);
        // The chip comes up only for a gain in points, and then holds back the armies and the bar
        // for a second. Without a gain they move at once.
        if (now.PlayerPoints > m_Before.PlayerPoints)
        {
            int wins = now.PlayerWins - m_Before.PlayerWins,
                points = now.PlayerPoints - m_Before.PlayerPoints;
            m_Gain.Text = Localization.Compose(() =>
                $"+ {Localization.GetFormattedTranslation("MobWars_Contributors_Points", points)}"
                + (wins > 0 ? $"   {Localization.GetFormattedTranslation("MobWars_Main_ContributionFeedback", wins)}" : "")
            );
            m_Gain.Face = "leafDark";
            m_Gain.PopUp();
            Sound.Post("upgrade", this);
            yield return Wait.Seconds(Seconds);
        }
        m_Left.AnimatePoints(now);
        m_Right.AnimatePoints(now);
        // Starts from the fill now on the bar and calls ShowFill on the way, so the swords stay on
        // the border between the shares.
        Tween.Value(m_LeftShare.Fill, FillOf(now), Seconds, ShowFill, owner: this).Ease(Ease.InOutCubic);
    }

    private void ShowFill(float fill)
    {
        m_LeftShare.Fill = fill;
        // The swords are placed from the middle of the bar, with 12 units taken off to the left: a
        // fill of 0.575 gives 0.075 * 1008 - 12 = 63.6.
        m_Swords.Rect.Anchored = new((fill - 0.5f) * BarWidth - 12, 0);
    }
}
