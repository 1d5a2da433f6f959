/*
 * Puts a new random profile into a RivalUI ten times a second, from the moment it is enabled.
 */
namespace Tumbrix.Battle;

/// <summary>Faces and names run by while a rival is looked for.</summary>
public sealed class OpponentRoulette : Component
{
    public float TimeBetweenRivalRegen = 0.1f;

    [Inject]
    private RivalsGenerator m_RivalsGenerator = null!;

    private RivalUI m_RivalUi = null!;

    protected override void Build(Builder b) => b.Size(560, 372).Use(out m_RivalUi);

    protected override void OnEnable() => Run(Turn());

    private IEnumerator<Wait> Turn()
    {
        // Has no end of its own; a search of 0.75 seconds shows about eight faces.
        while (true)
        {
            m_RivalUi.RefreshVisual(m_RivalsGenerator.GetRandomRival(generic: Rng.Int(0, 2) == 0));
            yield return Wait.Seconds(TimeBetweenRivalRegen);
        }
    }
}
