namespace Tumbrix.Core;

public interface ITimeServer
{
    /// <summary>In Unix seconds.</summary>
    Task<long> AskTime();
}
