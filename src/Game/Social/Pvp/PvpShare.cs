using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Social;

/// <summary>A prepared player's shields, and the attacks that wait for him.</summary>
public sealed class PvpShare : PlayerShare
{
    public int Shields;
    public List<TbxPvpAddReceivedAttackDebugReq> Attacks = [];

    [Inject]
    private PlayerShields m_Shields = null!;

    [Inject]
    private BackendServer m_Server = null!;

    public override async Task Give()
    {
        for (int i = 0; i < Shields; i++)
            m_Shields.CollectShield(EGameLocation.cheating);
        if (!m_Server.IsUserAuthenticated)
            return;
        long time = new DateTimeOffset(Time.Utc).ToUnixTimeSeconds();
        foreach (var attack in Enumerable.Reverse(Attacks))
        {
            // The last one three hours ago, and so on backwards.
            time -= 3 * 3600;
            attack.AttackUnixSecs = time;
            attack.UserId = m_Server.UserId;
            await m_Server.Client!.SendAsync(Routes.TbxPvpAddReceivedAttackDebug, attack);
        }
    }
}
