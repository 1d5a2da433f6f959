using Tumbrix.Progression;

namespace Tumbrix.Battle;

public sealed class MobsConfigs : UniqueConfigsContainer<MobConfig>
{
    /// <summary>The mob that fights where no card says otherwise.</summary>
    public MobConfig DefaultMob = null!;

    public override IEnumerable<string> Validate() => DefaultMob is null ? base.Validate().Append("names no DefaultMob") : base.Validate();
}
