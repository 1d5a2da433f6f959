using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>The ribbon over a result. What it says depends on how the fight came about.</summary>
public sealed class MatchTitles : Component
{
    /// <summary>Text keys: of an ordinary fight, a revenge, a counter-attack and a direct attack.</summary>
    public string[] Titles = [];
    public string Panel = "ribbon-won",
        Tail = "pictures/ribbon-won",
        Letters = "ribbon";

    private Text[] m_Titles = [];

    protected override void Build(Builder b)
    {
        b.Size(1080, 190)
            .Turn(new Vector3(0, 0, 2))
            .Child("Left", c => c.Size(220, 140).At(-410, -20).Turn(new Vector3(0, 0, 6)).Image(Tail, size: new(220, 140)))
            .Child("Right", c =>
                c.Size(220, 140).At(410, -20).Turn(new Vector3(0, 0, -6)).Scale(new Vector3(-1, 1, 1)).Image(Tail, size: new(220, 140))
            )
            .Child("Front", c => c.Size(840, 176).Panel(Panel));
        m_Titles = new Text[Titles.Length];
        for (int i = 0; i < m_Titles.Length; i++)
            // Two lines would stand over the ribbon's edges.
            b.Text(
                out m_Titles[i],
                Letters,
                t => (t.Value, t.Shrink) = (Localization.GetTranslation(Titles[i]), 0.45f),
                size: new(780, 150),
                name: $"Title{i}"
            );
    }

    public void Show(TruePvpAttackType attackType)
    {
        int shown = attackType switch
        {
            TruePvpAttackType.Revenge => 1,
            TruePvpAttackType.CounterAttack => 2,
            TruePvpAttackType.DirectAttack => 3,
            _ => 0,
        };
        for (int i = 0; i < m_Titles.Length; i++)
            m_Titles[i].Active = i == shown;
    }
}
