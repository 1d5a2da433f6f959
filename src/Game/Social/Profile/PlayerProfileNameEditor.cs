/*
 * Shows the player's name with a pencil button, and swaps both for a text field and an OK button
 * while he edits. EnterEditMode fills and focuses the field, OnTyped cleans the text as it comes,
 * and then ExitEditMode sends it to PlayerProfileManager or CancelEdit drops it. The field's
 * Active flag is the record of the mode: SetEditing writes it, IsEditing and ExitEditMode read it.
 * Saving doesn't redraw the tag; Refresh does, on enabling and on each OnPlayerProfileDataUpdated.
 */
using System.Text;
using System.Text.RegularExpressions;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>The player's name, which he can change in place.</summary>
public sealed partial class PlayerProfileNameEditor : Component
{
    private const int LongestName = 16;
    private const float Width = 440,
        Line = 110;

    /// <summary>Any letter may be typed; the server still judges the name.</summary>
    public bool IgnoreTextValidation;

    [Inject]
    private PlayerProfileManager m_Profiles = null!;

    private NameTag m_UserName = null!;
    private TextInput m_NameInput = null!;
    private Button m_EditName = null!,
        m_SaveName = null!;

    public bool IsEditing => m_NameInput.Active;

    protected override void Build(Builder b) =>
        b.Size(Width, 240)
            .Piece(
                out m_UserName,
                x =>
                {
                    x.TextStyle = "name-member";
                    x.TextSize = 76;
                    x.ShowsFlag = false;
                },
                new(Width, Line),
                pin: Align.TopLeft
            )
            .TextInput(
                out m_NameInput,
                Localization.GetTranslation("Profile_NameHint"),
                x => x.Most = LongestName,
                new(Width, Line - 14),
                pin: Align.TopLeft
            )
            .Button(out m_EditName, "small", icon: "icons/profile-pencil", size: new(120, 96), at: new(6, 14), pin: Align.BottomLeft)
            .Button(
                out m_SaveName,
                "small-confirm",
                Localization.GetTranslation("Common_Ok"),
                size: new(120, 96),
                at: new(6, 14),
                pin: Align.BottomLeft
            );

    protected override void OnCreate()
    {
        m_EditName.OnClick(EnterEditMode);
        m_SaveName.OnClick(ExitEditMode);
        m_NameInput.Changed += OnTyped;
        m_NameInput.Submitted += _ => ExitEditMode();
    }

    protected override void OnEnable()
    {
        m_Profiles.OnPlayerProfileDataUpdated.Listen(WhileOn, Refresh);
        SetEditing(false);
        Refresh();
    }

    /// <summary>An empty field leaves the name as it was.</summary>
    public void ExitEditMode()
    {
        // OK, submitting and the closing of ProfileScreen all lead here, so a call after the edit
        // has ended must not send the name again.
        if (!m_NameInput.Active)
            return;
        m_NameInput.Unfocus();
        SetEditing(false);
        var profile = m_Profiles.PlayerProfile;
        if (m_NameInput.Value.Length > 0)
            m_Profiles.UpdateUserProfile(m_NameInput.Value, profile.AvatarId, profile.CountryCode);
    }

    /// <summary>What was typed is forgotten.</summary>
    public void CancelEdit()
    {
        m_NameInput.Unfocus();
        SetEditing(false);
    }

    /// <summary>
    /// Matches one letter outside the list, so Replace drops only the refused ones. Spaces and
    /// underscores are refused too.
    /// </summary>
    [GeneratedRegex(@"[^a-zA-Z0-9.!#+%:<>,()\\/$?\-]")]
    private static partial Regex Refused();

    private void EnterEditMode()
    {
        string name = m_Profiles.PlayerProfile.Name ?? "";
        SetEditing(true);
        // Starts blank for a default name or one that holds a refused letter, such as a space.
        m_NameInput.Value = Refused().IsMatch(name) || m_Profiles.IsDefaultName(name) ? "" : name;
        m_NameInput.Focus();
        m_NameInput.CaretToEnd();
    }

    /// <summary>Several letters may come in one frame: only the refused ones are dropped. An é is an e and its accent.</summary>
    private void OnTyped(string text)
    {
        // FormD doesn't take ß and œ apart, so they are spelled out first, or the filter would
        // drop them whole. "Zoë Groß" becomes "ZoeGross". The result holds nothing refused, so it
        // would pass this check unchanged.
        if (!IgnoreTextValidation && Refused().IsMatch(text))
            m_NameInput.Value = Refused().Replace(text.Replace("ß", "ss").Replace("œ", "oe").Normalize(NormalizationForm.FormD), "");
    }

    private void SetEditing(bool isEditing)
    {
        // Both pairs are pinned to the same corners, so one must go when the other comes.
        m_NameInput.Active = m_SaveName.Active = isEditing;
        m_UserName.Active = m_EditName.Active = !isEditing;
    }

    /// <summary>
    /// Touches the tag alone, so an update in the middle of an edit leaves the typed text be.
    /// </summary>
    private void Refresh() => m_UserName.Show(m_Profiles.PlayerProfile);
}
