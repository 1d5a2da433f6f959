/*
 * Compares the names written in the game's code with the files under the content folder and the
 * events of the sound banks. Three patterns pull the names out of each line: quoted paths, and the
 * strings handed to Model and to Sound.Post. A name that matches nothing becomes a fault at the
 * line that holds it.
 */
using System.Text.RegularExpressions;

namespace Tumbrix.DevTools;

/// <summary>The pictures, models, assets and sounds that the code names by a whole string are there.</summary>
internal sealed partial class NamedFilesCheck : IContentCheck
{
    public IEnumerable<Fault> Faults()
    {
        // Folders are listed along with files, so a string that names a folder passes too.
        var names = Directory
            .EnumerateFileSystemEntries(Content.Folder, "*", SearchOption.AllDirectories)
            .Select(path => Path.ChangeExtension(Path.GetRelativePath(Content.Folder, path), null).Replace('\\', '/'))
            .ToHashSet();
        var sounds = Content.All<SoundBank>().SelectMany(bank => bank.Events.Keys).ToHashSet();
        foreach (var line in WrittenLine.OfCode())
        {
            // A string with a slash counts as a path only when its first part is a content folder:
            // "text/plain" is passed over unless content/text exists.
            var paths = Named(PathName(), line).Where(path => Directory.Exists(Content.PathOf(path.Split('/')[0])));
            foreach (string name in paths.Concat(Named(ModelName(), line).Select(model => "models/" + model)))
                if (!names.Contains(name))
                    yield return line.Has($"content/{name} is missing");
            foreach (string sound in Named(SoundName(), line).Where(sound => !sounds.Contains(sound)))
                yield return line.Has($"no bank has the sound '{sound}'");
        }
    }

    private static IEnumerable<string> Named(Regex pattern, WrittenLine line) => pattern.Matches(line.Text).Select(m => m.Groups[1].Value);

    /// <summary>A string that ends in "-" or is added to is only the beginning of a name.</summary>
    [GeneratedRegex("""(?<=")([a-z][a-z-]*/[\w/-]*[A-Za-z0-9])"(?! \+)""")]
    private static partial Regex PathName();

    [GeneratedRegex("""\.Model\((?:out [\w ]+, )?"([\w-]+)"[,)]""")]
    private static partial Regex ModelName();

    [GeneratedRegex("""Sound\.Post\("(\w+)"[,)]""")]
    private static partial Regex SoundName();
}
