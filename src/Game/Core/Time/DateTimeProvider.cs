namespace Tumbrix.Core;

public sealed class DateTimeProvider : IDateTimeProvider, ITick
{
    private DateTime? m_Now,
        m_ServerNow;

    public DateTime Now => m_Now ??= Engine.Time.Utc.ToLocalTime();

    public DateTime Today => Now.Date;

    public DateTime ServerNow => m_ServerNow ??= TrustedTime.ServerNowNew;

    public void Tick()
    {
        m_Now = null;
        m_ServerNow = null;
    }
}
