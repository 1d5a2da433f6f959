using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>Lets the player's cards fly, one after the other, from the home page to their places before a match.</summary>
public sealed class MatchmakingAnimatedDecksContainer : Component
{
    public float MovementTime = 0.4f,
        DelayBetweenCards = 0.12f;

    [Inject]
    private ArmoryDeckFrontCardDataContainer m_FrontCardDataContainer = null!;

    private readonly Dictionary<CardType, CardController> m_Decks = [];
    private readonly List<Tween> m_Flights = [];

    protected override void Build(Builder b) => b.Fill();

    protected override void OnDisable()
    {
        m_Flights.ForEach(flight => flight.Finish());
        m_Flights.Clear();
    }

    /// <param name="targets">The cards at their places: each shows when its flying twin arrives.</param>
    public void TriggerAnimation(IReadOnlyDictionary<CardType, CardController> targets, float delay)
    {
        foreach (var (type, front) in m_FrontCardDataContainer.FrontCards)
        {
            if (!targets.TryGetValue(type, out var target) || target.CardData is null)
                continue;
            if (!m_Decks.TryGetValue(type, out var flying))
                m_Decks[type] = flying = Create(new Template<CardController>(card => card.IsFlat = true), this);
            flying.Active = true;
            flying.InitDeck(front.CardData, showLevel: true, null, forceIsUnlocked: false, null);
            flying.Position = front.CardPosition;
            target.Visual.Active = false;
            // The target is still coming to its place, so it is asked for anew in each frame.
            m_Flights.Add(
                Tween
                    .Value(0, 1, MovementTime, part => flying.Position = Vector3.Lerp(front.CardPosition, target.Position, part), this)
                    .After(delay + m_Flights.Count * DelayBetweenCards)
                    .Ease(Ease.InBack)
                    .Then(() => Land(flying, target))
            );
        }
    }

    public void OverrideCardVisual(CardData card) => m_Decks.GetValueOrDefault(card.CardType)?.OverrideArt(card);

    private void Land(CardController flying, CardController target)
    {
        flying.Active = false;
        target.Visual.Active = true;
        if (!ActiveInTree)
            return;
        target.Visual.PunchScale(new(0.18f), 0.25f, 1);
        Sound.Post("packCard", this);
    }
}
