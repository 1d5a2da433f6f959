namespace Tumbrix.Progression;

/// <summary>A designer's list of one kind of <see cref="UniqueConfig"/>.</summary>
public abstract class UniqueConfigsContainer<T> : Asset
    where T : UniqueConfig
{
    public List<T> Configs = [];

    /// <summary>The first one of the list for an unknown id, so that a match goes on.</summary>
    public T GetConfig(int id)
    {
        if (Configs.Find(config => config.Id == id) is { } found)
            return found;
        Log.Error($"Trying to get a config of a {typeof(T).Name} that doesn't exist. Id: {id}");
        return Configs[0];
    }

    public override IEnumerable<string> Validate()
    {
        if (Configs.Count == 0)
            yield return "the list is empty";
        foreach (var twins in Configs.GroupBy(config => config.Id).Where(group => group.Count() > 1))
            yield return $"{string.Join(" and ", twins)} have the same Id {twins.Key}";
    }
}
