/*
 * Debug options for adding bricks, jumping ahead in the dioramas and replaying the celebration.
 * Initialize registers this object with the debug panel and listens for bricks being added;
 * Dispose takes it off the panel again. After a level's bricks arrive, the listener can add more
 * or bring the base to the brink of the next diorama.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Meta;

public sealed class DioramaCheats(
    CheatsManager cheats,
    DioramaManager manager,
    PlayerDiorama diorama,
    IDioramaConfigProvider provider,
    UIFrame frame,
    Lifetime lifetime
) : IInitialize, IDisposable
{
    public int BricksToAdd { get; set; } = 500;

    public int ExtraBricksAfterEachLevel { get; set; }

    public bool NextDioramaAfterEachLevel { get; set; }

    /// <summary>Where the player builds from the next visit at home on. A base never goes back.</summary>
    public int DioramaIndex
    {
        get => diorama.DioramaIndex;
        set
        {
            if (value > diorama.DioramaIndex)
                diorama.SetIndex(value, provider.GetDioramaConfiguration(value));
        }
    }

    public void AddBricks() => manager.AddResources(BricksToAdd, EGameLocation.cheating);

    /// <summary>All but the last brick; that one the player builds in himself.</summary>
    public void GoAlmostToNextDiorama()
    {
        // With 250 bricks missing, 249 are built directly and one goes to the stash. With one
        // missing, the amount is 0 and the base stays as it is.
        diorama.IncrementProgress(diorama.RemainingResourcesToBeFinished - 1, provider);
        manager.AddResources(1, EGameLocation.cheating);
    }

    public void TestCelebration() => Celebrate(showTutorialPopup: false);

    public void TestFirstCelebration() => Celebrate(showTutorialPopup: true);

    void IInitialize.Initialize()
    {
        cheats.AddDebugPanelOption(this);
        manager.OnResourcesAdded.Listen(lifetime, OnResourcesAdded);
    }

    void IDisposable.Dispose() => cheats.RemoveDebugPanelOption(this);

    private static IEnumerator<Wait> WithoutMenu(MainMenuScreen menu, IEnumerator<Wait> presentation)
    {
        // The menu stays hidden until the nested presentation has finished.
        menu.HideEverything();
        yield return Wait.For(presentation);
        menu.ShowHomeScreen();
    }

    private void Celebrate(bool showTutorialPopup)
    {
        // Runs just when the main menu is active and exactly one diorama world exists; otherwise
        // the call does nothing.
        if (frame.GetScreen<MainMenuScreen>() is { Active: true } menu && Scenes.All(new List<DioramaWorldController>()) is [var world])
            world.Run(WithoutMenu(menu, world.TestCelebration(showTutorialPopup)));
    }

    private void OnResourcesAdded(EGameLocation source)
    {
        // AddResources below raises this same signal with the source "cheating", so this check
        // also keeps the handler from calling itself endlessly.
        if (source != EGameLocation.level_end)
            return;
        manager.AddResources(ExtraBricksAfterEachLevel, EGameLocation.cheating);
        if (NextDioramaAfterEachLevel)
            GoAlmostToNextDiorama();
    }
}
