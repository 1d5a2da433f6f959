namespace Tumbrix.Core;

/// <summary>A feature's values as its designer wants to try them, in place of the remote ones.</summary>
public abstract class CheatConfiguration : Asset
{
    public bool ShouldOverrideKnobwise;
}
