using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>The armory's charge speed is part of the player's saved data; its step moves to his next device with him.</summary>
public sealed class IncrementalDataServerPersisted : IncrementalData
{
    public const string ArmoryChargeSpeedKey = "ArmoryChargeSpeedPercentage";

    private PlayerData? m_PlayerData;

    private bool IsInPlayerData => Key == ArmoryChargeSpeedKey && m_PlayerData is not null;

    public void SetDependencies(PlayerData playerData) => m_PlayerData = playerData;

    /// <summary>A step that an older game stored on the device still counts.</summary>
    public override int GetCurrentStep() => Math.Max(base.GetCurrentStep(), IsInPlayerData ? m_PlayerData!.ChargeSpeedPercentageLevel : 0);

    public override void SetStep(int step)
    {
        if (IsInPlayerData)
            m_PlayerData!.ChargeSpeedPercentageLevel = step;
        else
            base.SetStep(step);
    }
}
