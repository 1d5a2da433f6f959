/*
 * Reads the saved edits of one file, then turns the fields of each record into debug options by
 * reflection. While an option is added, its saved edit is put into the field; from then on every
 * change through the panel sets the field and rewrites the file. Cheat configurations share one
 * file and are told apart by their path in the key, while a provider's config has a file named
 * after its type.
 */
using System.Globalization;
using System.Reflection;
using Newtonsoft.Json;

namespace Tumbrix.Core;

/// <summary>Makes a page of the debug panel from each tuning record: a switch, and an option for each simple field. Edits outlast a restart.</summary>
public sealed class DebugPanelCustomOptions : IOptionSource
{
    private const string SettingsFile = "settings.dat",
        CheatAndFieldSeparator = "...",
        ShouldOverrideKnobwiseKey = "ShouldOverrideKnobwise";
    private const BindingFlags BindingFlagsToUse = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly Type[] s_Editable = [typeof(bool), typeof(int), typeof(float), typeof(string), typeof(DayOfWeek)];

    /// <summary>With its type, so that a field that has become another kind keeps its own value.</summary>
    private sealed record Edit(string Type, string Value);

    private readonly string m_File;
    private readonly Dictionary<string, Edit> m_CheatsPersistentData;
    private readonly List<DebugOption> m_Options = [];

    public DebugPanelCustomOptions(IEnumerable<CheatConfiguration> cheats)
        : this(SettingsFile)
    {
        foreach (var cheat in cheats)
        {
            // A class named FooCheatConfiguration gets the page Foo.
            string page = cheat.GetType().Name.Replace(nameof(CheatConfiguration), "");
            // By the whole path: the files of two features may have one name.
            AddRecord(
                cheat,
                cheat.Path,
                new("Override KW", typeof(bool), () => cheat.ShouldOverrideKnobwise, on => cheat.ShouldOverrideKnobwise = (bool)on!, page)
            );
        }
    }

    public DebugPanelCustomOptions(ConfigurationProviderBase provider)
        : this(provider.CheatsConfig.GetType().Name) =>
        AddRecord(
            provider.CheatsConfig,
            m_File,
            new("Use cheats config", typeof(bool), () => provider.UseCheatsConfig, on => provider.UseCheatsConfig = (bool)on!, m_File)
        );

    private DebugPanelCustomOptions(string file)
    {
        m_File = file;
        m_CheatsPersistentData = Load(file);
    }

    public IEnumerable<DebugOption> Options => m_Options;

    private void AddRecord(object record, string name, DebugOption overrides)
    {
        Add(name + CheatAndFieldSeparator + ShouldOverrideKnobwiseKey, overrides);
        // DeclaredOnly leaves out what the record inherits from its base classes.
        foreach (var field in record.GetType().GetFields(BindingFlagsToUse | BindingFlags.DeclaredOnly))
        {
            // Constants and static readonly fields can't be set by reflection; a readonly field of
            // an instance stays in.
            if (!s_Editable.Contains(field.FieldType) || field.IsLiteral || field is { IsStatic: true, IsInitOnly: true })
                continue;
            // The field behind a property goes by the property's name.
            string shown = field.Name.TrimStart('<').Split('>')[0];
            // In a record named Foo, the field <Speed>k__BackingField is shown as Speed and kept
            // under Foo...Speed.
            Add(
                name + CheatAndFieldSeparator + shown,
                new(shown, field.FieldType, () => field.GetValue(record), value => field.SetValue(record, value), overrides.Category)
            );
        }
    }

    private void Add(string key, DebugOption option)
    {
        // Goes through the option before its setter is wrapped below, so restoring an edit doesn't
        // write the file. An edit saved as Int32 is skipped once the field is a float, whose type
        // name is Single.
        if (m_CheatsPersistentData.GetValueOrDefault(key) is { } edit && edit.Type == option.Type.Name)
            option.TrySet(edit.Value);
        m_Options.Add(option with { Set = SetAndKeep });

        void SetAndKeep(object? value)
        {
            // Set first: if this throws, the edit is neither remembered nor written.
            option.Set!(value);
            m_CheatsPersistentData[key] = new(option.Type.Name, Convert.ToString(value, CultureInfo.InvariantCulture) ?? "");
            Files.Replace(m_File, Json.Record.Write(m_CheatsPersistentData));
        }
    }

    private static Dictionary<string, Edit> Load(string file)
    {
        // A file that can't be read or parsed gives no edits, and the records keep their own
        // values; other exceptions reach whoever constructs the page.
        try
        {
            return Json.Record.Read<Dictionary<string, Edit>>(Files.Read(file) ?? "") ?? [];
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Files.PutAside(file);
            return [];
        }
    }
}
