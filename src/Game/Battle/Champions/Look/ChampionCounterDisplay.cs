using System.Globalization;
using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>What a champion has gathered, of what he can. Before his first catch it would read as no life left.</summary>
public sealed class ChampionCounterDisplay : Component
{
    public string CounterFormat = "{0}/{1}";

    private Text m_CounterText = null!;

    protected override void Build(Builder b) => b.Size(640, 100).At(0, 66).Text(out m_CounterText, "title");

    public void SetCounter(int current, int max) =>
        m_CounterText.Value = current > 0 ? string.Format(CultureInfo.InvariantCulture, CounterFormat, current, max) : "";

    /// <summary>Why he gathers nobody in the middle of a crowd.</summary>
    public void ShowSlippery() => m_CounterText.Value = Localization.GetTranslation("Champion_Slippery");
}
