/*
 * Shows the player's card beside four rival cards that circle leftwards. Build makes the cards,
 * OnCreate fills them once with profiles, and OnLateUpdate works out each place afresh from
 * m_Travel. The queue looks endless because the same four come round again.
 */
using Tumbrix.Battle;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The player, and an endless queue of others that passes him by.</summary>
public sealed class RivalUiCarousel : Component
{
    private const int Cards = 4;
    private const float Pitch = 148,
        CardWidth = 140,
        CardsPerSecond = 0.6f;

    [Inject]
    private RivalsGenerator m_Generator = null!;

    [Inject]
    private PlayerProfileManager m_Profiles = null!;
    private readonly List<Card> m_Rivals = [];
    private Card m_Player = null!;
    private float m_Travel;

    protected override void Build(Builder b)
    {
        b.Strip(Align.Top, 220).Panel("well");
        m_Player = BuildCard(b);
        m_Player.Node.Rect.Anchored = new(36, 0);
        b.Label("heading", "Race_Versus", size: new(110, 70), at: new(186, 18), pin: Align.Left)
            .Child("Queue", c =>
            {
                c.Fill(new Edges(290, 0, 16, 0));
                for (int i = 0; i < Cards; i++)
                    m_Rivals.Add(BuildCard(c));
            });
    }

    protected override void OnCreate()
    {
        m_Player.Show(m_Profiles.PlayerProfile);
        foreach (var card in m_Rivals)
            card.Show(m_Generator.GetRandomRival(generic: true));
    }

    protected override void OnLateUpdate()
    {
        // At 0.6 cards a second a card needs 4 / 0.6, or about 6.7 seconds, for a full round.
        m_Travel += CardsPerSecond * Time.Delta;
        for (int i = 0; i < Cards; i++)
        {
            // Each grows out of the right end, and shrinks away at the left one.
            float place = Num.Repeat(i - m_Travel, Cards),
                size = Num.Clamp01(MathF.Min(place, Cards - place) / 0.7f);
            // The place runs from 4 down to 0, and the size is below 1 only within 0.7 of either
            // end. At place 0.35 the size is 0.5 and x is 0.35 * 148 - 0.5 * 70 = 16.8. At the
            // wrap from 0 to 4 the size is 0, which hides the jump.
            m_Rivals[i].Node.Scale = new(size);
            m_Rivals[i].Node.Rect.Anchored = new(place * Pitch - size * CardWidth / 2, 0);
        }
    }

    private static Card BuildCard(Builder b)
    {
        b.Child(out var card, c =>
            c.Size(CardWidth, 200)
                .Pin(Align.Left)
                .Portrait(out _, 128, at: new(0, 22))
                .Text(out _, "race-name", t => t.Rich = false, size: new(CardWidth - 12, 40), at: new(0, -74))
        );
        return new(card, card.Below<Portrait>(inactive: true)!, card.Below<Text>(inactive: true)!);
    }

    private sealed record Card(Node Node, Portrait Portrait, Text Name)
    {
        public void Show(UserProfile profile)
        {
            Portrait.Show(profile.AvatarData);
            // A profile without a name leaves the label empty.
            Name.Value = profile.ShownName ?? "";
        }
    }
}
