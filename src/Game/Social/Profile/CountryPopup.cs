/*
 * Lets the player search the countries and store one, or none, in his profile. Each change of the
 * search text runs Show, which filters and sorts the countries into m_Found and fills the list
 * from it. A tap on a row, Enter with a single result and the button for no flag all end in
 * Choose, which updates the profile and closes the popup.
 */
using System.Globalization;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>The player picks the flag that stands beside his name.</summary>
public sealed class CountryPopup : UIScreen
{
    [Inject]
    private AvatarSpriteService m_Avatars = null!;

    [Inject]
    private PlayerProfileManager m_Profiles = null!;

    private TextInput m_Search = null!;
    private Button m_NoFlag = null!;
    private InfiniteScrollContent<CountryRow> m_List = null!;
    /// <summary>
    /// The result of the last search, in the order of the rows. ChooseOnlyOne reads it as well as
    /// the list.
    /// </summary>
    private List<(string Code, string Name)> m_Found = [];

    protected override void Build(Builder b) =>
        b.EventPopup(out _, this, "blue", "Profile_Country", headHeight: EventPopup.LowBanner, body: c =>
            c.TextInput(out m_Search, Localization.GetTranslation("Profile_Search"), size: new(890, 96))
                .Line(4, _ => { })
                .List(out m_List, height: 1040)
                .Button(out m_NoFlag, "small", Localization.GetTranslation("Profile_NoFlag"))
        );

    protected override void OnCreated()
    {
        m_Search.Changed += Show;
        m_Search.Submitted += _ => ChooseOnlyOne();
        m_NoFlag.OnClick(() => Choose(""));
    }

    protected override void OnOpening()
    {
        m_Search.Value = "";
        // Offered only to a player who has a flag to remove.
        m_NoFlag.Active = !string.IsNullOrEmpty(m_Profiles.PlayerProfile.CountryCode);
        Show("");
    }

    /// <summary>
    /// A country stays if its name holds the search text anywhere, or if one of its other names has
    /// a word that begins with it: IsAlsoCalled puts a space before both texts, so "us" finds "USA"
    /// but "sa" does not. An empty search keeps all countries.
    /// </summary>
    private void Show(string search)
    {
        string? own = m_Profiles.PlayerProfile.CountryCode;
        // The translated name is searched and shown, with the name from the country table where no
        // translation exists. True sorts after false, hence the descending order to put names that
        // begin with the search first: "in" lists India before Argentina, though the alphabet has
        // them the other way round.
        m_Found = m_Avatars
            .Countries.Select(country => (Code: country.Key, Name: TextOf("Country_" + country.Key) ?? country.Value))
            .Where(country => Holds(country.Name, search.Trim()) || IsAlsoCalled(country.Code, search.Trim()))
            .OrderByDescending(country => Begins(country.Name, search.Trim()))
            .ThenBy(country => country.Name, StringComparer.InvariantCultureIgnoreCase)
            .ToList();
        // m_Found must be replaced before this call, as the callback looks up its row by index
        // there. The code is copied to a local, so a row's tap keeps the country it shows.
        m_List.Init(m_Found.Count, (row, i) =>
        {
            var (code, name) = m_Found[i];
            row.Show(name, code, isOwn: code == own, () => Choose(code));
        });
        // The index is -1 when the player has no country or the search has filtered it out.
        m_List.FocusTo(m_Found.FindIndex(country => country.Code == own), EFocusType.Center);
    }

    /// <summary>Who types "espana" finds España.</summary>
    private static bool Holds(string name, string search) =>
        CultureInfo.InvariantCulture.CompareInfo.IndexOf(name, search, CompareOptions.IgnoreCase | CompareOptions.IgnoreNonSpace) >= 0;

    /// <summary>
    /// Uses the same options as Holds, so that a name found without its accents is also ranked
    /// without them.
    /// </summary>
    private static bool Begins(string name, string search) =>
        CultureInfo.InvariantCulture.CompareInfo.IsPrefix(name, search, CompareOptions.IgnoreCase | CompareOptions.IgnoreNonSpace);

    /// <summary>Who types "USA" or "England" finds his flag, too.</summary>
    private static bool IsAlsoCalled(string code, string search) => Holds(" " + TextOf("CountryAlso_" + code), " " + search);

    /// <summary>
    /// Null for a missing key lets Show fall back to another name; in IsAlsoCalled it joins as
    /// nothing, so a country without other names matches no typed word there.
    /// </summary>
    private static string? TextOf(string key) => Localization.KeyExist(key) ? Localization.GetTranslation(key) : null;

    /// <summary>Who has typed until one country is left goes on with Enter.</summary>
    private void ChooseOnlyOne()
    {
        // Matches a list of exactly one. With none or several, the focus returns to the input so
        // that typing can go on.
        if (m_Found is [var country])
            Choose(country.Code);
        else
            m_Search.Focus();
    }

    /// <summary>
    /// An empty code stands for no flag. Name and avatar are passed back unchanged, because the
    /// update takes all three.
    /// </summary>
    private void Choose(string code)
    {
        m_Profiles.UpdateUserProfile(m_Profiles.PlayerProfile.Name, m_Profiles.PlayerProfile.AvatarId, code);
        UI_Close();
    }

    private sealed class CountryRow : Component
    {
        private Button m_Plate = null!;
        private NameTag m_Country = null!;

        protected override void Build(Builder b)
        {
            b.Strip(Align.Top, 96)
                .PressablePlate(out m_Plate, c => c.Row(r => r.Use(out m_Country), pad: new Edges(30, 8, 30, 0), align: Align.Left));
            m_Country.Get<Row>()!.Reverse = true;
        }

        public void Show(string name, string code, bool isOwn, Action choose)
        {
            m_Country.Show(name, code);
            // Set in both cases, so a row that is filled again for another country does not keep
            // the mark of the player's own.
            m_Plate.Panel!.Style = isOwn ? "plate-own" : "plate";
            m_Plate.EnableWith(choose);
        }
    }
}
