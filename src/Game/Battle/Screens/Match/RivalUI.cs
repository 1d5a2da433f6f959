using System.Globalization;
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>A player as others see him: his picture with the level of his base, his flag and his name.</summary>
public sealed class RivalUI : Component
{
    public float PictureSize = 290;
    /// <summary>Behind the picture.</summary>
    public string Frame = "portrait-rival";
    public string NameStyle = "heading";
    /// <summary>Only where attacks on bases are the matter, shields are.</summary>
    public bool ForceHideShield = true;

    [Inject] private IAvatars m_Avatars = null!;

    private Node m_FlagContainer = null!, m_RivalShieldContainer = null!, m_LevelChip = null!;
    private Image m_RivalAvatar = null!, m_RivalFlag = null!;
    private Text m_RivalName = null!, m_RivalLevel = null!;

    protected override void Build(Builder b)
    {
        float name = PictureSize * 0.28f;
        b.Size(PictureSize * 1.9f, PictureSize + name)
            .Child("Picture", p => p.Size(PictureSize, PictureSize).Pin(Align.Top).Panel(Frame).Image(out m_RivalAvatar, values: i => i.Radius = 30, size: new(PictureSize - 16, PictureSize - 24), at: new(0, 4))
                .Child(out m_LevelChip, l => l.Size(72, 56).Pin(Align.TopLeft).At(-14, 14).Panel("chip").Text(out m_RivalLevel, "badge", size: new(64, 44)))
                .Child(out m_RivalShieldContainer, s => s.Size(84, 84).Pin(Align.TopRight).At(24, 20).Image("icons/shield", size: new(84, 84)))
                .Child(out m_FlagContainer, f => f.Size(86, 66).Pin(Align.BottomRight).At(26, -12).Panel("flag").Image(out m_RivalFlag, values: i => i.Radius = 12, size: new(74, 54))))
            .Text(out m_RivalName, NameStyle, t => (t.Rich, t.Wrap) = (false, false), size: new(PictureSize * 1.9f, name), pin: Align.Bottom);
    }

    public void RefreshUI(StarRankDioramaProgressPlayerProfile rival) => Refresh(rival.UserProfile, rival.MetaProgress);

    public void Refresh(UserProfile userProfile, MetaProgressPlayerProfile? metaProgress)
    {
        RefreshVisual(userProfile);
        m_LevelChip.Active = metaProgress is not null;
        m_RivalLevel.Value = metaProgress is null ? "" : (metaProgress.GetDioramaIndex() + 1).ToString(CultureInfo.InvariantCulture);
        m_RivalShieldContainer.Active = !ForceHideShield && metaProgress is not null && metaProgress.HasShield();
    }

    /// <summary>Who he is, and nothing of what he has.</summary>
    public void RefreshVisual(UserProfile userProfile)
    {
        m_RivalAvatar.Sprite = m_Avatars.GetAvatarSprite(userProfile.AvatarData);
        m_RivalName.Value = userProfile.Name ?? "";
        m_FlagContainer.Active = !userProfile.IsPlayer;
        if (!userProfile.IsPlayer) m_RivalFlag.Sprite = m_Avatars.GetFlagSprite(userProfile.CountryCode);
        m_LevelChip.Active = m_RivalShieldContainer.Active = false;
    }
}
