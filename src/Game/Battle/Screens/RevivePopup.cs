using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>The same chunk once more, for a video.</summary>
public sealed class RevivePopup : Component
{
    [Inject] private IAds m_Ads = null!;

    private RevivePopupProperties m_Properties = null!;
    private Text m_Message = null!, m_Resources = null!;
    private Button m_Revive = null!, m_Cancel = null!;

    protected override void Build(Builder b) => b.Fill().Panel("veil")
        .Child("Sheet", c => c.Size(860, 700).Panel("popup")
            .Text("paper-title", Localization.GetTranslation("Revive_Title"), size: new(780, 80), at: new(0, -70), pin: Align.Top)
            .Text(out m_Message, "body", t => t.Wrap = true, size: new(760, 160), at: new(0, -180), pin: Align.Top)
            .Text(out m_Resources, "paper-heading", size: new(760, 60), at: new(0, -20))
            .Button(out m_Revive, "video", Localization.GetTranslation("Revive_Revive"), "icons/video", size: new(560, 150), at: new(0, 210), pin: Align.Bottom)
            .Button(out m_Cancel, "tin", Localization.GetTranslation("Revive_GiveUp"), size: new(420, 110), at: new(0, 60), pin: Align.Bottom));

    public void Open(RevivePopupProperties properties)
    {
        m_Properties = properties;
        var tag = LevelTag.Read(properties.LevelTag);
        m_Message.Value = tag.ReviveKey is null ? Localization.GetTranslation("Revive_Text") : string.Format(Localization.GetTranslation(tag.ReviveKey), tag.ReviveArgument);
        m_Resources.Value = tag.Resources?.ToString("N0", System.Globalization.CultureInfo.InvariantCulture) ?? "";
        m_Revive.OnClick(() => m_Ads.ShowRewarded("Revive", earned => { if (earned) Leave(m_Properties.ReviveCallback); }));
        m_Cancel.OnClick(() => Leave(m_Properties.SkipCallback));
        Active = true;
    }

    private void Leave(Action next)
    {
        if (!Active) return;
        Active = false;
        next();
    }
}
