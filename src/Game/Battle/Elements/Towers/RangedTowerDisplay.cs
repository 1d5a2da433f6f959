/*
 * Builds two views on one canvas in the world, both hidden until the tower first reports.
 * RangedTowerConquerable calls ShowConquest when it is activated and after each unit that enters
 * while it is neutral, then ShowHealth once a side has won it and at each hit. The display keeps
 * no counts itself.
 */
namespace Tumbrix.Battle;

/// <summary>On the wall of a gun tower: how far each side has come with it, and later its health.</summary>
public sealed class RangedTowerDisplay : Component
{
    /// <summary>Metres for a canvas unit.</summary>
    private const float Unit = 0.012f;

    /// <summary>Metres before it, within which no gate's post hides it.</summary>
    private const float Clearance = 6;

    private Node m_Bars = null!;
    private Panel m_AlliesProgressBar = null!,
        m_EnemiesProgressBar = null!,
        m_Health = null!;
    private Text m_Missing = null!,
        m_HealthText = null!;

    /// <summary>
    /// Sizes inside are canvas units: the 220 by 84 of the bars come to about 2.6 by 1 metres. The
    /// insets leave the allies' fill 44 of that height and the enemies' 16.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Scale(Unit)
            .Canvas(
                c =>
                    c.Child(out m_Bars, bars =>
                            bars.Size(220, 84)
                                .Panel("charge-bar")
                                .Child("Allies", bar =>
                                    bar.Fill(new Edges(10, 10, 10, 30)).Panel(out m_AlliesProgressBar, "bar-fill", p => p.Face = Palette.Of("blue"))
                                )
                                .Child("Enemies", bar =>
                                    bar.Fill(new Edges(10, 58, 10, 10)).Panel(out m_EnemiesProgressBar, "bar-fill", p => p.Face = Palette.Of("red"))
                                )
                                .Text(out m_Missing, "heading", at: new(45, 0))
                                .Image("pictures/cards/mob", size: new(100, 100), at: new(-62, 8))
                                .Inactive()
                        )
                        .Child("Health", plate => plate.Size(150, 84).Panel(out m_Health, "tower").Text(out m_HealthText, "heading").Inactive())
                        .With<Billboard>(billboard => billboard.Over = Clearance),
                world: true
            );

    /// <summary>The number is what the player still has to send.</summary>
    public void ShowConquest(int allies, int enemies, int required)
    {
        m_Bars.Active = true;
        // The cast keeps the fraction: 12 of 30 fills 0.4. The tower keeps required at 1 or more,
        // so this never divides by zero.
        m_AlliesProgressBar.Fill = (float)allies / required;
        m_EnemiesProgressBar.Fill = (float)enemies / required;
        // A champion can overshoot, as 25 + 10 of 30 does; the number then stays at 0.
        m_Missing.Number = Math.Max(0, required - allies);
    }

    public void ShowHealth(int health, int teamId)
    {
        // Conquest ends the race, so the plate takes the place of the bars.
        m_Bars.Active = false;
        m_Health.Active = true;
        m_Health.Face = Palette.Of(teamId == 0 ? "blue" : "red");
        m_HealthText.Number = health;
    }
}
