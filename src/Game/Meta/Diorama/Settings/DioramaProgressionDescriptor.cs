using Tumbrix.Battle;
using Tumbrix.Core;

namespace Tumbrix.Meta;

/// <summary>The bases that a player builds, one after the other.</summary>
public sealed class DioramaProgressionDescriptor : Asset
{
    /// <summary>Those made by hand. The place in the list is the diorama's index.</summary>
    public List<DioramaProgressionStep> DioramaProgressionStep = [];
    public DioramaProgressionStep ComingSoonDioramaProgressionStep = new();

    /// <summary>Index of the last diorama made by hand; numbered ones follow.</summary>
    public int OldDioramaCount = 35;

    /// <summary>Makes the numbered ones; without it the list ends with those made by hand.</summary>
    public NumberDioramaProgressionDescriptor? DioramaNumberDescriptor;

    /// <summary>The colours of the digits; a step's colour variation picks one.</summary>
    public List<Rgba> NumberColors = [Rgba.White];

    /// <summary>The dioramas beyond the last one wear these in turn.</summary>
    public List<ComingSoonColors> ComingSoonColors = [];

    private List<DioramaProgressionStep>? m_Steps;

    public int DioramaCount => Steps.Count;

    private List<DioramaProgressionStep> Steps =>
        m_Steps ??= [.. DioramaProgressionStep, .. DioramaNumberDescriptor?.GenerateSteps(DioramaProgressionStep.Count, NumberColors.Count) ?? []];

    public DioramaData GetDioramaData(int dioramaIndex) => StepOf(dioramaIndex).DioramaData;

    /// <summary>How it looks, the number included on which a numbered one is built.</summary>
    public ITemplate<BaseModel> GetDioramaPrefab(int dioramaIndex, bool asNumber = false)
    {
        // What waits beyond the last base has no buildings to stand around a number.
        var step = StepOf(asNumber ? Math.Min(dioramaIndex, DioramaCount - 1) : dioramaIndex);
        bool hasNumber = asNumber || IsNumberDiorama(dioramaIndex);
        return new Template<BaseModel>(m =>
        {
            m.Theme = step.DioramaData.Theme;
            if (hasNumber)
            {
                m.Number = dioramaIndex + 1;
                m.Color = NumberColors[step.ColorVariation];
                m.DigitLook = step.DigitLook;
            }
            else if (dioramaIndex >= DioramaCount)
                (m.Color, m.GroundColor) = ComingSoonColors[dioramaIndex % ComingSoonColors.Count];
        });
    }

    public ZoningData GetZoningData(int dioramaIndex) => GetDioramaData(dioramaIndex).Zoning;

    public string GetDioramaName(int dioramaIndex) => GetDioramaData(dioramaIndex).DioramaName;

    /// <summary>"3. Castle Cove", and "40. Number Isle 40".</summary>
    public string GetDioramaTitle(int dioramaIndex) =>
        Localization.Compose(() =>
        {
            string name = Localization.GetTranslation(GetDioramaName(dioramaIndex));
            return IsNumberDiorama(dioramaIndex) ? $"{dioramaIndex + 1}. {name} {dioramaIndex + 1}" : $"{dioramaIndex + 1}. {name}";
        });

    public bool IsNumberDiorama(int dioramaIndex) => dioramaIndex > OldDioramaCount && dioramaIndex < DioramaCount;

    /// <summary>The same bases, but their levels are played in the classic layout.</summary>
    public DioramaProgressionDescriptor WithoutEnvironments()
    {
        var copy = (DioramaProgressionDescriptor)MemberwiseClone();
        copy.m_Steps = [.. Steps.Select(step => step.WithoutEnvironment())];
        copy.ComingSoonDioramaProgressionStep = ComingSoonDioramaProgressionStep.WithoutEnvironment();
        return copy;
    }

    public DioramaProgressionConfiguration GenerateConfiguration() =>
        new(
            [.. Steps.Select(step => new DioramaConfiguration(step.SegmentsResources, isComingSoon: false))],
            new(ComingSoonDioramaProgressionStep.SegmentsResources, isComingSoon: true)
        );

    public override IEnumerable<string> Validate()
    {
        foreach (var (step, i) in Steps.Append(ComingSoonDioramaProgressionStep).Select((step, i) => (step, i)))
        {
            if (step.SegmentsResources.Count == 0 || step.SegmentsResources.Exists(cost => cost < 1))
                yield return $"diorama {i} needs segments that cost at least one brick each";
            if ((uint)step.ColorVariation >= (uint)NumberColors.Count)
                yield return $"diorama {i} wants colour {step.ColorVariation}";
            if (step.DioramaData is null)
                yield return $"diorama {i} has no data";
        }
        if (DioramaProgressionStep.Count != OldDioramaCount + 1)
            yield return "OldDioramaCount is not the index of the last listed diorama";
        if (ComingSoonColors.Count == 0)
            yield return "the dioramas beyond the last one have no colours";
    }

    internal DioramaProgressionStep StepOf(int dioramaIndex) => dioramaIndex < DioramaCount ? Steps[dioramaIndex] : ComingSoonDioramaProgressionStep;
}

public sealed class DioramaProgressionStep
{
    /// <summary>Bricks that each segment costs, in order.</summary>
    public List<int> SegmentsResources = [];
    public DioramaData DioramaData = null!;
    public int ColorVariation;

    /// <summary>The models that a numbered base is made of: see <see cref="BaseModel.DigitLook"/>.</summary>
    public string DigitLook = "digit";

    internal DioramaProgressionStep WithoutEnvironment() =>
        new()
        {
            SegmentsResources = SegmentsResources,
            DioramaData = new()
            {
                DioramaName = DioramaData.DioramaName,
                Theme = DioramaData.Theme,
                Zoning = DioramaData.Zoning,
            },
            ColorVariation = ColorVariation,
            DigitLook = DigitLook,
        };
}

public readonly record struct ComingSoonColors(Rgba Building, Rgba Ground);
