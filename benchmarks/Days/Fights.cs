/*
 * Plays one level that is already on its way and returns what came of it. Play waits for the GAME
 * phase, lets a scripted player fight, and uses the finger itself where a revive popup or a dig
 * game needs it. LeaveResult then taps the way out of the result, and only afterwards is the kind
 * of fight settled, from what has changed since the start. The shared sitting passes the frames,
 * long ones in the fight and menu frames from its end on.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.DevTools;
using Tumbrix.Minigames;
using Tumbrix.Progression;

namespace Tumbrix.Bench.Days;

/// <summary>Plays the level that has been asked for, from its first screen to the way out of its result.</summary>
public sealed class Fights(Sitting sitting, Answers answers)
{
    /// <summary>Seconds after which a level has no end.</summary>
    private const float Patience = 600;

    private GamePhase Phase => sitting.Game.Resolve<GameEventsDispatcher>().CurrentPhase;

    /// <summary>
    /// The scene keeps this true in phases that aren't listed, such as PRE_FAILURE, for as long as
    /// gameplay can be found.
    /// </summary>
    public bool IsUnderWay => Phase is GamePhase.MATCHMAKING or GamePhase.GAME || Scenes.Find(SceneNumbers.Gameplay) is not null;

    public Fight Play(bool isRevenge)
    {
        var game = sitting.Game;
        var player = game.Resolve<PlayerData>();
        var scripted = game.Create<ScriptedPlayer>(game.Root, made => made.UsesPowerUps = true);
        // The old numbers are kept because both may have moved on by the time the Fight is put
        // together.
        var (level, bonusLevel) = (player.Level, player.BonusLevel);
        answers.Until(() => Phase == GamePhase.GAME);
        float waves = game.Resolve<FlowDifficulty>().GetMultiplier();

        sitting.FrameLength = Sitting.FightFrame;
        double giveUp = Time.RealNow + Patience;
        bool hasDug = false;
        while (Phase is GamePhase.GAME or GamePhase.PRE_FAILURE)
        {
            if (Time.RealNow > giveUp)
                throw new DeadEndException($"level {level + 1} has no end");
            // The pattern matches exactly one controller, and hasDug keeps a level from being dug
            // twice.
            if (!hasDug && Scenes.All(new List<CastleRaidMinigameController>()) is [var dig])
                hasDug = Dig(dig);
            if (sitting.Frame.IsOpen<RevivePopup>())
            {
                // There is one finger, and the scripted player would go on dragging it.
                scripted.Active = false;
                sitting.Lift();
                sitting.TryTap("RevivePopup/Cancel");
            }
            else if (sitting.Frame.GetTopPopup() is not null)
                answers.Until(() => sitting.Frame.GetTopPopup() is null or RevivePopup);
            sitting.Rest(0.5f);
        }
        sitting.FrameLength = Sitting.MenuFrame;
        scripted.Destroy();
        // Read before LeaveResult, so the coins are those from before the multiply button is
        // tried.
        bool isWon = Phase == GamePhase.SUCCESS;
        int coins = game.Resolve<GameplayRewardsManager>().EarnedCoins,
            bricks = game.Resolve<GameplayCollectedBricks>().CollectedResources;
        LeaveResult(isWon);
        // The first match wins: a revenge in which BonusLevel went from 3 to 4 counts as Bonus.
        var kind =
            player.BonusLevel > bonusLevel ? FightKind.Bonus
            : isRevenge ? FightKind.Revenge
            : hasDug ? FightKind.Dig
            : FightKind.Level;
        return new(level + 1, kind, isWon, waves, coins, bricks);
    }

    /// <summary>By the safe way, with the finger.</summary>
    private bool Dig(CastleRaidMinigameController dig)
    {
        sitting.Rest(1.5f);
        foreach (var (_, to) in DigStrokes.Along(dig, takesRichWay: false).TakeWhile(_ => Phase == GamePhase.GAME))
        {
            var pixel = Camera.Main!.ToScreen(new(to, 0));
            // A touch begins only while none is down; the points after it move it, one frame each.
            Input.Script(Input.Pointer.Held ? TouchPhase.Moved : TouchPhase.Began, Input.ToCanvas(new(pixel.X, pixel.Y)));
            sitting.Step();
        }
        sitting.Lift();
        return true;
    }

    /// <summary>He turns the dial for as long as he has videos or tickets.</summary>
    private void LeaveResult(bool isWon)
    {
        string home = isWon ? "SuccessScreen/Home" : "LoseScreen/Home";
        answers.Until(() => sitting.Frame.GetTopScreen() is SuccessScreen or LoseScreen);
        sitting.Until(() => Sight.PressPoint(home) is not null, 60, "the result has no way out");
        sitting.Rest(Rng.Float(0.3f, 1.3f));
        if (sitting.TryTap("SuccessScreen/Multiply"))
            answers.SitThroughVideo();
        // A video or popup may have covered the button since it was last seen.
        answers.Until(() => Sight.PressPoint(home) is not null);
        sitting.TryTap(home);
        sitting.Until(() => sitting.Frame.GetTopScreen() is not (SuccessScreen or LoseScreen), 20, "the result stays");
    }
}
