using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>One number of a card, and what the next level makes of it.</summary>
public sealed class ArmoryCardDetailStatElementController : Component
{
    private Image m_Icon = null!;
    private Text m_StatName = null!,
        m_StatValue = null!;

    protected override void Build(Builder b) =>
        b.Strip(Align.Top, 92)
            .Panel("well")
            .Image(out m_Icon, size: new(68, 68), at: new(20, 0), pin: Align.Left)
            .Label(out m_StatName, "strong", "", Align.Left, new(310, 70), new(108, 0), Align.Left)
            .Label(out m_StatValue, "amount", "", Align.Right, new(380, 70), new(-28, 0), Align.Right);

    /// <summary>"640 › 656". The next value is green when the copies for it are there, and stays away when it reads the same.</summary>
    public static string ValueText(float value, float? next, CardVisualNumberStyle style, bool canBeUpgraded)
    {
        string now = style.Format(value),
            then = style.Format(next ?? value);
        return then == now ? now : $"{now} <color={(canBeUpgraded ? "#1F9A58" : "#7C8CB3")}>› {then}</color>";
    }

    public void Show(ArmoryCardStatData stat, bool showsNext)
    {
        m_Icon.Sprite = stat.Definition.StatIcon;
        m_StatName.Value = Localization.GetTranslation(stat.Definition.CardDetailStatKey);
        m_StatValue.Value = ValueText(stat.Value, showsNext ? stat.NextLevelValue : null, stat.Definition.NumberStyle, stat.CanBeUpgraded);
    }
}
