namespace Tumbrix.UI;

/// <summary>One step of "How it works": a large picture with a smaller one before it, a heading and a sentence.</summary>
public sealed record InfoStep(string Picture, string TitleKey, string TextKey, string SmallPicture = "");
