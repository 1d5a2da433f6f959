namespace Tumbrix.UI;

/// <summary>The way into the settings.</summary>
public sealed class SettingsMenuControl : Component
{
    [Inject]
    private UIFrame m_UIFrame = null!;

    private Button m_SettingsButton = null!;

    protected override void Build(Builder b) => b.Size(104, 104).Button(out m_SettingsButton, "square", icon: "icons/gear");

    protected override void OnCreate() => m_SettingsButton.OnClick(() => m_UIFrame.Open<SettingsPopup>());
}
