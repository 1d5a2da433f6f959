namespace Tumbrix.Engine;

/// <summary>Hears the signals of the clips and timelines on its node.</summary>
public interface ISignalReceiver
{
    void OnSignal(object data);
}
