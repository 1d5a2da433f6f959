/*
 * Finds the template for a cannon id, creates the cannon as a child and initialises it before
 * handing it out.
 */
namespace Tumbrix.Battle;

/// <summary>Makes cannons below itself, from the template of their card.</summary>
public sealed class CannonLoader : Component
{
    public CannonLinks Links = Content.Get<CannonLinks>("cannons/links")!;

    private Link<Template<Cannon>> m_CannonLink;

    public Cannon Load(int cannonId, CannonData cannonData, bool main, CrowdController crowdController)
    {
        // An id without a link gets the first entry, so the list must not be empty.
        m_CannonLink = Links.GetLink(cannonId) ?? Links.Links[0].Link;
        var cannon = Create(m_CannonLink.Load()!, this);
        cannon.Init(cannonData, crowdController, main);
        return cannon;
    }

    public void UnLoad() => m_CannonLink.Unload();
}
