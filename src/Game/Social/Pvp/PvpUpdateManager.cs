namespace Tumbrix.Social;

/// <summary>The odds that the device decides alone: the remote ones, unless a developer has put his own in their place.</summary>
public sealed class PvpUpdateManager(IRemoteConfig remote)
{
    private readonly PvpUpdateConfig m_Remote = remote.Get<PvpUpdateConfig>();

    public PvpUpdateConfig CheatConfig { get; } = new() { RivalDamagedChance = 0.4f, CollectShieldChance = 0.25f };

    public bool ShouldOverrideRemote { get; set; }

    public float RivalShieldedChance => Config.RivalShieldedChance;
    public float RivalDamagedChance => Config.RivalDamagedChance;
    public int RivalDioramaIndexVariation => Config.RivalDioramaIndexVariation;
    public float CollectShieldChance => Config.CollectShieldChance;

    private PvpUpdateConfig Config => ShouldOverrideRemote ? CheatConfig : m_Remote;
}
