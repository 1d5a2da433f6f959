using Tumbrix.Events;
using Tumbrix.Progression;

namespace Tumbrix.UI;

/// <summary>A player's name, letter by letter as he typed it, with his flag. Members of the club have it in silver or gold.</summary>
public sealed class NameTag : Component
{
    /// <summary>A long name shrinks to this before it is cut off, however large it begins.</summary>
    private const float SmallestLetters = 18;

    /// <summary>For paper; on a colour take "name-member", which is white.</summary>
    public string TextStyle = "name";
    public float TextSize = 38;
    public bool ShowsFlag = true;

    /// <summary>His best place in the god tier stands before the name.</summary>
    public bool ShowRankPrefix = true;

    [Inject]
    private IAvatars m_Avatars = null!;

    [Inject]
    private IGodTierManager m_GodTier = null!;

    private Text m_Name = null!,
        m_RankPrefix = null!;
    private Node m_Flag = null!;
    private Image m_Country = null!;

    protected override void Build(Builder b)
    {
        b.With<Row>(r =>
            {
                r.Gap = 16;
                r.Align = Align.Left;
            })
            .Text(out m_RankPrefix, "name-member", t =>
            {
                t.Gradient = "gold";
                t.Size = TextSize * 0.8f;
                t.Active = false;
            })
            .Child("Room", c => c.With<Mask>()
                    .With<Row>(r =>
                    {
                        r.Pad = 4;
                        r.Align = Align.Left;
                    })
                    .Text(out m_Name, TextStyle, t => t.Rich = false))
            .Child(out m_Flag, c =>
                c.Size(54, 42).Panel("frame", p => p.Radius = 11).Image(out m_Country, values: i => i.Radius = 8, size: new(48, 36))
            );
        // A name that is too long even in small letters is cut off, and pushes nothing aside.
        m_Name.Parent!.Rect.Min = new(0, -1);
    }

    public void Show(UserProfile player)
    {
        Show(player.ShownName, player.CountryCode, player.UserType);
        m_RankPrefix.Active = ShowRankPrefix && m_GodTier.IsFeatureEnabled && player.BadgeData.Counter != 0;
        m_RankPrefix.Value = player.BadgeData.Label;
    }

    /// <summary>Without a country there is no flag.</summary>
    public void Show(string? name, string? countryCode, UserType type = UserType.Normal)
    {
        m_RankPrefix.Active = false;
        m_Name.Gradient = "";
        m_Name.Style = type == UserType.Normal ? TextStyle : "name-member";
        if (type != UserType.Normal)
            m_Name.Gradient = type == UserType.Gold ? "gold" : "silver";
        m_Name.Size = TextSize;
        m_Name.Shrink = MathF.Min(m_Name.Shrink, SmallestLetters / TextSize);
        m_Name.Value = name?.ReplaceLineEndings(" ") ?? "";
        m_Flag.Active = ShowsFlag && !string.IsNullOrEmpty(countryCode);
        if (m_Flag.Active)
            m_Country.Sprite = m_Avatars.GetFlagSprite(countryCode);
    }
}
