namespace Tumbrix.Core;

/// <summary>Lets whoever shows the first real picture take the loading screen away.</summary>
public sealed class PreloadLoadingScreenHandle : Component;
