using Tumbrix.Core;

namespace Tumbrix.UI;

/// <summary>A picture, a sentence and "OK".</summary>
public abstract class NoticePopup(string titleKey, string textKey, string picture) : UIScreen
{
    protected override void Build(Builder b)
    {
        b.Sheet(this, 860, 720, Localization.GetTranslation(titleKey), canClose: false)
            .Image(picture, size: new(220), at: new(0, 110))
            .Label("note", textKey, size: new(740, 150), at: new(0, -90))
            .Button(out var ok, "neutral", Localization.GetTranslation("Common_Ok"), size: new(360, 120), at: new(0, 56), pin: Align.Bottom);
        ok.Name = "Ok";
        ok.OnClick(UI_Close);
    }
}

public sealed class InternetRequiredPopup() : NoticePopup("InternetRequired_Title", "InternetRequired_Text", "icons/offline");

public sealed class ErrorPopup() : NoticePopup("ErrorPopup_Title", "ErrorPopup_Text", "pictures/fallen");
