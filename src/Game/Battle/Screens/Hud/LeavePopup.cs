using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <param name="losses">The keys of what to tell him.</param>
public sealed class LeavePopupProperties(Action onLeft, IReadOnlyList<string> losses) : ScreenPropertiesBase
{
    public Action OnLeft => onLeft;

    public string Losses => Localization.Compose(() => string.Join(' ', losses.Select(key => Localization.GetTranslation(key))));
}

/// <summary>Who leaves a fight may lose what he won in it, and wins in a row, so he is asked first. The fight waits for his answer.</summary>
public sealed class LeavePopup : UIScreen<LeavePopupProperties>
{
    [Inject]
    private TimeScaleManager m_Time = null!;

    private Text m_Losses = null!;
    private Button m_Home = null!,
        m_Stay = null!;

    protected override void Build(Builder b) =>
        b.With<SimpleScaleTransition>(t => Transition = t)
            .Notice(out _, null, "coral", "Leave_Title", "icons/home", c =>
                c.Label(out m_Losses, "notice", "")
                    .Line(KitLayout.AnswerHeight, r => r.Answer(out m_Home, "cancel", "Leave_Home").Answer(out m_Stay, "confirm", "Leave_Stay"))
            );

    protected override void OnCreated()
    {
        m_Stay.OnClick(UI_Close);
        m_Home.OnClick(() =>
        {
            UI_Close();
            Properties!.OnLeft();
        });
    }

    protected override void OnOpening() => m_Losses.Value = Properties!.Losses;

    protected override void OnEnable() => m_Time.AnimateToTimeScale(this, 0, 0);

    protected override void OnDisable() => m_Time.AnimateToTimeScale(this, 1, 0);
}
