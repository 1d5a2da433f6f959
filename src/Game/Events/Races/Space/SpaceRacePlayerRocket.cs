/*
 * Builds a rocket around a racer's face and moves its parts by the clock. BuildHull sets the face
 * and the rank that RacerView works with, and IsPlayer decides the size, the picture and the
 * number of puffs. Fly must be called in each frame to keep hull and puffs moving, while
 * ShowPlaces sets the sign.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>A racer in the porthole of his rocket. It hovers, and trails puffs that grow longer while it flies.</summary>
public sealed class SpaceRacePlayerRocket : RacerView
{
    private const string RivalPicture = "pictures/features/rocket-rival";

    /// <summary>
    /// Read while building, so it must be set before Build runs.
    /// </summary>
    public bool IsPlayer;

    private readonly List<Panel> m_Puffs = [];
    private readonly float m_Phase = Rng.Float(0, 10);
    private Node m_Hull = null!,
        m_Company = null!;

    private float Width => IsPlayer ? 208 : 116;

    protected override void Build(Builder b) => b.Size(0, 0).Child(out m_Hull, BuildHull);

    /// <param name="thrust">0 at rest, 1 at full speed.</param>
    public void Fly(float thrust)
    {
        // Taking the rest of an hour before the cast keeps the float fine enough for the quick
        // shake.
        float time = (float)(Time.Now % 3600) + m_Phase;
        m_Hull.Rect.Anchored = new(3 * thrust * MathF.Sin(time * 40), 6 * MathF.Sin(time * 2));
        for (int i = 0; i < m_Puffs.Count; i++)
        {
            // A puff lives 1 / 0.7, or about 1.4 seconds, and the puffs are spread evenly over
            // that: five are 0.2 apart.
            float age = (time * 0.7f + i / (float)m_Puffs.Count) % 1;
            // Near age 1 the player's puff is 1.95 widths down at rest and 2.95 at full thrust, a
            // rival's 1.4 and 1.85.
            m_Puffs[i].Rect.Anchored = new(i % 2 == 0 ? -5 : 7, -Width * (0.95f + age * (IsPlayer ? 1 : 0.45f) * (1 + thrust)));
            m_Puffs[i].Scale = new(1 - 0.6f * age);
            // Alpha reaches 0 at age 1, so the jump back to the start of the trail is not seen.
            m_Puffs[i].Alpha = 0.9f * (1 - age * age);
        }
    }

    /// <summary>Who stands for several wears their sign over the nose, clear of the player's, and has two of them at his sides.</summary>
    public void ShowPlaces(int first, int last)
    {
        m_Rank.Show(first, last);
        m_Company.Active = first != last;
        m_Rank.Rect.Anchored = first == last ? new(Width * 0.33f, Width * 0.48f) : new(Width * 0.09f, Width * 0.62f);
    }

    private void BuildHull(Builder b)
    {
        float face = Width * 0.42f;
        b.Size(0, 0);
        // Puffs and companions are added before the rocket's own picture, so that they lie behind
        // it.
        for (int i = 0; i < (IsPlayer ? 5 : 2); i++)
            b.Child("Puff", c => m_Puffs.Add(c.Size(Width * 0.25f, Width * 0.25f).Panel("race-puff").Node.Get<Panel>()!));
        b.Child(out m_Company, c =>
        {
            foreach (int side in new[] { -1, 1 })
                c.Image(RivalPicture, size: new Vector2(Width, Width / 0.6f) * 0.62f, at: new(side * Width * 0.36f, -Width * 0.08f));
        });
        b.Image(IsPlayer ? "pictures/features/rocket-own" : RivalPicture, size: new(Width, Width / 0.6f), at: new(0, -Width * 0.11f))
            .Child("Porthole", c => c.Size(face + 12, face + 12).Panel("race-porthole"))
            .Image(out m_Face, values: i => i.Radius = face / 2, size: new(face))
            .Piece(out m_Rank, at: new(Width * 0.33f, Width * 0.48f));
        m_Rank.Scale = new(IsPlayer ? 1.3f : 0.9f);
        if (IsPlayer)
            b.Label("number", "Kit_You", size: new(200, 56), at: new(0, Width * 0.84f));
    }
}
