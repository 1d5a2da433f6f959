using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>Asks the server for its stories. Nobody waits for the answer: the remote records say which there are.</summary>
public sealed class StoryModeEventsManagerBackend(BackendServer server, TimedElementsManager timers)
{
    private const int Cooldown = 15;

    private readonly Operation<StoryEventListReq, StoryEventListResp> m_List = new(Routes.StoryEventList, Cooldown, timers, server, _ => { });

    public void RequestEvents() => m_List.Execute(new());
}
