using System.Globalization;
using System.Net.NetworkInformation;
using System.Reflection;

namespace Tumbrix.Engine;

/// <summary>What is known of the machine. What the system hides reads as a strong desktop.</summary>
public static class Device
{
    private static readonly string[] s_SoftwareRenderers =
    [
        "llvmpipe",
        "softpipe",
        "swrast",
        "SwiftShader",
        "Software",
        "Basic Render",
        "GDI Generic",
    ];
    private static double s_AskedAt = double.NegativeInfinity;
    private static volatile bool s_HasNetwork;

    public static string Version { get; } = Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "0.0.0";

    public static string Product { get; } = "Tumbrix";

    /// <summary>A build for players is made with -p:Shipping=true.</summary>
    public static bool IsDevelopment =>
#if DEVELOPMENT
        true;
#else
        false;
#endif

    public static string Platform { get; } =
        OperatingSystem.IsWindows() ? "Windows"
        : OperatingSystem.IsMacOS() ? "macOS"
        : "Linux";

    /// <summary>As in "en" or "zh-CN".</summary>
    public static string Language => CultureInfo.CurrentUICulture.Name is { Length: > 0 } name ? name : "en";

    public static bool IsMetric => RegionInfo.CurrentRegion.IsMetric;

    public static int MemoryMB { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public static int ReservedMemoryMB => (int)(Environment.WorkingSet >> 20);

    public static int Processors => Environment.ProcessorCount;

    public static int ProcessorMHz => 3000;

    /// <summary>The processor draws, for want of a graphics card or its driver.</summary>
    public static bool HasSoftwareRenderer =>
        Window.IsOpen && Gl.RendererName() is var name && s_SoftwareRenderers.Any(known => name.Contains(known, StringComparison.OrdinalIgnoreCase));

    public static int GraphicsMemoryMB => HasSoftwareRenderer ? 0 : 4096;

    public static int ShaderLevel => HasSoftwareRenderer ? 33 : 50;

    public static bool HasGraphicsThread => !HasSoftwareRenderer;

    /// <summary>For tests: as if the cable were out.</summary>
    public static bool ForceOffline { get; set; }

    /// <summary>For tests: what goes wrong although the cable is in.</summary>
    public static ServerFault ForcedFault { get; set; }

    /// <summary>For tests: files with this in their path can't be written or deleted, as if another program held them; all when it is empty.</summary>
    public static string? HeldFiles { get; set; }

    /// <summary>True with any network: the local server needs no more than the machine itself.</summary>
    public static bool Online
    {
        get
        {
            if (ForceOffline)
                return false;
            // A run that can be repeated doesn't depend on the machine's cables.
            if (Time.IsFixed)
                return true;
            if (Time.RealNow - s_AskedAt < 1)
                return s_HasNetwork;
            s_AskedAt = Time.RealNow;
            // Listing the networks reads dozens of files. While there is one, no frame waits to hear that it is still there.
            if (s_HasNetwork)
                Task.Run(LookForNetwork);
            else
                LookForNetwork();
            return s_HasNetwork;
        }
    }

    /// <summary>For runs that must come out the same on every machine: English, with a point in its numbers.</summary>
    internal static void ForgetCulture()
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.InvariantCulture;
    }

    private static void LookForNetwork()
    {
        try
        {
            s_HasNetwork = NetworkInterface
                .GetAllNetworkInterfaces()
                .Any(n => n.OperationalStatus is OperationalStatus.Up or OperationalStatus.Unknown);
        }
        catch (NetworkInformationException)
        {
            s_HasNetwork = true;
        }
    }

    internal static void Reset()
    {
        ForceOffline = false;
        HeldFiles = null;
        ForcedFault = ServerFault.None;
        s_AskedAt = double.NegativeInfinity;
    }
}

public enum ServerFault
{
    None,

    /// <summary>It does nothing, and answers with an error.</summary>
    Failing,

    /// <summary>It does what it is asked, and its answer is lost.</summary>
    Mute,
}
