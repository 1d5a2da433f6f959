using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>Feeds the mixer's samples to the speakers, if there are any.</summary>
internal static unsafe class SoundCard
{
    private static AudioStream s_Stream;
    private static Mixer? s_Mixer;
    private static bool s_Rests;

    public static bool IsOpen { get; private set; }

    /// <summary>False when the machine has no sound card.</summary>
    public static bool Open(Mixer mixer)
    {
        if (IsOpen)
            return true;
        SilenceAlsa();
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Info("There is no sound card, so the game stays silent.");
            return false;
        }
        s_Mixer = mixer;
        s_Stream = Raylib.LoadAudioStream(Synth.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(s_Stream, &Fill);
        Raylib.PlayAudioStream(s_Stream);
        return IsOpen = true;
    }

    /// <summary>Silent for as long as it rests; then all goes on where it was.</summary>
    public static void Rest(bool rests)
    {
        if (!IsOpen || rests == s_Rests)
            return;
        s_Rests = rests;
        if (rests)
            Raylib.PauseAudioStream(s_Stream);
        else
            Raylib.ResumeAudioStream(s_Stream);
    }

    public static void Close()
    {
        if (!IsOpen)
            return;
        IsOpen = s_Rests = false;
        Raylib.UnloadAudioStream(s_Stream);
        Raylib.CloseAudioDevice();
        s_Mixer = null;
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
    private static void Fill(void* buffer, uint frames) => s_Mixer?.Mix(new Span<float>(buffer, (int)frames * 2));
}
