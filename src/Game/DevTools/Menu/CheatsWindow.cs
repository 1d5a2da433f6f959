/*
 * Lays out the cheat pages, their tabs, a shared colour picker and a close button. Build creates
 * the pages through Page, which also notes each with its caption. OnCreate then hands that list to
 * the tabs, so the order of the Page calls is the order of the tabs.
 */
using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>The pages of the cheats menu, over the lower half of the game.</summary>
public sealed class CheatsWindow : Component
{
    public const float Height = 940;

    /// <summary>
    /// Filled during Build and read in OnCreate; a page added later would get no tab.
    /// </summary>
    private readonly List<(string, Thing)> m_Pages = [];
    private TabManager m_Tabs = null!;
    private ColorPicker m_Picker = null!;
    private Button m_Close = null!;

    public ColorPicker Picker => m_Picker;

    protected override void Build(Builder b) =>
        b.Size(1060, Height)
            .Pin(Align.Bottom)
            .At(0, 16)
            .Panel("popup")
            .Piece(out m_Tabs, at: new(0, -30), pin: Align.Top)
            .Child("Pages", c =>
            {
                c.Size(980, 690).Pin(Align.Bottom).At(0, 30);
                Page<MiscPanel>(c, "Misc");
                Page<LevelsPanel>(c, "Levels");
                Page<CameraPanel>(c, "Camera");
                Page<EnvironmentPanel>(c, "Scenery");
                Page<UIPanel>(c, "UI");
                Page<CharactersParamPanel>(c, "Units");
                Page<CharactersColorPanel>(c, "Teams");
                Page<LevelColorsPanel>(c, "Colours");
            })
            .Use(out m_Picker, x => x.Active = false)
            .Button(out m_Close, "close", icon: "icons/close", at: new(-16, 92), pin: Align.TopRight, name: "Close");

    protected override void OnCreate()
    {
        m_Tabs.SetTabs([.. m_Pages]);
        // Closing only deactivates the window, so its pages and what they hold are still there
        // when it is shown again.
        m_Close.OnClick(() => Active = false);
    }

    private void Page<T>(Builder b, string caption)
        where T : CheatsPanel, new()
    {
        // Pages start inactive, so that they do not all show at once; the tabs decide which one
        // does. The type's name becomes the node's name, such as CameraPanel.
        b.Use(out T page, x => x.Active = false, name: typeof(T).Name);
        m_Pages.Add((caption, page));
    }
}
