/*
 * Draws one player's portrait and fills it at two depths. RefreshVisual shows only identity, which
 * is enough for the faces that run by in OpponentRoulette. RefreshUI calls it first and then adds
 * league, base level, shield and cards from the full profile. The sizes, the frame and the card
 * types are read only in Build, so an owner has to set them before that.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>A player as others see him: his picture with his league, the level of his base, his flag and his name.</summary>
public sealed class RivalUI : Component
{
    public float PictureSize = 290;

    /// <summary>Behind the picture.</summary>
    public string Frame = "portrait-rival";
    public float NameSize = 54,
        LevelSize = 30;

    /// <summary>Only where attacks on bases are the matter, shields are.</summary>
    public bool ForceHideShield = true;

    /// <summary>Small pictures of these cards stand below the name.</summary>
    public CardType[] CardTypes = [];

    [Inject]
    private IAvatars m_Avatars = null!;

    [Inject]
    private ILeagueRanks m_Leagues = null!;

    /// <summary>
    /// Filled only in Build, one for each entry of CardTypes and in that order; empty when no cards
    /// are asked for.
    /// </summary>
    private readonly List<OpponentCardWidget> m_CardWidgets = [];
    private Node m_FlagContainer = null!,
        m_RivalShieldContainer = null!,
        m_LevelChip = null!;
    private Image m_RivalAvatar = null!,
        m_RivalFlag = null!,
        m_RankIcon = null!;
    private NameTag m_RivalName = null!;
    private Text m_RivalLevel = null!;

    protected override void Build(Builder b)
    {
        // The name gets a strip below the picture: at 290 it is about 81 high, and the whole
        // measures 551 by 371.
        float name = PictureSize * 0.28f;
        b.Size(PictureSize * 1.9f, PictureSize + name)
            .Child("Picture", p =>
                p.Size(PictureSize, PictureSize)
                    .Pin(Align.Top)
                    .Panel(Frame)
                    .Image(out m_RivalAvatar, values: i => i.Radius = 30, size: new(PictureSize - 16, PictureSize - 24), at: new(0, 4))
                    .Child(out m_LevelChip, l =>
                        l.Size(LevelSize + 42, LevelSize + 26)
                            .Pin(Align.TopLeft)
                            .At(-14, 14)
                            .Panel("chip")
                            .Text(out m_RivalLevel, "badge", t => t.Size = LevelSize, size: new(LevelSize + 34, LevelSize + 14))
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
            )
            .Row(r => r.Use(out m_RivalName, x =>
                    {
                        x.TextStyle = "name-member";
                        x.TextSize = NameSize;
                        x.ShowsFlag = false;
                    }), size: new(PictureSize * 1.9f, name), pin: Align.Bottom);
        // The row hangs below the widget's own size, so whoever places it has to leave room there.
        if (CardTypes.Length > 0)
            b.Row(Cards, gap: 14, size: new(640, 140), at: new(0, -164), pin: Align.Bottom);

        void Cards(Builder row)
        {
            foreach (var type in CardTypes)
            {
                row.Use(out OpponentCardWidget card, x => x.CardType = type);
                m_CardWidgets.Add(card);
            }
        }
    }

    public void RefreshUI(StarRankDioramaProgressPlayerProfile rival)
    {
        // Has to come first, since it hides the level and the shield, which the lines below turn
        // on again.
        RefreshVisual(rival.UserProfile);
        m_RankIcon.Sprite = m_Leagues.GetBigIcon(rival.LeagueId);
        // A league without an icon leaves the corner empty.
        m_RankIcon.Active = m_RankIcon.Sprite is not null;
        m_LevelChip.Active = true;
        // The index counts from 0, the chip from 1: index 4 reads as level 5.
        m_RivalLevel.Number = rival.MetaProgress.GetDioramaIndex() + 1;
        // Two conditions: the owner allows shields, and this rival has one.
        m_RivalShieldContainer.Active = !ForceHideShield && rival.MetaProgress.HasShield();
        foreach (var widget in m_CardWidgets)
            widget.ShowIfNeeded(rival.GameplayArmoryData);
    }

    /// <summary>Who he is, and nothing of what he has.</summary>
    public void RefreshVisual(UserProfile userProfile)
    {
        m_RivalAvatar.Sprite = m_Avatars.GetAvatarSprite(userProfile.AvatarData);
        m_RivalName.Show(userProfile);
        // The player's own portrait carries no flag, and then none is looked up either.
        m_FlagContainer.Active = !userProfile.IsPlayer;
        if (!userProfile.IsPlayer)
            m_RivalFlag.Sprite = m_Avatars.GetFlagSprite(userProfile.CountryCode);
        // A bare UserProfile tells neither base level nor shield, so what an earlier rival left
        // there must not stay in sight.
        m_LevelChip.Active = m_RivalShieldContainer.Active = false;
    }
}
