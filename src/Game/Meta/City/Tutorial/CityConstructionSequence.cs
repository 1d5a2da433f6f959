/*
 * Plays the spending of banked bricks on one building site. InitSequence opens the construction
 * screen, waits for the tap, runs SpendRoutine and then the caller's closing routine. During the
 * flights only the counter and the site's visible bricks change; the bank itself is emptied in one
 * go at the end.
 */
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>The player taps, and his bricks fly from their counter into a building site.</summary>
public sealed class CityConstructionSequence(BuildingController site, CityModel city, UIFrame frame)
{
    private const float LastFlight = 0.8f;

    public IEnumerator<Wait> InitSequence(Action<int>? onBricksSpent, Func<IEnumerator<Wait>?> closingRoutineGetter)
    {
        var screen = frame.Open<BuildingConstructionScreen>()!.Sequence;
        try
        {
            bool isClicked = false;
            screen.UpdateSegmentsCount(0, 1);
            yield return Wait.For(screen.IntroSequence(city.BankedBricks, () => isClicked = true));
            yield return Wait.Until(() => isClicked);
            yield return Wait.For(SpendRoutine(screen, onBricksSpent));
            // The getter is asked only now, when the bricks are already in the building, so its
            // answer may depend on the outcome.
            yield return Wait.For(closingRoutineGetter());
        }
        finally
        {
            // Stands in a finally so that the screen is also closed when a step throws or the
            // routine is disposed halfway.
            screen.OutroSequence();
            frame.TryClose<BuildingConstructionScreen>();
        }
    }

    /// <summary>Until the last brick has landed they all stay in the bank, and nobody hears of them: whoever closes the game meanwhile builds them in next time.</summary>
    private IEnumerator<Wait> SpendRoutine(DioramaConstructionSequence screen, Action<int>? onBricksSpent)
    {
        Haptics.Play(Haptic.Medium);
        int held = city.BankedBricks,
            bricks = Math.Min(held, site.Building.RemainingBricksToBuild),
            perParticle = city.Settings.ConstructionSequenceConfig.BricksPerParticle(bricks);
        float due = 0;
        // Each flight costs one cooldown of the time gathered in due: a frame as long as three
        // cooldowns sends three. The do sends at least one in each frame, even while due is below
        // zero.
        for (int sent = 0; sent < bricks; )
        {
            due += Time.Delta;
            do
            {
                // The last flight takes what is left: 25 bricks at 10 a flight go as 10, 10 and 5.
                int carried = Math.Min(perParticle, bricks - sent);
                sent += carried;
                screen.EmitParticleFromResourceDisplayToTarget(ScreenPoint(), 1, () => OnParticleArrived(carried));
                due -= SpendingPace.SpendingCooldown;
            } while (due > 0 && sent < bricks);
            // Subtracts by hand, because the bank still holds the full amount.
            screen.SetResourceCounterText(held - sent);
            yield return Wait.Frame;
        }
        yield return Wait.Seconds(LastFlight);
        screen.LandAll();
        city.PourBankInto(site.Building, bricks);
        onBricksSpent?.Invoke(bricks);
    }

    private void OnParticleArrived(int bricks)
    {
        // The site may be gone by the time a brick lands.
        if (!site.IsAlive())
            return;
        site.VisibleBricks += bricks;
        Sound.Post("brickLand", site);
    }

    private Vector3 ScreenPoint() => Camera.Main is { } camera ? camera.ToScreen(site.ReceiveBricksPosition) with { Z = 0 } : default;
}
