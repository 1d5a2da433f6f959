using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>The collect challenges of the week, and how much their gates hold.</summary>
public sealed class EventSettings : Asset
{
    public List<ChallengeSettings> ChallengeSettings = [];

    /// <summary>The part of a day's first target that one gate holds: in a level of one chunk, of two, and so on.</summary>
    public List<MinMax> ResourcesToCollectFactorPerChunkCount = [];

    public ChallengeSettings? GetChallengeSettings(string? id)
    {
        var settings = ChallengeSettings.Find(candidate => candidate.Id == id);
        if (settings is null)
            ZorvicLogger.LogException($"Challenge settings id {id} not found in EventSettings");
        return settings;
    }

    public float GetResourcesToCollectFactor(int chunkCount) =>
        ResourcesToCollectFactorPerChunkCount[Math.Clamp(chunkCount, 1, ResourcesToCollectFactorPerChunkCount.Count) - 1]
            .At(Rng.Float(), Rng.Float());

    public override IEnumerable<string> Validate()
    {
        if (ResourcesToCollectFactorPerChunkCount.Count == 0)
            yield return "has no ResourcesToCollectFactorPerChunkCount";
    }
}
