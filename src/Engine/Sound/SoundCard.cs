using System.Net.Sockets;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>Feeds the mixer's samples to the speakers, if there are any.</summary>
internal static unsafe class SoundCard
{
    private const float Fade = 0.03f;

    /// <summary>What is on its way to the speakers. With less a busy machine would crackle; with more a press would be heard late.</summary>
    private const int BufferInMilliseconds = 50;

    private const int LostAfterMilliseconds = 1000;

    private const int SearchEveryMilliseconds = 3000;

    /// <summary>What Raylib leaves of a stream in the middle.</summary>
    private const float Centred = 0.6875f;

    private static readonly Fader s_Loudness = new(1);
    private static AudioStream s_Stream;
    private static Mixer? s_Mixer;
    private static long s_LastHeard,
        s_LastSearch;

    /// <summary>Tells whether it has found a card.</summary>
    private static Task<bool>? s_Search;

    /// <summary>The system's sound ended or paused before the game, and never answered when it was closed.</summary>
    private static bool s_IsLost;

    public static bool IsOpen { get; private set; }

    /// <summary>False when the machine has no sound card.</summary>
    public static bool Open(Mixer mixer)
    {
        if (IsOpen || s_IsLost)
            return IsOpen;
        SilenceAlsa();
        CLibrary.SetVariable("PULSE_LATENCY_MSEC", $"{BufferInMilliseconds}");
        s_LastSearch = Environment.TickCount64;
        if (Connect())
            Begin(mixer);
        else
            Log.Info("There is no sound card, so the game stays silent until there is one.");
        return IsOpen;
    }

    /// <summary>Headphones may be plugged in at any time. True when the first card has just been found.</summary>
    public static bool Search(Mixer mixer)
    {
        long now = Environment.TickCount64;
        if (IsOpen)
        {
            // The card pauses, or the machine has slept. Nobody hears it, but what was posted must come to its end. To open it again would crash.
            if (now - Volatile.Read(ref s_LastHeard) >= LostAfterMilliseconds)
                mixer.Mix(new float[(int)(MathF.Min(Time.RealDelta, 1) * Synth.Rate) * 2]);
            return false;
        }
        if (s_Search is { IsCompleted: true } search)
        {
            s_Search = null;
            if (!search.Result)
                return false;
            Begin(mixer);
            return true;
        }
        if (s_Search is null && !s_IsLost && now - s_LastSearch > SearchEveryMilliseconds)
        {
            s_LastSearch = now;
            s_Search = Task.Run(() => IsSomethingThere() && Connect());
        }
        return false;
    }

    /// <summary>A search in vain costs a handle and 64 MB of addresses for good, as the library forgets them.</summary>
    private static bool IsSomethingThere()
    {
        if (!OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("PULSE_SERVER") is not null)
            return true;
        if (Directory.Exists("/dev/snd") && Directory.EnumerateFileSystemEntries("/dev/snd", "pcm*p").Any())
            return true;
        using var server = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        try
        {
            server.Connect(new UnixDomainSocketEndPoint(Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/", "pulse/native")));
            return true;
        }
        // Nobody answers, or the folder's name is too long for any server to be there.
        catch (Exception e) when (e is SocketException or ArgumentException)
        {
            return false;
        }
    }

    private static bool Connect()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        return Raylib.IsAudioDeviceReady();
    }

    private static void Begin(Mixer mixer)
    {
        s_Mixer = mixer;
        s_Loudness.Jump(1);
        s_LastHeard = Environment.TickCount64;
        s_Stream = Raylib.LoadAudioStream(Synth.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(s_Stream, &Fill);
        Raylib.SetAudioStreamVolume(s_Stream, 1 / Centred);
        Raylib.PlayAudioStream(s_Stream);
        IsOpen = true;
    }

    /// <summary>Silent for as long as it rests; then all goes on where it was.</summary>
    public static void Rest(bool rests) => s_Loudness.Aim(rests ? 0 : 1, Fade);

    public static void Close()
    {
        if (s_Search is { } search)
        {
            s_Search = null;
            if (search.Wait(LostAfterMilliseconds) && search.Result)
                Raylib.CloseAudioDevice();
        }
        if (!IsOpen)
            return;
        // Cut off in the middle of a wave, the music would end with a click.
        Rest(true);
        Thread.Sleep((int)(Fade * 1000) + BufferInMilliseconds);
        IsOpen = false;
        s_IsLost = !Task.Run(CloseDevice).Wait(LostAfterMilliseconds);
        s_Mixer = null;
    }

    private static void CloseDevice()
    {
        Raylib.UnloadAudioStream(s_Stream);
        Raylib.CloseAudioDevice();
    }

    /// <summary>Without a card the system's sound library would write thirty lines about it.</summary>
    private static void SilenceAlsa()
    {
        if (
            !OperatingSystem.IsLinux()
            || !NativeLibrary.TryLoad("libasound.so.2", out var alsa)
            || !NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out var set)
        )
            return;
        ((delegate* unmanaged<delegate* unmanaged[Cdecl]<void>, int>)set)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore() { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames)
    {
        Volatile.Write(ref s_LastHeard, Environment.TickCount64);
        var heard = new Span<float>(buffer, (int)frames * 2);
        if (s_Loudness.IsDown || s_Mixer is not { } mixer)
        {
            heard.Clear();
            return;
        }
        mixer.Mix(heard);
        for (int i = 0; i < heard.Length; i += 2)
        {
            float loudness = s_Loudness.Next();
            heard[i] *= loudness;
            heard[i + 1] *= loudness;
        }
    }
}
