namespace Tumbrix.Progression;

/// <summary>A reward's own way to be shown, in place of its plain icon.</summary>
public class RewardContainer : Component
{
    /// <summary>Shows the reward's icon.</summary>
    public Image Icon = null!;

    /// <summary>They take the look of the view that the reward stands in.</summary>
    public List<Image> MaterialChangeImages = [];

    public void SetMaterial(Material? claimedMaterial)
    {
        foreach (var image in MaterialChangeImages)
            image.Material = claimedMaterial;
    }
}
