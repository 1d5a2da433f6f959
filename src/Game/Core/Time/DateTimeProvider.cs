/*
 * Reads each clock on first use and keeps the value until Tick clears it, so reads between two
 * ticks agree.
 */
namespace Tumbrix.Core;

public sealed class DateTimeProvider : IDateTimeProvider, ITick
{
    private DateTime? m_Now,
        m_ServerNow;
    private Func<bool>? m_IsHeld;

    public DateTime Now => m_Now ??= Engine.Time.Utc.ToLocalTime();

    public DateTime Today => Now.Date;

    public DateTime ServerNow => m_ServerNow ??= TrustedTime.ServerNowNew;

    public void HoldWhile(Func<bool> isHeld) => m_IsHeld = isHeld;

    public void Tick()
    {
        // While held, the kept values stay. The first false drops the hold for good.
        if (m_IsHeld?.Invoke() == true)
            return;
        m_IsHeld = null;
        m_Now = null;
        m_ServerNow = null;
    }
}
