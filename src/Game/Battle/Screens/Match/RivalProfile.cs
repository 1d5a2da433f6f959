/*
 * Keeps a small portrait of one rival, picked by index, in step with the current match. It shows
 * the match at hand when enabled and listens for new ones while it is on.
 */
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>One rival of the match, as long as the level lasts.</summary>
public sealed class RivalProfile : Component
{
    /// <summary>0 is the first.</summary>
    public int Rival;

    [Inject]
    private MatchMaker m_MatchMaker = null!;

    private RivalUI m_RivalUI = null!;

    protected override void Build(Builder b) =>
        b.Size(230, 154)
            .Use(out m_RivalUI, x =>
            {
                // The text sizes make up for the scale: a name of 76 appears at about 32.
                x.Scale = new(0.42f);
                x.NameSize = 76;
                x.LevelSize = 62;
                x.CardTypes = [CardType.Cannon, CardType.Mob, CardType.Champion];
            });

    protected override void OnEnable()
    {
        m_MatchMaker.OnMatchMakerSetup.Listen(WhileOn, Show);
        if (m_MatchMaker.CurrentMatch is { } match)
            Show(match);
        else
            m_RivalUI.Active = false;
    }

    private void Show(Match match)
    {
        // An index past the end hides the portrait: Rival 1 needs two rivals. Only the child is
        // hidden, so this component stays on and hears of the next match.
        m_RivalUI.Active = match.GameMode is not (GameMode.Boss or GameMode.CastleRaid) && match.Rivals is { } rivals && Rival < rivals.Length;
        if (m_RivalUI.Active)
            m_RivalUI.RefreshUI(match.Rivals![Rival]);
    }
}
