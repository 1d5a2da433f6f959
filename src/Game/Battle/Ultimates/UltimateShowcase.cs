/*
 * Equips the given card, creates a round of two chunks and loads the gameplay scene, then feeds
 * the charge found in that scene's own Instantiator. The card and the round are set before the
 * load, so that the scene starts with them. The showcases below differ only in the card they pass.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shell;

namespace Tumbrix.Battle;

/// <summary>A real level with an ultimate that is charged again as soon as it has struck.</summary>
public abstract class UltimateShowcase(string card) : Component
{
    [Inject]
    private ArmoryManager m_Armory = null!;

    [Inject]
    private RoundManager m_Rounds = null!;

    private UltimateProgressController? m_Charge;

    protected override void OnStart()
    {
        new DeckCheats(m_Armory).Equip = card;
        m_Rounds.CreateRound(new([new("chunks/siege"), new("chunks/fort")]), match: null);
        Scenes.Load(SceneNumbers.Gameplay).Completed += load =>
        {
            Scenes.Active = load.Scene;
            m_Charge = load.Scene!.Instantiator.Resolve<UltimateProgressController>();
        };
    }

    /// <summary>
    /// Fills the charge from 0 to 1 in two seconds; until the scene has loaded there is no charge
    /// and nothing happens.
    /// </summary>
    protected override void OnUpdate() => m_Charge?.IncreaseUltimateProgress(Time.Delta / 2);
}

[Showcase("ultimate-marbles", Services = typeof(Trial))]
internal sealed class MarblesShowcase() : UltimateShowcase("marbles");

[Showcase("ultimate-gale", Services = typeof(Trial))]
internal sealed class GaleShowcase() : UltimateShowcase("gale");

[Showcase("ultimate-windup", Services = typeof(Trial))]
internal sealed class WindupShowcase() : UltimateShowcase("windup");

[Showcase("ultimate-rainbow", Services = typeof(Trial))]
internal sealed class RainbowShowcase() : UltimateShowcase("rainbow");
