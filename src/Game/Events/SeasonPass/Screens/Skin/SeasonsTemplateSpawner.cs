/*
 * Creates the SeasonOrnament that the current skin names for one Place and keeps it as a child.
 * Builder code adds a spawner through the Ornament extension; from then on each enabling runs
 * SelectAssets, which finds the link with TemplateOf and replaces the child only if the link has
 * changed.
 */
namespace Tumbrix.Events;

/// <summary>Shows the ornament that the season's skin has for this place, and changes it with the season.</summary>
public sealed class SeasonsTemplateSpawner : SeasonsVisualConfigSelector
{
    public enum TemplateType
    {
        SeasonPassBackground,
        SeasonRewardsBackgroundExtraContentTemplate,
        SeasonRewardsForegroundExtraContentTemplate,
        StartMachineExtraContent,
        PreSeasonScreenEarlyAccessExtraContent,
        SeasonRewardsProgressIndicatorParticles,
    }

    /// <summary>
    /// Has to be set while the component is being made, as Ornament does, because OnStart and
    /// SelectAssets go by it.
    /// </summary>
    public TemplateType Place;

    private Link<Template<SeasonOrnament>> m_Template;
    private SeasonOrnament? m_SpawnedObject;

    /// <summary>
    /// A skin may leave the other places empty; only a missing background is logged as an error.
    /// </summary>
    private bool IsOptional => Place != TemplateType.SeasonPassBackground;

    protected override void Build(Builder b) => b.Fill();

    protected override void OnStart()
    {
        // A page's head puts its hero in first.
        if (Place == TemplateType.SeasonPassBackground)
            ToBack();
    }

    protected override void SelectAssets(SeasonVisualConfig skin)
    {
        var template = TemplateOf(skin);
        // Reopening a page in the same season keeps the ornament. If the last link was unset there
        // is no object to keep, so the code goes on, and a missing background is logged at each
        // enabling.
        if (m_SpawnedObject is not null && template.Equals(m_Template))
            return;
        // The old ornament goes even if the new skin has none, so nothing of the past season stays
        // on the page.
        m_SpawnedObject?.Destroy();
        m_Template = template;
        m_SpawnedObject = template.IsSet ? Create(template.Load()!, this) : null;
        if (!template.IsSet && !IsOptional)
            Log.Error($"{nameof(SeasonsTemplateSpawner)}: the current season has no template for {Place}");
    }

    /// <summary>
    /// A new TemplateType needs an arm here, otherwise the first enabling of its spawner throws.
    /// </summary>
    private Link<Template<SeasonOrnament>> TemplateOf(SeasonVisualConfig skin) =>
        Place switch
        {
            TemplateType.SeasonPassBackground => skin.ScreensBackgroundTemplate,
            TemplateType.SeasonRewardsBackgroundExtraContentTemplate => skin.SeasonRewardsBackgroundExtraContentTemplate,
            TemplateType.SeasonRewardsForegroundExtraContentTemplate => skin.SeasonRewardsForegroundExtraContentTemplate,
            TemplateType.StartMachineExtraContent => skin.StartMachineExtraContentTemplate,
            TemplateType.PreSeasonScreenEarlyAccessExtraContent => skin.PreSeasonScreenEarlyAccessExtraContentTemplate,
            TemplateType.SeasonRewardsProgressIndicatorParticles => skin.SeasonRewardsProgressIndicatorParticlesTemplate,
            _ => throw new ArgumentOutOfRangeException(nameof(Place)),
        };
}

internal static class SeasonOrnamentBuilder
{
    /// <summary>
    /// Each call adds a spawner of its own, so one page can hold ornaments for several places,
    /// layered by where the calls stand in the chain.
    /// </summary>
    public static Builder Ornament(this Builder b, SeasonsTemplateSpawner.TemplateType place) =>
        b.Use<SeasonsTemplateSpawner>(out _, x => x.Place = place, "Ornament");
}
