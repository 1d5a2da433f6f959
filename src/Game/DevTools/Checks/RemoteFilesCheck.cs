/*
 * Tries out each JSON file in content/remote against the concrete class that bears the file's
 * name. Every record in it is searched for members the class lacks, then read as that class, so
 * that values that don't fit show up as well.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tumbrix.DevTools;

/// <summary>The game passes over what it doesn't know in a remote record, so a misspelt file or member would quietly leave the default.</summary>
internal sealed class RemoteFilesCheck : IContentCheck
{
    public IEnumerable<Fault> Faults() =>
        Directory.Exists(Content.PathOf("remote"))
            ? Directory.EnumerateFiles(Content.PathOf("remote"), "*.json").Order(StringComparer.Ordinal).SelectMany(FaultsOf)
            : [];

    private static List<Fault> FaultsOf(string path)
    {
        string name = Path.GetFileNameWithoutExtension(path),
            file = $"content/remote/{name}.json";
        if (Array.Find(typeof(RemoteFilesCheck).Assembly.GetTypes(), t => t.Name == name && !t.IsAbstract) is not { } type)
            return [new(file, 0, $"no class is named '{name}'")];
        var faults = new List<Fault>();
        // A JsonException ends the work on this file only: faults already found stay in the list,
        // and its message joins them.
        try
        {
            var whole = JToken.Parse(File.ReadAllText(path));
            foreach (var item in whole is JArray list ? [.. list] : new[] { whole })
            {
                // The condition is read before it is taken out, and taken out before the members
                // are compared, or "When" itself would be looked up in the class.
                LocalConfig.When.Of(item);
                (item as JObject)?.Remove("When");
                foreach (var member in Json.Record.UnknownMembers(type, item))
                    faults.Add(new(file, ((IJsonLineInfo)member).LineNumber, $"{name} has no member '{member.Name}'"));
                Json.Record.Read(LocalConfig.AsRecord(item, Time.Utc).ToString(), type);
            }
        }
        catch (JsonException e)
        {
            faults.Add(new(file, 0, e.Message));
        }
        return faults;
    }
}
