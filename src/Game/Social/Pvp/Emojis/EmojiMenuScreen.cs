/*
 * Lets the attacker pick one emoji from a tray, then shows in its place what was sent. The items
 * are created once from EmojiConfigs, while OnOpening resets the tray and the question for each
 * opening. A click runs from the item's button to Select, which swaps the panels, plays the emoji
 * and hands its id to the callback in the properties.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Social;

public sealed class EmojiMenuScreenProperties(string attackedUsername, Action<int>? onEmojiSelected) : ScreenPropertiesBase
{
    public string AttackedUsername => attackedUsername;
    public Action<int>? OnEmojiSelected => onEmojiSelected;
}

/// <summary>A row of faces at the foot of the stormed base. One can be sent; the storm goes on above it.</summary>
public sealed class EmojiMenuScreen : UIScreen<EmojiMenuScreenProperties>
{
    private const float Side = 80;

    [Inject]
    private EmojiConfigs m_Emojis = null!;

    private Node m_Tray = null!,
        m_Sent = null!;
    private Grid m_Items = null!;
    private Text m_Question = null!,
        m_SentText = null!;
    private Emoji m_SentEmoji = null!;

    /// <summary>
    /// Twelve cells of 80 with eleven gaps of 4 make 1004, just the width of the grid, so a change
    /// to Side or to the gap needs a new width. Rich is off because both texts hold a player's
    /// name, which must not be read as markup. The sent face is 220 wide, the size for which
    /// Emoji's effects are made, so its burst plays at scale 1.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Fill()
            .Group(out _)
            .With<SimpleFadeTransition>(t => Transition = t)
            .Child(out m_Tray, c =>
                c.Size(1050, 156)
                    .Pin(Align.Bottom)
                    .At(0, 12)
                    .Panel("pill")
                    .Text(out m_Question, "note-light", t => t.Rich = false, size: new(1000, 48), at: new(0, -8), pin: Align.Top)
                    .Grid(out m_Items, _ => { }, cell: new(Side), columns: 12, gap: 4, size: new(1004, Side), at: new(0, 14), pin: Align.Bottom)
            )
            .Child(out m_Sent, c =>
                c.Size(640, 96)
                    .Pin(Align.Bottom)
                    .At(0, 70)
                    .Panel("pill", p => p.CatchesHits = false)
                    .Piece(out m_SentEmoji, x => x.Side = 220, at: new(0, 160))
                    .Text(out m_SentText, "note-light", t => t.Rich = false, size: new(600, 80))
            );

    protected override void OnCreated()
    {
        foreach (var config in m_Emojis.Configs)
            Create<EmojiSelectionItem>(m_Items).Init(config, Select);
    }

    protected override void OnOpening()
    {
        m_Question.Value = Localization.GetFormattedTranslation("EmojisReaction_Ask", Properties!.AttackedUsername);
        // Undoes what Select did in an earlier opening.
        m_Sent.Active = false;
        m_Tray.Active = true;
        m_Tray.ComeFrom(0, -300);
    }

    /// <summary>
    /// The tray goes first, so only one emoji can be picked per opening. Properties is read at the
    /// click and not when the items are made, so they serve whichever opponent the screen was last
    /// opened for. Without a callback the emoji is only shown.
    /// </summary>
    private void Select(EmojiConfig emoji)
    {
        m_Tray.Active = false;
        m_Sent.Active = true;
        m_SentText.Value = Localization.GetFormattedTranslation("EmojisReaction_Sent", Properties!.AttackedUsername);
        m_SentEmoji.Show(emoji);
        m_SentEmoji.StartLoop(emoji.MenuEffect);
        Sound.Post("emoji", this);
        Properties.OnEmojiSelected?.Invoke(emoji.Id);
    }

    private sealed class EmojiSelectionItem : Component
    {
        private Button m_Button = null!;
        private Emoji m_Emoji = null!;

        protected override void Build(Builder b) =>
            b.Size(Side, Side).Button(out m_Button, "bare", size: new(Side), values: x => x.Contents = c => c.Use(out m_Emoji, e => e.Side = Side));

        public void Init(EmojiConfig config, Action<EmojiConfig> onClick)
        {
            // Gives each button a name of its own by id, such as Emoji3.
            m_Button.Name = $"Emoji{config.Id}";
            m_Emoji.Show(config);
            m_Button.OnClick(() => onClick(config));
        }
    }
}
