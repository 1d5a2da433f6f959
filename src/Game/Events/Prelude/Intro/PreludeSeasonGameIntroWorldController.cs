/*
 * Shows portraits of random rivals, picked once on creation, and moves them around a picture of a
 * planet. Each frame advances one shared angle, from which the places of all portraits follow, so
 * their spacing stays even.
 */
using Tumbrix.Battle;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Faces of rivals circle the world.</summary>
public sealed class PreludeSeasonGameIntroWorldController : Component
{
    private const float Radius = 345,
        TurnsASecond = 0.025f;

    [Inject]
    private RivalsGenerator m_RivalsGenerator = null!;

    private readonly Portrait[] m_PlayerProfiles = new Portrait[10];
    private float m_Turns;

    protected override void Build(Builder b)
    {
        b.Size(2 * Radius, 2 * Radius).Image("pictures/features/planet-3", size: new(520));
        for (int i = 0; i < m_PlayerProfiles.Length; i++)
            b.Portrait(out m_PlayerProfiles[i], size: i % 2 == 0 ? 136 : 108, name: "Rival");
    }

    protected override void OnCreate()
    {
        foreach (var portrait in m_PlayerProfiles)
            portrait.Show(m_RivalsGenerator.GetRandomRival(generic: false).AvatarData);
    }

    protected override void OnUpdate()
    {
        // Counted in whole turns: at 0.025 a second, one round takes 40 seconds.
        m_Turns += TurnsASecond * Time.RealDelta;
        for (int i = 0; i < m_PlayerProfiles.Length; i++)
        {
            // At 0 turns, portrait 0 stands at (0, 345) and portrait 5, half a round on, at (0,
            // -345).
            var (sin, cos) = MathF.SinCos(MathF.Tau * (m_Turns + (float)i / m_PlayerProfiles.Length));
            m_PlayerProfiles[i].Rect.Anchored = new Vector2(sin, cos) * Radius;
        }
    }
}
