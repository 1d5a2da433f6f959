using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>Names a level that plays by rules of its own, when its first fight begins.</summary>
public sealed class SpecialLevelTitles : Component
{
    private static readonly Dictionary<GameMode, string> s_Titles = new()
    {
        [GameMode.Boss] = "Battle_Boss",
        [GameMode.Bonus] = "Battle_Bonus",
        [GameMode.MultiFaction] = "Battle_TwoTeams",
    };

    private Text m_Title = null!;
    private string m_Suffix = "";

    protected override void Build(Builder b) =>
        b.Text(out m_Title, "ribbon", size: new(1000, 170))
            .Clip("Appear", 2, k => k.ScaleTo("Title", 1, Ease.OutBack, from: 0, seconds: 0.35f)
                    .ScaleTo("Title", 0, Ease.InSine, from: 1, at: 1.8f, seconds: 0.2f)
                    // Who aims at once would have it before his eyes for as long as time is slow.
                    .On(Clock.Real));

    protected override void OnEnable() => m_Title.Scale = default;

    public void AddToTitle(string suffix) => m_Suffix = suffix;

    public void ShowSpecialTitleFromTags(GameMode mode)
    {
        if (!s_Titles.TryGetValue(mode, out string? title))
            return;
        m_Title.Value = Localization.Compose(() => Localization.GetTranslation(title) + m_Suffix);
        Anim.Play("Appear");
        Sound.Post(mode == GameMode.Bonus ? "bonusLevel" : "bossLevel", this);
    }
}
