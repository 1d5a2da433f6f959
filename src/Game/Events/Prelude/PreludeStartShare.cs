using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>A prepared player who is still in the chapters. It comes before the installers, which would find him too old for them.</summary>
public sealed class PreludeStartShare : PlayerShare
{
    [Inject]
    private PreludeSeasonData m_Data = null!;

    public override ShareStage Stage => ShareStage.Records;

    public override Task Give()
    {
        m_Data.Started = m_Data.Presented = true;
        m_Data.Save();
        return Task.CompletedTask;
    }
}
