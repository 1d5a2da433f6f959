/*
 * Shows the player's avatar, name and stars, and repaints avatar, name and league colours when the
 * profile or the league cache reports a change. Build makes the pieces, OnCreate styles the
 * portrait button and hooks its click, and OnEnable subscribes Refresh to both events. Refresh
 * reads the managers afresh on each run, so the widget keeps no copy of their data. A click on the
 * button and one on the widget itself both end in OpenProfile.
 */
using Tumbrix.Social;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>The player's picture, framed in his league's colour, his name and his stars in the corner of the home page. All of it opens his profile.</summary>
public sealed class PlayerProfileWidget : Component, IClick
{
    [Inject]
    private PlayerProfileManager m_Profiles = null!;

    [Inject]
    private ChampionsLeagueManager m_League = null!;

    [Inject]
    private IAvatars m_Avatars = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private Button m_ProfileButton = null!;
    private Image m_ProfilePicture = null!;
    private NameTag m_UserName = null!;
    private StarsCollector m_Stars = null!;

    public StarsCollector Stars => m_Stars;

    /// <summary>
    /// The portrait fills a square of 116 at the left, so the name at 138 and the stars at 140
    /// begin just to the right of it.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Size(290, 116)
            .HitArea()
            .Button(out m_ProfileButton, "tile", size: new(116), pin: Align.Left, values: x =>
                x.Contents = c =>
                    c.Image(out m_ProfilePicture, values: i => i.Radius = 28, size: new(98), at: new(0, 2)).With<NotificationsListener>()
            )
            .Piece(
                out m_UserName,
                x =>
                {
                    x.TextStyle = "name-member";
                    x.ShowsFlag = false;
                },
                size: new(240, 54),
                at: new(138, -2),
                pin: Align.TopLeft
            )
            .Use(out m_Stars, x =>
            {
                x.Style = "bare";
                x.TextStyle = "number";
                x.TextAlign = Align.Left;
                x.IconSize = 56;
                x.Width = 212;
                x.Rect.Pin(Align.BottomLeft);
                x.Rect.Anchored = new(140, 4);
            });

    protected override void OnCreate()
    {
        // Styles the button's own panel, the one whose Face and Edge Refresh colours later.
        m_ProfileButton.Panel!.Style = "portrait";
        m_ProfileButton.OnClick(OpenProfile);
    }

    protected override void OnEnable()
    {
        m_Profiles.OnPlayerProfileDataUpdated.Listen(WhileOn, Refresh);
        // Refresh reads both managers, so one subscription with an immediate run is enough to fill
        // the whole widget.
        m_League.OnCacheUpdated.Listen(WhileOn, Refresh, now: true);
    }

    void IClick.OnClick(Pointer pointer) => OpenProfile();

    private void OpenProfile() => m_Frame.Open<ProfileScreen>();

    public void Refresh()
    {
        // The colours follow the player's current league tier, which is why a change of the league
        // cache has to lead here too.
        var look = m_League.GetLeagueRankConfig(m_League.PlayerLeagueTier).Look;
        m_ProfileButton.Panel!.Face = look.Tint;
        m_ProfileButton.Panel.Edge = look.Sheet;
        m_ProfilePicture.Sprite = m_Avatars.GetAvatarSprite(m_Profiles.PlayerProfile.AvatarData);
        m_UserName.Show(m_Profiles.PlayerProfile);
    }
}
