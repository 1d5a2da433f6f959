using System.IO.Pipes;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Tumbrix.Engine;

/// <summary>A desktop starts the program anew for each link and each click. That start reports to the game that has the same data folder open.</summary>
public sealed class LinkPipe : IDisposable
{
    private const int LongestLink = 2048,
        PatienceInMilliseconds = 200;
    private const PipeOptions OwnUser = PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous;

    private readonly CancellationTokenSource m_End = new();
    private readonly Task m_Listening;

    /// <param name="received">Is called on another thread.</param>
    public LinkPipe(string dataFolder, Action<string> received) => m_Listening = Task.Run(() => Listen(NameOf(dataFolder), received));

    /// <summary>False when no game runs on this folder.</summary>
    public static bool HandOver(string dataFolder, string link)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", NameOf(dataFolder), PipeDirection.Out, OwnUser);
            pipe.Connect(PatienceInMilliseconds);
            LetOtherComeToFront();
            pipe.Write(Encoding.UTF8.GetBytes(link));
            return true;
        }
        catch (Exception e) when (e is TimeoutException or IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public void Dispose()
    {
        m_End.Cancel();
        m_Listening.Wait();
        m_End.Dispose();
    }

    private async Task Listen(string name, Action<string> received)
    {
        byte[] link = new byte[LongestLink];
        try
        {
            await using var pipe = new NamedPipeServerStream(name, PipeDirection.In, 1, PipeTransmissionMode.Byte, OwnUser);
            while (true)
            {
                await pipe.WaitForConnectionAsync(m_End.Token);
                int length = await pipe.ReadAtLeastAsync(link, link.Length, throwOnEndOfStream: false, m_End.Token);
                pipe.Disconnect();
                received(Encoding.UTF8.GetString(link, 0, length));
            }
        }
        catch (OperationCanceledException)
        {
            // The game is closing.
        }
        catch (Exception e)
        {
            Log.Warn($"Links can't reach this game while it runs: {e.Message}");
        }
    }

    /// <summary>Windows allows it to the program that was just started, and to whom that one names.</summary>
    private static unsafe void LetOtherComeToFront()
    {
        const int anybody = -1;
        if (
            OperatingSystem.IsWindows()
            && NativeLibrary.TryLoad("user32", out nint library)
            && NativeLibrary.TryGetExport(library, "AllowSetForegroundWindow", out nint allow)
        )
            _ = ((delegate* unmanaged<int, int>)allow)(anybody);
    }

    private static string NameOf(string dataFolder)
    {
        string path = Path.TrimEndingDirectorySeparator(Path.GetFullPath(dataFolder));
        return "tumbrix-" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(path)))[..16];
    }
}
