using Tumbrix.UI;

namespace Tumbrix.Meta;

public sealed class DioramaConstructionScreenProperties() : ScreenPropertiesBase(BackgroundVisibility.Show)
{
    /// <summary>The base is a diorama, not a city.</summary>
    public bool Diorama;
}
