/*
 * Builds the button that is a card's face and dresses it for one of three cases: a card, a card
 * with a blueprint, or an empty place. Each of them ends in ShowAs for style and picture, and sets
 * the marks on top of it. The press action, the tier and the layout switches are kept in fields,
 * so a face can be dressed again and again without a new build. IsFlat must be set before the
 * build, ShowsName and HasFoot before Setup, which reads them.
 */
using System.Globalization;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>The one face that a card has everywhere. Its studs and its colour tell the tier.</summary>
public sealed class CardVisual : Component
{
    public const string ArmoryUpgradeMaxKey = "ArmoryUpgradeMax";

    /// <summary>
    /// Tiers count from 0 to 3 in the code, while the style names run from card-1 to card-4.
    /// </summary>
    public const int Tiers = 4;

    private const string LockedStyle = "card-locked";
    private const int LevelSize = 30,
        MaxSize = 26;
    private const float Width = 234,
        Height = 292,
        FlatHeight = 148,
        LeastChip = 56;

    private static readonly Rgba s_Silhouette = new(0, 0, 0, 0.22f);

    /// <summary>Half as high, for a bar of cards.</summary>
    public bool IsFlat;

    /// <summary>
    /// Read in Setup, so a change shows only when the card is dressed again. A flat card hides its
    /// name there in any case.
    /// </summary>
    public bool ShowsName = true;

    /// <summary>Leaves room for a bar below the name. Without it the picture is larger.</summary>
    public bool HasFoot = true;

    private Button m_CardButton = null!;
    private CardProgressEffect m_CardProgressEffect = null!;
    private Image m_Art = null!;
    private Text m_NameText = null!,
        m_LevelValue = null!;
    private Node m_LevelChip = null!,
        m_Lock = null!,
        m_Blueprint = null!,
        m_SelectedCheckMark = null!,
        m_GoldLine = null!,
        m_Foot = null!;
    private Action? m_ClickCallback;
    /// <summary>
    /// The clamped tier of the last Setup, kept for HoldBackStud. SetupEmpty doesn't touch it.
    /// </summary>
    private int m_Tier;

    public CardProgressEffect CardProgressEffect => m_CardProgressEffect;

    /// <summary>Its lower edge: what is put here moves with the card when it is pressed.</summary>
    public Node Foot => m_Foot;

    /// <summary>In place of the name.</summary>
    public string Caption
    {
        // Lasts until the next Setup or SetupEmpty, which write the same text. It doesn't make a
        // hidden name visible.
        set => m_NameText.Value = value;
    }

    /// <summary>The colours of a tier, for what stands around a card.</summary>
    public static string LookOf(int tier) => $"card-{Math.Clamp(tier, 0, Tiers - 1) + 1}";

    /// <summary>A plan is pale, and a locked card only a shadow.</summary>
    public static Rgba TintOf(CardData card) =>
        card.IsUsable ? Rgba.White
        : card.IsDiscovered ? Rgba.White.WithAlpha(0.55f)
        : s_Silhouette;

    /// <summary>
    /// The children's order matters for what covers what: the line and the progress come before the
    /// picture, the lock, chip and name after it. Sizes and places that depend on IsFlat are chosen
    /// here once.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Size(Width, IsFlat ? FlatHeight : Height)
            .Button(out m_CardButton, LockedStyle, size: new(Width, IsFlat ? FlatHeight : Height), values: x =>
                x.Contents = c =>
                    c.Child(out m_GoldLine, l => l.Fill(new Edges(12, 20, 12, 12)).Panel("card-line"))
                        .Use(out m_CardProgressEffect, p => p.Rect.Fill(new Edges(8, 16, 8, 8)))
                        .Image(
                            out m_Art,
                            size: IsFlat ? new(158, 158) : new(200, 200),
                            at: IsFlat ? new(18, 4) : new(0, -14),
                            pin: IsFlat ? Align.Center : Align.Top
                        )
                        .Child(out m_Lock, l =>
                            l.Size(84, 84)
                                .Pin(IsFlat ? Align.Center : Align.Bottom)
                                .At(0, IsFlat ? 22 : 120)
                                .Image("icons/lock", size: IsFlat ? new(72, 72) : new(84, 84))
                        )
                        .Child(out m_Blueprint, l => l.Size(84, 84).Pin(Align.TopRight).At(14, 14).Image("icons/blueprint", size: new(84, 84)))
                        .Child(out m_LevelChip, l =>
                            l.Size(LeastChip, 50)
                                .Pin(Align.TopLeft)
                                .At(10, -10)
                                .Panel("chip")
                                .Text(out m_LevelValue, "badge", t => t.Wrap = false, size: new(200, 40))
                        )
                        .CheckMark(out m_SelectedCheckMark, 66, at: new(13, -26))
                        .Text(out m_NameText, "card-name", size: new(204, 40), at: new(0, 18), pin: Align.Bottom)
                        .Child(out m_Foot, f => f.Size(202, 44).Pin(Align.Bottom).At(0, 26))
            );

    /// <summary>
    /// One listener for the whole life of the card. It looks up the action at the press, so Setup
    /// can swap it without piling up listeners, and a null action makes the press do nothing.
    /// </summary>
    protected override void OnCreate() => m_CardButton.OnClick(() => m_ClickCallback?.Invoke());

    /// <summary>
    /// Sets no press action, and clears one set before. Without modifyByTier an unlocked card wears
    /// the lowest look, card-1.
    /// </summary>
    public void Setup(CardData card, bool selected, bool showLevel, bool modifyByTier) =>
        Setup(card.MainImage, card.CardNameKey, card.Level, modifyByTier ? card.Tier : 0, card.IsLocked, card.IsMaxLevel, selected, showLevel, null);

    /// <summary>
    /// Sets each mark on or off, also those that it doesn't need, because the face may have shown
    /// another card before.
    /// </summary>
    public void Setup(
        Sprite? artwork,
        string keyName,
        int level,
        int cardTier,
        bool isLocked,
        bool isMax,
        bool isSelected,
        bool showLevel,
        Action? clickCallback
    )
    {
        m_ClickCallback = clickCallback;
        // A tier out of range takes the nearest look: 5 becomes 3 and so card-4, and -1 becomes 0
        // and so card-1.
        m_Tier = Math.Clamp(cardTier, 0, Tiers - 1);
        ShowAs(isLocked ? LockedStyle : $"card-{m_Tier + 1}", artwork, isLocked ? s_Silhouette : Rgba.White);
        m_Lock.Active = isLocked;
        m_Blueprint.Active = false;
        // Only the highest tier has the line, and a locked card hides it whatever tier is passed.
        m_GoldLine.Active = !isLocked && m_Tier == Tiers - 1;
        m_NameText.Value = Localization.GetTranslation(keyName);
        m_NameText.Active = ShowsName && !IsFlat;
        // A flat card keeps the picture's place from the build; the sizes set here are for the
        // high card.
        if (!IsFlat)
            MakeRoomForFoot();
        SetLevel(showLevel && !isLocked, level, isMax);
        SetSelectedStateVisibility(isSelected);
    }

    /// <summary>A card that the player knows of, and whose blueprints he gathers.</summary>
    public void SetupDiscovered(CardData card, Action? clickCallback)
    {
        // Goes first, since it paints the shadow and puts the blueprint away. The lines after it
        // overwrite the tint, the lock and the blueprint.
        Setup(card.MainImage, card.CardNameKey, card.Level, 0, isLocked: true, isMax: false, isSelected: false, showLevel: false, clickCallback);
        ShowAs(LockedStyle, card.MainImage, TintOf(card));
        m_Lock.Active = card.IsLocked;
        m_Blueprint.Active = true;
    }

    /// <summary>Nothing chosen yet.</summary>
    public void SetupEmpty(string text, Action? clickCallback)
    {
        // Name and lock are switched on by hand, as Setup may have hidden them. The text is shown
        // as it comes, so the caller translates it.
        m_ClickCallback = clickCallback;
        ShowAs(LockedStyle, null, Rgba.Clear);
        m_Lock.Active = true;
        m_Blueprint.Active = false;
        m_GoldLine.Active = false;
        m_LevelChip.Active = false;
        m_NameText.Active = true;
        m_NameText.Value = text;
        SetSelectedStateVisibility(false);
    }

    /// <summary>
    /// A hidden chip keeps its old text and width, as nothing more is done for it.
    /// </summary>
    public void SetLevel(bool isVisible, int level, bool isMax)
    {
        m_LevelChip.Active = isVisible;
        if (!isVisible)
            return;
        m_LevelValue.Size = isMax ? MaxSize : LevelSize;
        m_LevelValue.Value = isMax ? Localization.GetTranslation(ArmoryUpgradeMaxKey) : level.ToString(CultureInfo.InvariantCulture);
        // Measured after size and text are set, since both change the width. A text 20 wide keeps
        // the least chip of 56, one 50 wide makes it 74.
        m_LevelChip.Rect.Width = MathF.Max(LeastChip, m_LevelValue.PreferredSize.X + 24);
    }

    public void SetSelectedStateVisibility(bool isSelected)
    {
        // Must be asked before the mark is switched on: only a change from unselected to selected
        // bounces, and a repeated call stays still.
        if (isSelected && !m_SelectedCheckMark.Active)
            m_SelectedCheckMark.PunchScale(new(0.3f), 0.3f, 1);
        m_SelectedCheckMark.Active = isSelected;
    }

    /// <summary>The new number jumps out of the corner.</summary>
    public void CelebrateLevel() => m_LevelChip.PunchScale(new(0.7f), 0.45f, 2, 0.4f);

    /// <summary>The last stud of a new tier clicks on after the others.</summary>
    public void HoldBackStud() => m_CardButton.Panel!.Studs = m_Tier;

    public void SnapStudOn()
    {
        // Takes back the number set by HoldBackStud, with the same -1 that ShowAs uses.
        m_CardButton.Panel!.Studs = -1;
        m_CardButton.PunchScale(new(0.08f), 0.3f, 1);
    }

    /// <summary>
    /// Places name and picture for the high card. With a foot the name stands at 74 and the picture
    /// is 188 square; without one they are 28 and 216, and the picture goes up or down with
    /// ShowsName.
    /// </summary>
    private void MakeRoomForFoot()
    {
        m_NameText.Rect.Anchored = new(0, HasFoot ? 74 : 28);
        m_Art.Rect.Size = new(HasFoot ? 188 : 216);
        m_Art.Rect.Anchored = new(
            0,
            HasFoot ? -6
                : ShowsName ? -14
                : -32
        );
    }

    private void ShowAs(string style, Sprite? artwork, Rgba colour)
    {
        m_CardButton.Style = style;
        // Ends a stud held back for the former look, so it can't carry over to the next card.
        m_CardButton.Panel!.Studs = -1;
        m_Art.Sprite = artwork;
        m_Art.Color = colour;
        m_Art.Active = artwork is not null;
    }
}
