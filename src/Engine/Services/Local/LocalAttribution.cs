/*
 * Takes the campaign from settings, null if none is given, and logs events, leaving out amount and
 * currency when the amount is zero.
 */
namespace Tumbrix.Engine;

internal sealed class LocalAttribution(ServiceSettings settings) : IAttribution
{
    public string? Campaign => settings.Get<string?>("attribution.campaign", null);

    public void Event(string name, double amount, string currency) =>
        Log.Info(amount == 0 ? $"Attribution: {name}" : FormattableString.Invariant($"Attribution: {name} {amount} {currency}"));
}
