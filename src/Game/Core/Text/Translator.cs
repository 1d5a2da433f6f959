namespace Tumbrix.Core;

/// <summary>Keeps the text beside it in the player's language.</summary>
public sealed class Translator : Component
{
    public string Key = "";

    /// <summary>What stands around the text, as in "{0}:".</summary>
    public string Format = "{0}";

    private Text m_TextMesh = null!;

    protected override void OnCreate()
    {
        m_TextMesh = Get<Text>()!;
        Localization.LanguageChanged.Listen(this, Translate, now: true);
    }

    public void Translate() =>
        m_TextMesh.Value = string.Format(System.Globalization.CultureInfo.InvariantCulture, Format, Localization.GetTranslation(Key));

    /// <summary>Begins at the side where the language begins.</summary>
    public void UpdateRightToLeft()
    {
        m_TextMesh.RightToLeft = Localization.IsRightToLeftLanguage;
        m_TextMesh.Align = Localization.IsRightToLeftLanguage ? Align.Right : Align.Left;
    }
}
