/*
 * Shows the end of a level as a popup over a veil, with two counters and a button home. Open sets
 * the title and banner for a win or a loss, zeroes the counters and starts Present. That coroutine
 * fades in the veil, grows the sheet, reports to onPresented and then hands over the sums one
 * after the other, with the button last.
 */
using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>The end of a level: won or lost, what it brought, and the way home.</summary>
public sealed class ResultScreen : Component
{
    private Node m_Veil = null!, m_Sheet = null!, m_Banner = null!;
    private Text m_Title = null!;
    private Panel m_BannerPanel = null!;
    private Counter m_Coins = null!, m_Bricks = null!;
    private Button m_Home = null!;

    protected override void Build(Builder b) => b.Fill()
        .Child(out m_Veil, c => c.Fill().Panel("veil").Group(out _))
        .Child(out m_Sheet, c => c.Size(900, 620).At(0, -40).Panel("popup")
            .Child(out m_Banner, x => x.Size(820, 170).Pin(Align.Top).At(0, 90).Panel(out m_BannerPanel, "leaf").Text(out m_Title, "title", size: new(760, 120)))
            .Text("paper-heading", Localization.GetTranslation("Battle_YouWon"), size: new(800, 60), at: new(0, -130), pin: Align.Top)
            .Row(r => r.Use(out m_Coins).Use(out m_Bricks, x => x.Icon = "icons/brick"), gap: 60, size: new(800, 110), at: new(0, 10)))
        .Button(out m_Home, "play", Localization.GetTranslation("Battle_Continue"), size: new(560, 170), at: new(0, 160), pin: Align.Bottom);

    public void Open(bool isWon, int coins, int bricks, Action onHome, Action onPresented)
    {
        Active = true;
        m_Title.Value = Localization.GetTranslation(isWon ? "Battle_Victory" : "Battle_Defeat");
        m_BannerPanel.Style = isWon ? "leaf" : "red";
        m_Coins.Set(0);
        m_Bricks.Set(0);
        // The screen switches itself off before onHome runs, so a callback that opens it again is
        // not undone.
        m_Home.OnClick(() => { Active = false; onHome(); });
        Run(Present(coins, bricks, onPresented));
    }

    private IEnumerator<Wait> Present(int coins, int bricks, Action onPresented)
    {
        var veil = m_Veil.Get<Group>()!;
        veil.Alpha = 0;
        // Both shrink to nothing before the veil fades in; the sheet grows right after it, the
        // button only when both sums are given.
        m_Sheet.Scale = m_Home.Scale = default;
        yield return Tween.Value(0, 1, 0.25f, alpha => veil.Alpha = alpha, owner: this);
        yield return m_Sheet.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
        // Comes after the fade and the sheet's growth, 0.25 + 0.3 seconds in, when the veil is
        // fully there.
        onPresented();
        m_Coins.Value = coins;
        yield return Wait.Seconds(0.2f);
        m_Bricks.Value = bricks;
        yield return Wait.Seconds(0.2f);
        yield return m_Home.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
    }
}
