/*
 * Gives a tester coins and switches the sounds and giant enemies, each control acting directly on
 * a manager or on the opponent controller's static setting.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.DevTools;

public sealed class MiscPanel : CheatsPanel
{
    private const int CoinsToAdd = 10_000;

    [Inject]
    private AudioManager m_Audio = null!;

    [Inject]
    private CurrencyManager m_Currency = null!;

    private Toggle m_Sounds = null!;

    protected override void BuildLines(Builder b) =>
        b.Entry("Coins", r => r.Command("Add coins", () => m_Currency.AddCoins(CoinsToAdd, EGameLocation.cheating)))
            .Switch(out m_Sounds, "Sounds", true, on => m_Audio.SetSoundVolume(on ? 100 : 0))
            .Switch(out _, "Enemy giants", OpponentController.UseGiantEnemies, on => OpponentController.UseGiantEnemies = on);

    /// <summary>
    /// The switch is built as on, so it takes the audio manager's state here.
    /// </summary>
    protected override void OnCreate() => m_Sounds.SetQuietly(m_Audio.IsFeatureEnabled);
}
