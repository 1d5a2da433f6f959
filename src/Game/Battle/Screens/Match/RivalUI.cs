using System.Globalization;
using Tumbrix.Progression;
using Tumbrix.Social;

namespace Tumbrix.Battle;

/// <summary>A player as others see him: his picture with his league, the level of his base, his flag and his name. Where it is wanted, a tap tells more.</summary>
public sealed class RivalUI : Component
{
    public float PictureSize = 290;

    /// <summary>Behind the picture.</summary>
    public string Frame = "portrait-rival";
    public string NameStyle = "heading";

    /// <summary>Only where attacks on bases are the matter, shields are.</summary>
    public bool ForceHideShield = true;

    /// <summary>Small pictures of these cards stand below the name.</summary>
    public CardType[] CardTypes = [];
    public bool ShowTooltipOnClick,
        ShowAttackButtonOnTooltip;

    [Inject]
    private IAvatars m_Avatars = null!;

    [Inject]
    private ILeagueRanks m_Leagues = null!;

    [Inject]
    private OpponentLookup m_Lookup = null!;

    private readonly List<OpponentCardWidget> m_CardWidgets = [];
    private UserProfile? m_UserProfile;

    private Node m_FlagContainer = null!,
        m_RivalShieldContainer = null!,
        m_LevelChip = null!;
    private Image m_RivalAvatar = null!,
        m_RivalFlag = null!,
        m_RankIcon = null!;
    private Text m_RivalName = null!,
        m_RivalLevel = null!;

    protected override void Build(Builder b)
    {
        float name = PictureSize * 0.28f;
        b.Size(PictureSize * 1.9f, PictureSize + name)
            .Child("Picture", p => p.Size(PictureSize, PictureSize)
                    .Pin(Align.Top)
                    .Panel(Frame)
                    .Image(out m_RivalAvatar, values: i => i.Radius = 30, size: new(PictureSize - 16, PictureSize - 24), at: new(0, 4))
                    .Child(out m_LevelChip, l =>
                        l.Size(72, 56).Pin(Align.TopLeft).At(-14, 14).Panel("chip").Text(out m_RivalLevel, "badge", size: new(64, 44))
                    )
                    .Child(out m_RivalShieldContainer, s => s.Size(84, 84).Pin(Align.TopRight).At(24, 20).Image("icons/shield", size: new(84, 84)))
                    .Child(out m_FlagContainer, f =>
                        f.Size(86, 66)
                            .Pin(Align.BottomRight)
                            .At(26, -12)
                            .Panel("flag")
                            .Image(out m_RivalFlag, values: i => i.Radius = 12, size: new(74, 54))
                    )
                    .Image(out m_RankIcon, values: i => i.Active = false, size: new(96, 96), at: new(-34, -22), pin: Align.BottomLeft)
                    .With<PointerRelay>(r =>
                    {
                        if (ShowTooltipOnClick)
                            r.Clicked += _ => m_Lookup.Show(m_UserProfile, m_RivalAvatar, ShowAttackButtonOnTooltip);
                    }))
            .Text(out m_RivalName, NameStyle, t => (t.Rich, t.Wrap) = (false, false), size: new(PictureSize * 1.9f, name), pin: Align.Bottom);
        if (CardTypes.Length > 0)
            b.Row(Cards, gap: 14, size: new(640, 140), at: new(0, -150), pin: Align.Bottom);

        void Cards(Builder row)
        {
            foreach (var type in CardTypes)
            {
                row.Use(out OpponentCardWidget card, x => x.CardType = type);
                m_CardWidgets.Add(card);
            }
        }
    }

    public void RefreshUI(StarRankDioramaProgressPlayerProfile rival) =>
        Refresh(rival.UserProfile, rival.LeagueId, rival.MetaProgress, rival.GameplayArmoryData);

    public void RefreshUI(UserProfile userProfile, int leagueId) => Refresh(userProfile, leagueId, null);

    /// <summary>Without cards those that are shown stay.</summary>
    public void Refresh(UserProfile userProfile, int leagueId, MetaProgressPlayerProfile? metaProgress, GameplayArmoryData? cards = null)
    {
        m_UserProfile = userProfile;
        RefreshVisual(userProfile);
        m_RankIcon.Sprite = m_Leagues.GetBigIcon(leagueId);
        m_RankIcon.Active = m_RankIcon.Sprite is not null;
        m_LevelChip.Active = metaProgress is not null;
        m_RivalLevel.Value = metaProgress is null ? "" : (metaProgress.GetDioramaIndex() + 1).ToString(CultureInfo.InvariantCulture);
        m_RivalShieldContainer.Active = !ForceHideShield && metaProgress is not null && metaProgress.HasShield();
        if (cards is not { } his)
            return;
        foreach (var widget in m_CardWidgets)
            widget.ShowIfNeeded(his);
    }

    /// <summary>Who he is, and nothing of what he has.</summary>
    public void RefreshVisual(UserProfile userProfile)
    {
        m_RivalAvatar.Sprite = m_Avatars.GetAvatarSprite(userProfile.AvatarData);
        m_RivalName.Value = userProfile.Name ?? "";
        m_FlagContainer.Active = !userProfile.IsPlayer;
        if (!userProfile.IsPlayer)
            m_RivalFlag.Sprite = m_Avatars.GetFlagSprite(userProfile.CountryCode);
        m_LevelChip.Active = m_RivalShieldContainer.Active = false;
    }
}
