/*
 * Creates a controller with the look that belongs to the diorama's index, and only then fills in
 * the progress, because the segments it goes to are made in the controller's Build.
 */
namespace Tumbrix.Meta;

/// <summary>Puts a base into the world.</summary>
public sealed class DioramaInstantiator(Instantiator instantiator, DioramaProgressionDescriptor descriptor)
{
    public DioramaController InstantiateAndInitializeDiorama(DioramaBase diorama, Thing parent, bool animate)
    {
        var controller = instantiator.Create(
            new Template<DioramaController>(c => c.Look = descriptor.GetDioramaPrefab(diorama.DioramaIndex)),
            parent
        );
        controller.InitializeDiorama(diorama, animate);
        return controller;
    }
}
