namespace Tumbrix.Core;

public sealed class DlcSettings : Asset
{
    /// <summary>Content that must be there before the game goes on; empty when all of it ships with the game.</summary>
    public string MandatoryDlcLabel = "";
}
