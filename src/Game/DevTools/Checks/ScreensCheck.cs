using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>Every screen is in one group: the frame opens no other.</summary>
internal sealed class ScreensCheck : IContentCheck
{
    public IEnumerable<Fault> Faults()
    {
        var homes = (
            from home in Content.All<ScreenInfoGroup>()
            from layer in home.Layers
            from screen in layer.Screens
            select (screen.Prefab?.Class, File: $"content/{home.Path}.json")
        )
            .Distinct()
            .ToLookup(entry => entry.Class, entry => entry.File);
        foreach (var screen in typeof(ScreensCheck).Assembly.GetTypes().Where(t => t.IsSubclassOf(typeof(UIScreenBase))))
        {
            // One that is not sealed may only be there for others to derive from.
            if (screen.IsSealed && !homes.Contains(screen))
            {
                var line = WrittenLine.OfCode().FirstOrDefault(l => l.Text.Contains($"class {screen.Name} "), new("content/screens", 0, ""));
                yield return line.Has($"{screen.Name} is in no group under content/screens");
            }
            foreach (string file in homes[screen].Skip(1))
                yield return new(file, 0, $"{screen.Name} is in {homes[screen].First()} too");
        }
    }
}
