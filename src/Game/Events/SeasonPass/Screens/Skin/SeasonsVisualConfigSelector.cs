using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Dresses something on its node in the season's skin each time it appears, because a page outlives the season.</summary>
public abstract class SeasonsVisualConfigSelector : Component
{
    [Inject]
    protected ISeasonsManager m_SeasonsManager = null!;

    protected override void OnEnable() => SelectAssets(m_SeasonsManager.SeasonVisualConfig);

    protected abstract void SelectAssets(SeasonVisualConfig skin);
}

/// <summary>Colours, hero and title of a page or a popup.</summary>
public sealed class SeasonsLookSelector : SeasonsVisualConfigSelector
{
    /// <summary>The name of the pass in place of the season's.</summary>
    public bool IsPass;

    protected override void SelectAssets(SeasonVisualConfig skin)
    {
        var frame = Get<FeatureFrame>()!;
        frame.SetLook(skin.Look);
        frame.Hero.Sprite = skin.Artwork(hasTabs: frame is FeaturePage { Tabs.Active: true });
        frame.Title.Value = Localization.Compose(() => TitleOf(skin));
        frame.Title.Color = skin.BaseTextColor ?? Rgba.White;
        Get<FeaturePage>()?.Tabs.PaintOpenTab(skin.SeasonScreenTabSelected, skin.SeasonScreenTabTextColor);
    }

    private string TitleOf(SeasonVisualConfig skin) =>
        IsPass
            ? Localization.GetTranslation(skin.SeasonPassKey)
            : $"{Localization.GetTranslation(skin.SeasonKey)} {skin.SeasonTitleExtraText}".TrimEnd();
}

public sealed class SeasonsSpriteSelector : SeasonsVisualConfigSelector
{
    protected override void Build(Builder b) => b.With<Image>(image => image.CatchesHits = false);

    protected override void SelectAssets(SeasonVisualConfig skin) => Get<Image>()!.Sprite = skin.Icon;
}

/// <summary>Gives a panel one of the skin's two dark tones.</summary>
public sealed class SeasonColorSelector : SeasonsVisualConfigSelector
{
    public bool IsDarker;

    /// <summary>It fades in from nothing at its upper edge.</summary>
    public bool FadesIn;

    protected override void SelectAssets(SeasonVisualConfig skin)
    {
        var panel = Get<Panel>()!;
        var shadow = IsDarker ? skin.SeasonPassDarkerShadow : skin.SeasonPassShadow;
        panel.Face = shadow.WithAlpha(FadesIn ? 0 : 1);
        panel.Lower = shadow;
    }
}
