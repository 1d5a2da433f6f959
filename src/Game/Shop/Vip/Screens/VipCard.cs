/*
 * Draws a membership card for a given tier, with its daily tickets and the player's name and
 * number. Show sets what depends on the tier and then calls ShowMember for the player's part.
 * ShowMember also runs alone whenever the club reports an update, so a number that arrives late
 * appears without another Show.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>A membership card with the player's name, and his number as soon as the server has given one.</summary>
public sealed class VipCard : Component
{
    [Inject]
    private VipClub m_Club = null!;

    [Inject]
    private VipClubSettings m_Settings = null!;

    [Inject]
    private PlayerProfileManager m_ProfileManager = null!;

    private Panel m_Face = null!;
    private PointerRelay m_Taps = null!;
    private Text m_Tier = null!,
        m_Tickets = null!,
        m_UserName = null!,
        m_UserNumber = null!;

    /// <summary>
    /// Lets the owner of the card react to taps; the main screen scrolls to the tapped card with
    /// it.
    /// </summary>
    public PointerRelay Taps => m_Taps;

    /// <summary>
    /// The gleams are 420 high and tilted, more than the card's 300, so the mask around them cuts
    /// off what sticks out. Gleam returns its builder, which lets the two calls nest.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Size(720, 300)
            .Panel(out m_Face, "vip-card-gold")
            .With(out m_Taps)
            .Child("Shine", c => Gleam(Gleam(c.Fill(new Edges(0, 10, 0, 0)).With<Mask>(), 110, 84), 200, 26))
            .Image("icons/vip", size: new(104), at: new(34, -20), pin: Align.TopLeft)
            .Label(out m_Tier, "title", "", Align.Left, size: new(500, 100), at: new(154, -24), pin: Align.TopLeft)
            .Image("icons/ticket", size: new(72), at: new(38, -8), pin: Align.Left)
            .Label(out m_Tickets, "strong", "", Align.Left, size: new(560, 50), at: new(122, -8), pin: Align.Left)
            .Label(out m_UserName, "shop-amount", "", Align.Left, size: new(430, 60), at: new(42, 30), pin: Align.BottomLeft)
            .Label(out m_UserNumber, "shop-name", "", Align.Right, size: new(220, 60), at: new(-42, 30), pin: Align.BottomRight);

    protected override void OnEnable() => m_Club.OnUpdated.Listen(WhileOn, ShowMember);

    /// <summary>
    /// The tier is the caller's choice and need not be the player's own: the main screen shows both
    /// cards to everyone who can still choose.
    /// </summary>
    public void Show(EVipType type)
    {
        bool isElite = type == EVipType.Elite;
        m_Face.Style = isElite ? "vip-card-elite" : "vip-card-gold";
        m_Tickets.Color = m_UserName.Color = m_UserNumber.Color = Palette.Of(isElite ? "sun" : "ink");
        m_Tier.Value = Localization.GetTranslation(type.NameKey());
        m_Tickets.Value = Localization.GetFormattedTranslation("Subscription_Cards_Skipits", m_Settings.GetDailyReward(type).Amount);
        ShowMember();
    }

    /// <summary>
    /// Adds one slanted strip of light at the given offset and width.
    /// </summary>
    private static Builder Gleam(Builder b, float x, float width) =>
        b.Child("Gleam", c => c.Size(width, 420).At(x, 0).Turn(new Vector3(0, 0, -25)).Panel("vip-gleam"));

    private void ShowMember()
    {
        // The name comes from the player's profile and is shown as plain text, so Rich goes off
        // before it is set.
        m_UserName.Rich = false;
        string? name = m_ProfileManager.PlayerProfile.Name;
        // A default name gives way to the translated word for a member, and a missing one that
        // does not count as default becomes empty.
        m_UserName.Value = m_ProfileManager.IsDefaultName(name) ? Localization.GetTranslation("Subscription_Cards_Member") : name ?? "";
        // A number 123 reads as #123; while it is null or empty, the label stays empty without a
        // lone # sign.
        m_UserNumber.Value = m_Club.VipNumber is { Length: > 0 } number ? "#" + number : "";
    }
}
