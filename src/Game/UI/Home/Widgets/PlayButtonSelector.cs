using Tumbrix.Battle;
using Tumbrix.Core;

namespace Tumbrix.UI;

/// <summary>The way into the next level, which may be a bonus level. A press counts once for each visit of the main menu.</summary>
public sealed class PlayButtonSelector : Component
{
    private const string StartSound = "battleStart";

    [Inject]
    private BonusLevelManager m_BonusLevelManager = null!;

    [Inject]
    private PlayDoor m_Door = null!;

    private Button m_Play = null!,
        m_BonusPlay = null!;
    private bool m_IsButtonEnabled = true;

    protected override void Build(Builder b) =>
        b.Size(620, 188)
            .Button(out m_Play, "battle", Localization.GetTranslation("HomePlay_Button"), "icons/play", x => x.Sound = StartSound)
            .Button(out m_BonusPlay, "bonus", Localization.GetTranslation("HomePlay_Bonus"), "icons/chest", x => x.Sound = StartSound)
            // Now and then it reminds the player of itself.
            .Clip("Beckon", 5, k =>
                k.PunchScale("Play", new(0.035f), 2, at: 4.2f, seconds: 0.8f).PunchScale("BonusPlay", new(0.035f), 2, at: 4.2f, seconds: 0.8f).Loop()
            );

    protected override void OnCreate()
    {
        m_Play.OnClick(OnPlayButtonPressed);
        m_BonusPlay.OnClick(OnPlayButtonPressed);
        m_BonusLevelManager.IsBonusChanged.Listen(this, UpdateButtonType);
    }

    protected override void OnEnable()
    {
        UpdateButtonType();
        m_IsButtonEnabled = true;
        Anim.Play("Beckon");
    }

    public void OnPlayButtonPressed()
    {
        if (m_IsButtonEnabled)
            m_Door.Play(() => m_IsButtonEnabled = false);
    }

    /// <summary>A feature's own word for it; empty: the usual one.</summary>
    public void SetPlayButtonText(string text) => m_Play.Caption = text.Length > 0 ? text : Localization.GetTranslation("HomePlay_Button");

    private void UpdateButtonType()
    {
        m_Play.Active = !m_BonusLevelManager.BonusLevelFlag;
        m_BonusPlay.Active = m_BonusLevelManager.BonusLevelFlag;
    }
}
