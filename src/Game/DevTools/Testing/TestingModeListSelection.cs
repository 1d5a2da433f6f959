/*
 * Offers a list of options to whichever picker asks and calls it back with the index of the one
 * pressed. The screen has a single instance, which pickers find with Of; Show rebuilds the buttons
 * for each use, and choosing or cancelling hides the list again.
 */
using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>The one list of the screen, over all else, from which every picker lets the tester choose.</summary>
public sealed class TestingModeListSelection : Component
{
    private const float FocusSeconds = 0.5f;

    private Text m_Title = null!;
    private Scroll m_Scroll = null!;
    private Column m_Options = null!;

    /// <summary>
    /// The list is inactive while nobody is choosing, so the search has to include inactive
    /// components. The picker must lie below the testing screen.
    /// </summary>
    public static TestingModeListSelection Of(Component picker) =>
        picker.Above<TestingModeScreen>()!.Below<TestingModeListSelection>(inactive: true)!;

    protected override void Build(Builder b) =>
        b.Fill()
            .Child("Veil", c => c.Fill(-300).Panel("veil"))
            .Child("Sheet", c =>
                c.Size(860, 1500)
                    .Panel("popup")
                    .Label(out m_Title, "paper-title", "", size: new(760, 90), at: new(0, -30), pin: Align.Top)
                    .Scroll(
                        out m_Scroll,
                        s => s.Column(out m_Options, _ => { }, gap: 18, pad: 14, align: Align.Top),
                        size: new(780, 1180),
                        at: new(0, 20)
                    )
                    .Row(r => r.Command("Cancel", Hide, "cancel"), size: new(760, 120), at: new(0, 36), pin: Align.Bottom)
            );

    public void Show(string title, IReadOnlyList<string> options, string current, Action<int> chosen)
    {
        // Iterates over a copy, because destroying a button can change the collection of children.
        foreach (var old in m_Options.Children.ToArray())
            old.Destroy();
        Active = true;
        m_Title.Value = title;
        Button? focused = null;
        // Options are compared with the current one by text. If several are equal to it, all of
        // them are highlighted and the last is scrolled to; if none is, the list does not scroll.
        foreach (var (index, option) in options.Index())
        {
            var button = Create(new Template<Button>(x => (x.Style, x.Caption) = (option == current ? "low-confirm" : "low", option)), m_Options);
            button.Name = option.Replace(" ", "");
            button.Rect.Size = new(720, 76);
            button.OnClick(() =>
            {
                // The callback runs before the list is hidden. Cancel only hides it, so the picker
                // keeps its choice.
                chosen(index);
                Hide();
            });
            if (option == current)
                focused = button;
        }
        if (focused is not null)
            Run(Focus(focused));
    }

    private IEnumerator<Wait> Focus(Button option)
    {
        // The buttons have only just been created, so a frame passes before the scroll moves to
        // one of them.
        yield return Wait.Frame;
        yield return Wait.For(m_Scroll.FocusToWithAnimation(option, FocusSeconds));
    }

    private void Hide() => Active = false;
}
