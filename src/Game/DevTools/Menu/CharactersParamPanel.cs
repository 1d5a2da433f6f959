/*
 * Builds the switches and number fields for the cannon and the units. Typed steps go to
 * IncrementalData objects through SetStep, while multipliers are kept in a dictionary for others
 * to read. Field makes each line and attaches its handler. OnEnable brings the step fields up to
 * date, as the data can change while the panel is hidden.
 */
using System.Globalization;
using Tumbrix.Battle;
using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>The player's cannon and units. Of the numbers only the shoot speed acts on the game.</summary>
public sealed class CharactersParamPanel : CheatsPanel
{
    private static readonly string[] s_MultiplierNames = ["Unit size", "Giant size", "Unit speed", "Gate multiplier", "Fever speed"];

    [Inject]
    private LevelManager m_Levels = null!;

    private readonly Dictionary<string, float> m_Multipliers = [];
    private readonly List<TextInput> m_MultiplierFields = [];
    private readonly Dictionary<TextInput, IncrementalData> m_Steps = [];
    private Toggle m_PlayerToggle = null!,
        m_TrackerToggle = null!;
    private PlayerTracker? m_Tracker;

    public IReadOnlyDictionary<string, float> Multipliers => m_Multipliers;

    protected override void BuildLines(Builder b)
    {
        // With no level loaded, the switch changes nothing.
        b.Switch(out m_PlayerToggle, "Cannon", true, on => m_Levels.CurrentLevel?.PlayerController.Cannon.Active = on)
            .Switch(out m_TrackerToggle, "Finger on the cannon", false, ShowTracker);
        Step("Shoot speed", Content.Get<IncrementalDataServerPersisted>("upgrades/charge-speed")!);
        // This data and the next are made here and belong to this panel, unlike the shoot speed,
        // which is the game's own content.
        Step("Giant power", new() { Key = "GiantPower" });
        Step("Reward", new() { Key = "Reward" });
        foreach (string name in s_MultiplierNames)
        {
            // Set by hand, because Field attaches the handler after the first value is in place.
            m_Multipliers[name] = 1;
            // Text that is no number, an empty field included, counts as 0 and not as the usual 1.
            m_MultiplierFields.Add(
                Field(b, name, "1", text => m_Multipliers[name] = float.TryParse(text, CultureInfo.InvariantCulture, out float x) ? x : 0)
            );
        }
        b.Command("Reset all", ResetState);

        // The field is built first and then serves as the key under which OnEnable finds its data.
        void Step(string name, IncrementalData data) =>
            m_Steps[Field(b, name, "0", text => data.SetStep(int.TryParse(text, out int n) ? n : 0))] = data;
    }

    protected override void OnEnable()
    {
        foreach (var (field, data) in m_Steps)
            field.Value = data.GetCurrentStep().ToString(CultureInfo.InvariantCulture);
    }

    private static TextInput Field(Builder b, string caption, string usual, Action<string> changed)
    {
        TextInput field = null!;
        // The line must be built before Entry returns, because the field is used right after. The
        // Reset button reads it only when pressed.
        b.Entry(caption, r => r.TextInput(out field, size: new(240, 76), name: "Field").Command("Reset", () => field.Value = usual));
        field.Value = usual;
        // Attached after the usual value is set; the other way round, building the page could
        // overwrite a stored step with 0.
        field.Changed += changed;
        return field;
    }

    private void ShowTracker(bool isShown)
    {
        // Made at the first use and then kept. It is created under the menu, not under this page.
        m_Tracker ??= Create<PlayerTracker>(Above<CheatsMenu>()!);
        m_Tracker.ToBack();
        m_Tracker.Active = isShown;
    }

    private void ResetState()
    {
        // Setting the text runs the handlers, which bring the dictionary back to 1.
        foreach (var field in m_MultiplierFields)
            field.Value = "1";
        m_PlayerToggle.Value = true;
        m_TrackerToggle.Value = false;
    }
}
