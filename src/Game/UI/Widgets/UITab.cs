/*
 * Turns a tab's objects and button on or off, along two separate lines: availability and lock.
 * Both methods write TabButton.Enabled, so the later call decides whether the button works.
 */
namespace Tumbrix.UI;

/// <summary>A tab that may be closed or locked, with the things that say so.</summary>
public sealed class UITab : Component
{
    public Button TabButton = null!;
    public List<Node> ActiveObjectsWhenEnabled = [],
        ActiveObjectsWhenDisabled = [];
    public Node? LockObject,
        TitleObject;

    public void SetTabAvailability(bool isEnabled)
    {
        foreach (var part in ActiveObjectsWhenEnabled)
            part.Active = isEnabled;
        foreach (var part in ActiveObjectsWhenDisabled)
            part.Active = !isEnabled;
        TabButton.Enabled = isEnabled;
    }

    public void SetLocked(bool isLocked)
    {
        // A tab may have no lock picture or title; what is missing is skipped.
        if (LockObject is not null)
            LockObject.Active = isLocked;
        if (TitleObject is not null)
            TitleObject.Active = !isLocked;
        TabButton.Enabled = !isLocked;
    }
}
