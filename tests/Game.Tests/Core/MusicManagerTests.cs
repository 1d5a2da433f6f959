/*
 * Checks that the music's parameter and state follow what happens in the game, in menu runs with
 * frames of 0.1 s.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Tests;

public sealed class MusicManagerTests
{
    [Fact]
    public void The_menu_music_livens_up_with_what_the_player_wins_and_calms_down_again()
    {
        using var menu = new MenuRun();
        var armory = menu.Services.Resolve<ArmoryManager>();
        int card = armory.Cards[0].Id;
        armory.AddCards(card, 2, EGameLocation.gift);
        Assert.Equal(40, Sound.Get("progress_menu"));
        // In these 5.1 s the value falls from 40 to 35. The hundred cards afterwards bring it to
        // 100, so it does not grow in step with their number.
        menu.Run.Frames(51, 0.1f);
        Assert.Equal(35, Sound.Get("progress_menu"));
        armory.AddCards(card, 100, EGameLocation.gift);
        Assert.Equal(100, Sound.Get("progress_menu"));
    }

    [Fact]
    public void A_boss_is_fought_to_his_own_music()
    {
        using var menu = new MenuRun();
        menu.Services.New<LevelCheats>().NextLevelChunks = "boss";
        menu.Services.Resolve<GameFlowManager>().GoGamePlay();
        bool isFighting = false;
        menu.Services.Resolve<GameEventsDispatcher>().onGameSubPhaseChanged.Listen(new(), phase => isFighting = phase == GameSubPhase.ROUND_PLAY);
        // The flag follows the latest phase, so the fight must still be on after these 12 s.
        menu.Run.Frames(120, 0.1f);
        Assert.True(isFighting);
        Assert.Equal("boss", Sound.StateOf("music"));
    }
}
