namespace Tumbrix.Engine;

/// <summary>Can be shown in part, as a bar is.</summary>
public interface IFilled
{
    /// <summary>0 to 1.</summary>
    float Fill { get; set; }
}
