/*
 * Plants faults in a copy of the game's content and requires that one run of the content check
 * tells each of them. The table holds the edits and, for each, a pattern for the line that must be
 * told. The test copies the real folder, applies the edits in the order of the table, points the
 * static Content.Folder at the copy and matches the patterns against the joined messages. As the
 * faults lie in the copy together, a new one must leave the others to be found.
 */
using System.Text.RegularExpressions;

namespace Tumbrix.Tests;

public sealed class ContentCheckTests
{
    /// <summary>In the file, the pattern gives way to the fault; without a fault the file goes. The check must then tell a line like the last.</summary>
    private static readonly (string File, string Pattern, string? Fault, string Told)[] s_Planted =
    [
        ("texts/common.csv", "Common_Cancel,.*\n", "", @"ConfirmationPopup\.cs:\d+: .*'Common_Cancel'"),
        ("texts/home.csv", "ArmoryUpgradeMax,.*\n", "", @"CardVisual\.cs:\d+: .*'ArmoryUpgradeMax'"),
        ("texts/times.csv", "RemainingTime_Years,.*\n", "", @"LocalizedRemainingTime\.cs:\d+: .*'RemainingTime_Years'"),
        ("icons/play.png", "", null, @"\.cs:\d+: content/icons/play is missing"),
        ("ui/main-menu.json", "\"NavBar_Home\"", "\"NavBra_Home\"", @"ui/main-menu\.json:\d+: .*'NavBra_Home'"),
        ("ui/main-menu.json", "\"NameKey\"", "\"NamKey\"", @"ui/main-menu\.json:\d+: .*NamKey"),
        ("remote/GameplayCameraSettings.json", "\"FOV\"", "\"FOW\"", @"remote/GameplayCameraSettings\.json:\d+: .*'FOW'"),
        ("remote/PlayerDeathConfiguration.json", "true", "\"often\"", @"remote/PlayerDeathConfiguration\.json: .*often"),
        ("remote/RemoteConfig.json", "FromLevel", "FormLevel", @"remote/RemoteConfig\.json: .*'FormLevel'"),
        ("icons/orphan.png", "^", "", @"icons/orphan\.png: nothing uses it"),
        ("remote/Nobody.json", "^", "{}", @"remote/Nobody\.json: no class"),
        ("screens/battle.json", "\"RevivePopup\"", "\"SettingsPopup\"", @"RevivePopup\.cs:\d+: RevivePopup is in no group"),
        ("texts/battle.csv", @"\z", "Battle_New,New,Neu,,Nouveau\n", @"texts/battle\.csv:\d+: 'Battle_New' has no text in ES, ID, IT, PT"),
        ("texts/battle.csv", @"\z", "Battle_Odd,{0},{1},{0},{0},{0},{0},{0}\n", @"texts/battle\.csv:\d+: 'Battle_Odd' has other places .* DE "),
        (
            "style/zebra.json",
            "^",
            """{ "type": "StyleSheet", "texts": { "title": { "like": "hero" } } }""",
            @"style/zebra\.json: .*'title' is in style/"
        ),
    ];

    [Fact]
    public void Every_planted_fault_is_told_with_its_file()
    {
        using var run = Headless.Start();
        string real = Content.Folder,
            copy = Files.PathOf("content");
        foreach (string path in Directory.EnumerateFiles(real, "*", SearchOption.AllDirectories))
        {
            var twin = new FileInfo(Path.Combine(copy, Path.GetRelativePath(real, path)));
            twin.Directory!.Create();
            File.Copy(path, twin.FullName);
        }
        // Edits of the same file add up, because each reads what the one before has written:
        // ui/main-menu.json and texts/battle.csv are changed twice.
        foreach (var (file, pattern, fault, _) in s_Planted)
        {
            // A file that is not there counts as empty text, in which ^ matches once, so the fault
            // becomes the whole file: remote/Nobody.json holds just {}. With \z a row is added at
            // the very end, where $ could also match before the last line break.
            string path = Path.Combine(copy, file);
            if (fault is null)
                File.Delete(path);
            else
                File.WriteAllText(path, Regex.Replace(File.Exists(path) ? File.ReadAllText(path) : "", pattern, fault));
        }
        try
        {
            Content.Folder = copy;
            // The dot in a pattern stops at a line break, so the file and its fault must stand in
            // the same line.
            string told = string.Join('\n', Content.Check());
            Assert.All(s_Planted, planted => Assert.Matches(planted.Told, told));
        }
        finally
        {
            // The folder is static, so later tests would read the broken copy without this.
            Content.Folder = real;
        }
    }
}
