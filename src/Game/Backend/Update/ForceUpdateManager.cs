using BackendHttp;
using Newtonsoft.Json;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Backend;

/// <summary>Asks at the start whether this build may still be played, and holds the start while a popup says no. Without a timely answer the last one counts.</summary>
public sealed class ForceUpdateManager : IInitializableObject
{
    public const string ForceUpdateKey = "ForceUpdateResponse",
        AskingVersionKey = "ForceUpdateVersion";

    private const float Timeout = 3;
    private const int Cooldown = 15;

    private readonly TaskCompletionSource m_Answered = new();

    public ForceUpdateManager(BackendServer server, UIFrame frame, Instantiator instantiator, TimedElementsManager timedElements, Lifetime lifetime)
    {
        // An attempt that failed is repeated only after the timeout, so there is nothing left to wait for.
        new Operation<UpdateCheckRequest, UpdateCheckResponse>(
            Routes.UpdateCheck,
            Cooldown,
            timedElements,
            server,
            SaveUpdateCheckAction,
            onFailure: _ => m_Answered.TrySetResult()
        ).Execute(
            new() { Platform = OperatingSystem.IsAndroid() ? UpdateCheckPlatform.ANDROID : UpdateCheckPlatform.IOS, CurrentVersion = Device.Version }
        );
        Decide(frame, instantiator, lifetime.Token);
    }

    public bool IsInitialized { get; private set; }

    public string UpdateUrl { get; private set; } = "";

    private async void Decide(UIFrame frame, Instantiator instantiator, CancellationToken end)
    {
        await Task.WhenAny(m_Answered.Task, Async.Seconds(Timeout, end, Clock.Real));
        if (end.IsCancellationRequested)
            return;
        var answer = LoadUpdateCheckAction();
        UpdateUrl = answer?.UpdateUrl ?? "";
        if (answer is { Action: UpdateCheckAction.FORCE or UpdateCheckAction.RECOMMEND })
            instantiator.Create<ForceUpdatePopup>(frame).Show(UpdateUrl, answer.Action, () => IsInitialized = true);
        else
            IsInitialized = true;
    }

    private void SaveUpdateCheckAction(UpdateCheckResponse answer)
    {
        Prefs.Set(ForceUpdateKey, Json.Plain.Write(answer));
        Prefs.Set(AskingVersionKey, Device.Version);
        m_Answered.TrySetResult();
    }

    /// <summary>What was said of another version doesn't count: the player has updated since.</summary>
    private static UpdateCheckResponse? LoadUpdateCheckAction()
    {
        if (!Prefs.Has(ForceUpdateKey) || Prefs.Text(AskingVersionKey) != Device.Version)
            return null;
        try
        {
            return Json.Plain.Read<UpdateCheckResponse>(Prefs.Text(ForceUpdateKey));
        }
        catch (JsonException e)
        {
            Log.Error($"Error when loading UpdateCheckResponse from player prefs: {e.Message}");
            return null;
        }
    }
}
