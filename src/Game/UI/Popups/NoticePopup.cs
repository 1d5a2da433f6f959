/*
 * Builds a popup from two translation keys, a picture and a look, so that a new notice needs only
 * a constructor call; its one answer closes it and reports nothing back.
 */
namespace Tumbrix.UI;

/// <summary>A picture, a sentence and "OK".</summary>
public abstract class NoticePopup(string titleKey, string textKey, string picture, string look = "blue") : UIScreen
{
    private Button m_Ok = null!;

    protected override void Build(Builder b) =>
        b.Notice(out _, this, look, titleKey, picture, c => c.Label("notice", textKey).Answer(out m_Ok, "neutral", "Common_Ok"));

    protected override void OnCreated() => m_Ok.OnClick(UI_Close);
}

public sealed class InternetRequiredPopup() : NoticePopup("InternetRequired_Title", "InternetRequired_Text", "icons/offline", "slate");

public sealed class DiskFullPopup() : NoticePopup("DiskFull_Title", "DiskFull_Text", "pictures/fallen", "coral");

/// <summary>
/// Busy and BrokenWait open this when work has thrown or an exception was logged.
/// </summary>
public sealed class ErrorPopup() : NoticePopup("ErrorPopup_Title", "ErrorPopup_Text", "pictures/fallen", "coral");
