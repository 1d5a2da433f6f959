using Tumbrix.Core;
using Tumbrix.Meta;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>The player's shields on the home page, and the empty places of those that he lacks. The domes over the base follow it.</summary>
public sealed class PlayerShieldUI : HomeScreenWidget
{
    public float HideShieldUiDelay = 0.5f;

    [Inject]
    private PlayerShields m_Shields = null!;

    [Inject]
    private MetaManager m_Meta = null!;

    private readonly Image[] m_Icons = new Image[PlayerShields.Most];
    private Group m_Group = null!;
    private Text m_Collected = null!;
    private Tween? m_NewsEnd;
    private int m_Shown;

    /// <summary>Always there, so that it hears of the first shield; until then it can't be seen.</summary>
    public override bool IsVisible => true;

    protected override void Build(Builder b) =>
        b.Size(200, 64)
            .Group(out m_Group)
            .Panel("pill", p => p.Radius = 32)
            .Row(r =>
            {
                for (int i = 0; i < m_Icons.Length; i++)
                    r.Image(out m_Icons[i], "icons/shield", size: new(58, 58), name: "Shield");
            })
            .Text(out m_Collected, "heading", size: new(240, 64));

    protected override void OnCreate()
    {
        m_Shields.OnShieldCountUpdated.Listen(this, OnCountUpdated);
        m_Shields.OnShieldCollectedWhenFullShields.Listen(this, OnFull);
    }

    protected override void ShowInternal()
    {
        PlaceNews();
        m_Collected.Value = "";
        if (!m_Shields.LastFromGameplay || m_Shields.GetCollectedShields() == 0)
            m_Shields.ResetShieldStates();
        m_Group.Alpha = m_Shields.AreKnown ? 1 : 0;
        Show(m_Shields.ShownCount, animate: false);
    }

    /// <summary>Beside the shields. In the city the settings' button is there, but nothing above.</summary>
    private void PlaceNews()
    {
        bool isInCity = m_Meta.MetaProgress.IsInCityMeta;
        m_Collected.Align = isInCity ? Align.Center : Align.Left;
        m_Collected.Rect.Anchored = isInCity ? new(0, 64) : new(232, 0);
    }

    /// <summary>Those won in the level light up one after the other.</summary>
    public IEnumerator<Wait> RefreshShieldsUi()
    {
        int shown = m_Shields.ShownCount,
            count = m_Shields.SavedShieldsCount;
        m_Shields.ResetShieldStates();
        m_Collected.Value = $"+{count - shown}";
        m_Collected.PopUp();
        while (shown < count)
        {
            yield return Wait.Seconds(0.35f);
            yield return Light(++shown);
        }
        if (count == PlayerShields.Most)
        {
            Tell(Localization.GetTranslation("Shields_Full"));
            yield break;
        }
        yield return Wait.Seconds(HideShieldUiDelay);
        m_Collected.Value = "";
    }

    private void OnCountUpdated(int count)
    {
        if (!ActiveInTree)
            return;
        m_Group.Alpha = 1;
        if (count > m_Shown)
            Light(count);
        else
            Show(count, animate: true);
    }

    /// <summary>A shield that finds no room is lost, and the player shall know why.</summary>
    private void OnFull(int count)
    {
        if (ActiveInTree)
            Tell(Localization.GetTranslation("Shields_Full"));
    }

    private void Tell(string news)
    {
        const float Seconds = 1.6f;
        m_Collected.Value = news;
        m_Collected.PopUp();
        m_NewsEnd?.Kill();
        m_NewsEnd = Tween.Later(Seconds, () => m_Collected.Value = "", owner: this);
    }

    private Tween Light(int count)
    {
        Show(count, animate: true);
        var icon = m_Icons[count - 1];
        icon.Scale = new(2.6f);
        return icon.ScaleTo(1, 0.4f).Ease(Ease.OutBounce);
    }

    private void Show(int count, bool animate)
    {
        m_Shown = count;
        for (int i = 0; i < m_Icons.Length; i++)
            m_Icons[i].Color = i < count ? Rgba.White : new(0, 0, 0, 0.35f);
        m_Meta.ShieldDomesController?.Show(count, animate);
    }
}
