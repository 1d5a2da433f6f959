/*
 * Lets a tester recolour the ground, water and background of the current level and hide its
 * surroundings or platforms. OnUpdate compares the level manager's level with the one followed; on
 * a change, Follow builds new colour schemes, which the lines fetch through their delegates. The
 * ground is edited on a copy of the zoning's material, while the water is edited in place and so
 * has to be reset before its scheme is dropped.
 */
using Tumbrix.Battle;
using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>Ground, water and background of the level that is being played.</summary>
public sealed class LevelColorsPanel : CheatsPanel
{
    [Inject]
    private LevelManager m_Levels = null!;

    [Inject]
    private ZoningManager m_Zoning = null!;

    private Level? m_Level;
    private Material? m_GroundMaterial;
    private ColorScheme? m_Ground,
        m_Water,
        m_Background;
    private Toggle m_EnvironmentToggle = null!,
        m_GroundToggle = null!;

    protected override void BuildLines(Builder b)
    {
        // The copied ground material is applied only once the picker opens. Picking is not raised
        // without a scheme, and m_Ground is set after m_GroundMaterial, so the material exists by
        // then.
        Line("Ground colour", () => m_Ground, () => m_Zoning.ApplyGroundMaterial(m_GroundMaterial!), RestoreGround);
        Line("Water colour", () => m_Water);
        Line("Background", () => m_Background, wasReset: () => Camera.Main?.ShowsSky = true);
        b.Switch(out m_EnvironmentToggle, "Environment", true, ShowEnvironment)
            .Switch(out m_GroundToggle, "Ground", true, ShowGround)
            .Command("Reset all", ResetState);

        void Line(string caption, Func<ColorScheme?> scheme, Action? picking = null, Action? wasReset = null) => b.Entry(caption, r => r.Use(
                    new Template<ColorLine>(x =>
                    {
                        x.Scheme = scheme;
                        x.Picking = picking;
                        x.WasReset = wasReset;
                    })
                ));
    }

    protected override void OnUpdate()
    {
        if (m_Levels.CurrentLevel != m_Level)
            Follow(m_Levels.CurrentLevel);
    }

    // Water and zonings are content, which outlives a reload.
    protected override void OnDestroy()
    {
        m_Water?.ResetColor();
        RestoreGround();
    }

    private void Follow(Level? level)
    {
        // The old water scheme holds the sea's initial colours, so it must put them back before
        // the reference to it is lost.
        m_Water?.ResetColor();
        m_Level = level;
        m_Ground = m_Water = m_Background = null;
        m_EnvironmentToggle.SetQuietly(true);
        m_GroundToggle.SetQuietly(true);
        // Without a level or a camera the schemes stay null, and the lines then have nothing to
        // show or pick.
        if (level is null || Camera.Main is not { } camera)
            return;
        m_GroundMaterial = new(m_Zoning.CurrentZoning.GroundMaterial);
        m_Ground = ColorScheme.Of(m_GroundMaterial, "_Color");
        m_Water = Air.Current?.Sky is { ShaderName: "sea" } sea ? SchemeOfSea(sea) : null;
        m_Background = new(() => camera.Background, x => camera.Background = x);
    }

    /// <summary>The sea has two tones; the shallow one follows the deep one.</summary>
    private static ColorScheme SchemeOfSea(Material sea)
    {
        var deep = ColorScheme.Of(sea, "_Sea");
        var shallow = ColorScheme.Of(sea, "_Shallow");
        var (usualDeep, usualShallow) = (deep.GetColor(), shallow.GetColor());
        return new(deep.GetColor, colour =>
        {
            // Resetting passes the initial deep tone, which equals usualDeep and so brings back
            // the exact initial shallow tone. Another colour is mixed 30% towards white: a channel
            // of 0.5 becomes 0.5 + 0.3 × 0.5 = 0.65.
            deep.ChangeColor(colour);
            shallow.ChangeColor(colour == usualDeep ? usualShallow : Rgba.Lerp(colour, Rgba.White, 0.3f));
        });
    }

    private void RestoreGround()
    {
        // Restores only while the zoning still uses this panel's copy, so a ground material set by
        // something else is left alone.
        if (m_GroundMaterial is not null && m_Zoning.CurrentZoning.GroundMaterial == m_GroundMaterial)
            m_Zoning.RestoreGround();
    }

    private void ShowEnvironment(bool isShown)
    {
        Camera.Main?.ShowsSky = isShown;
        InScene<EnvironmentManager>()?.ShowEnvironments(isShown);
        foreach (var roadside in Scenes.All(new List<Roadside>(), inactive: true))
            roadside.Active = isShown;
    }

    private void ShowGround(bool isShown)
    {
        if (m_Level is null)
            return;
        // Covers the level's own platforms and those of its chunks; a missing platform is skipped.
        foreach (var platform in m_Level.Platforms.Concat(m_Level.LevelChunks.Select(chunk => chunk.Platform)))
            platform?.Active = isShown;
    }

    private void ResetState()
    {
        // Going through the lines also raises WasReset, which restores the ground material and
        // shows the sky again.
        foreach (var line in AllBelow(new List<ColorLine>()))
            line.ResetColor();
        m_EnvironmentToggle.Value = true;
    }
}
