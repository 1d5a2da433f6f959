using System.IO.Pipes;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Tumbrix.Engine;

/// <summary>A desktop starts the program anew for each link and each click. That start reports to the game that has the same data folder open.</summary>
public sealed class LinkPipe : IDisposable
{
    private const int ToConnectInMilliseconds = 200;
    private const PipeOptions OwnUser = PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous;

    /// <summary>A game that loads a level may take a while to answer.</summary>
    private static readonly TimeSpan s_ToAnswer = TimeSpan.FromSeconds(10);

    private readonly CancellationTokenSource m_End = new();
    private readonly Task m_Listening;

    /// <param name="received">Is called on another thread, with the link or an empty text. Its task ends when the game has followed.</param>
    public LinkPipe(string dataFolder, Func<string, Task> received) => m_Listening = Task.Run(() => Listen(NameOf(dataFolder), received));

    /// <summary>False when no game runs on this folder, or the one that does is closing or hangs.</summary>
    public static bool HandOver(string dataFolder, string link)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", NameOf(dataFolder), PipeDirection.InOut, OwnUser);
            pipe.Connect(ToConnectInMilliseconds);
            LetOtherComeToFront();
            pipe.Write(Encoding.UTF8.GetBytes(link + "\n"));
            var answer = pipe.ReadAsync(new byte[1]).AsTask();
            return answer.Wait(s_ToAnswer) && answer.Result > 0;
        }
        catch (Exception e) when (e is TimeoutException or IOException or UnauthorizedAccessException or AggregateException)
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

    private async Task Listen(string name, Func<string, Task> received)
    {
        try
        {
            await using var pipe = new NamedPipeServerStream(name, PipeDirection.InOut, 1, PipeTransmissionMode.Byte, OwnUser);
            while (true)
            {
                await pipe.WaitForConnectionAsync(m_End.Token);
                await Answer(pipe, received);
                pipe.Disconnect();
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

    private async Task Answer(Stream pipe, Func<string, Task> received)
    {
        try
        {
            if (await new StreamReader(pipe).ReadLineAsync(m_End.Token) is not { } link)
                return;
            await received(link).WaitAsync(m_End.Token);
            await pipe.WriteAsync(new byte[1], m_End.Token);
            // Until he has gone: Windows throws away what he has not yet read.
            _ = await pipe.ReadAsync(new byte[1], m_End.Token);
        }
        catch (IOException)
        {
            // The other start has ended before its time.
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
