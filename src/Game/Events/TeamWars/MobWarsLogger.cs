using Tumbrix.Core;

namespace Tumbrix.Events;

public static class MobWarsLogger
{
    public static void Log(string message)
    {
        if (Device.IsDevelopment)
            GameLog.Log("MobWars", message);
    }
}
