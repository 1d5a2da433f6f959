/*
 * Shows the name of the player's base, a bar and a percentage on a tile that opens the diorama
 * viewer. Build lays out the tile, and OnCreate connects the button and asks for the widget to be
 * shown once the meta game has loaded. While the widget is enabled, it listens to the base, and
 * both events lead to Refresh, which writes all three values anew.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>The base's name and how much of it stands.</summary>
public sealed class DioramaProgressWidget : HomeScreenProgressWidgetBase
{
    [Inject]
    private PlayerDiorama m_PlayerDiorama = null!;

    [Inject]
    private DioramaProgressionDescriptor m_Descriptor = null!;

    [Inject]
    private DioramaNavigation m_Navigation = null!;

    [Inject]
    private MetaManager m_Meta = null!;

    private Button m_Open = null!;
    private Text m_Title = null!,
        m_Part = null!;
    private Panel m_Progress = null!;

    /// <summary>
    /// The tile is about the player's own base, so it stays away while the city takes its place.
    /// </summary>
    public override bool ShouldShowWidget => !m_Meta.MetaProgress.IsInCityMeta;

    /// <summary>
    /// The bare button is as large as the tile and comes last, so that a tap anywhere on it counts.
    /// The radii are half the heights, which makes round ends: 17 for the bar of 34, and 11 for the
    /// fill, which is 34 - 2 * 6 = 22 high.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Size(540, 112)
            .Panel("tile")
            .Image("icons/blueprint", size: new(122, 122), at: new(-16, 4), pin: Align.Left)
            .Text(out m_Title, "paper-heading", t => (t.Align, t.Size) = (Align.Left, 32), size: new(290, 40), at: new(122, -12), pin: Align.TopLeft)
            .Text(
                out m_Part,
                "paper-heading",
                t =>
                {
                    t.Align = Align.Right;
                    t.Size = 32;
                    t.Color = Palette.Of("brickDark");
                },
                size: new(110, 40),
                at: new(-28, -12),
                pin: Align.TopRight
            )
            .Child("Bar", c =>
                c.Size(390, 34)
                    .Pin(Align.BottomLeft)
                    .At(122, 20)
                    .Panel("bar", p => p.Radius = 17)
                    .Child("Inside", i => i.Fill(6).Panel(out m_Progress, "bar-fill", p => (p.Face, p.Radius) = (Palette.Of("brick"), 11)))
            )
            .Button(out m_Open, "bare", size: new(540, 112));

    protected override void OnCreate()
    {
        m_Open.OnClick(m_Navigation.OnOpenDioramaViewerButtonPressed);
        m_Meta.OnLoaded.Listen(this, RequestToBeShown);
    }

    protected override void OnEnable()
    {
        m_PlayerDiorama.OnSegmentProgressed.Listen(WhileOn, Refresh);
        // The base is also handed over as the first value, so that the tile is filled in on
        // enabling and doesn't wait for the next brick.
        m_PlayerDiorama.OnDioramaInitialized.Listen(WhileOn, Refresh, first: m_PlayerDiorama);
    }

    private void Refresh(DioramaBase diorama)
    {
        // The index counts from 0 and Title adds 1 for a numbered isle: index 39 reads #40.
        m_Title.Value = Title(diorama.DioramaIndex);
        m_Progress.Fill = diorama.ProgressFactor;
        // The cast cuts off the fraction: 0.996 reads as 99, so that 100 doesn't appear while
        // bricks are still missing.
        m_Part.Value = NumberAbbreviation.Percent((int)(diorama.ProgressFactor * 100));
    }

    /// <summary>"3. Castle Cove", and "Number Isle #40": the bar has less room than the viewer.</summary>
    private string Title(int index) =>
        m_Descriptor.IsNumberDiorama(index)
            ? Localization.Compose(() => $"{Localization.GetTranslation(m_Descriptor.GetDioramaName(index))} #{index + 1}")
            : m_Descriptor.GetDioramaTitle(index);
}
