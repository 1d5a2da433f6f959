/*
 * Finds a cannon's template link by searching a list, and checks that list for links that don't
 * load or lead to another cannon's template.
 */
namespace Tumbrix.Battle;

/// <summary>The template of each cannon by the Id of its <see cref="CannonConfig"/>.</summary>
public sealed class CannonLinks : Asset
{
    public List<CannonLinkById> Links = [];

    public Link<Template<Cannon>>? GetLink(int cannonId)
    {
        // Where two entries share an Id, the first in the list wins.
        if (Links.Find(link => link.Id == cannonId) is { } found)
            return found.Link;
        // An unknown Id is logged, not thrown, so callers have to handle null.
        Log.Exception(new KeyNotFoundException($"There is no link for cannon {cannonId}"));
        return null;
    }

    public override IEnumerable<string> Validate()
    {
        foreach (var link in Links)
        {
            if (link.Link.Load() is not { } template)
                yield return $"cannon {link.Id} has no template";
            else if (template.Sample.Config?.Id != link.Id)
                yield return $"the template {link.Link} is not that of cannon {link.Id}";
        }
    }
}

public sealed class CannonLinkById
{
    public int Id;
    public Link<Template<Cannon>> Link;
}
