/*
 * Lists the avatars in a grid and stores the one that is tapped. Init fills one cell per avatar,
 * hides the cells left over, marks the profile's avatar and scrolls to it. A tap comes back
 * through Choose, which moves the mark and then updates the profile.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>All avatars. A tap puts one on.</summary>
public sealed class AvatarSelection : Component
{
    [Inject]
    private CustomizationManager m_Customization = null!;

    [Inject]
    private CustomizationConfiguration m_Config = null!;

    [Inject]
    private PlayerProfileManager m_Profiles = null!;

    [Inject]
    private IAvatars m_Pictures = null!;

    /// <summary>
    /// Cells are kept and refilled by later calls of Init. With 12 cells and 10 avatars, the last
    /// two are hidden, not destroyed.
    /// </summary>
    private readonly List<AvatarContainer> m_Cells = [];
    private Scroll m_Scroll = null!;
    private Grid m_Grid = null!;

    protected override void Build(Builder b) =>
        b.Fill()
            .Flex(1, 1)
            .ScrollColumn(out m_Scroll, c => c.Grid(out m_Grid, g => g.Flex(), cell: new(330, 350), columns: 3, pad: new Edges(0, 0, 0, 16)));

    public void Init()
    {
        var profile = m_Profiles.PlayerProfile;
        int count = 0;
        // The picture from the profile's URL takes the first cell, has no condition and is never
        // marked as new.
        if (m_Config.ShowUrlAvatars && !string.IsNullOrEmpty(profile.AvatarUrl))
            Add(AvatarData.FromUrl(profile.AvatarUrl), isNew: false, null);
        foreach (var avatar in m_Customization.Avatars)
        {
            string? condition = avatar.IsUnlocked ? null : m_Customization.GetUnlockConditionText(avatar.Config);
            Add(AvatarData.FromAvatar(avatar.Config.AvatarId), avatar.IsNew, condition);
        }
        for (int i = 0; i < m_Cells.Count; i++)
            m_Cells[i].Active = i < count;
        // Select needs the filled cells, so it runs after the loops, and its result tells the
        // scroll where to go.
        m_Scroll.FocusTo(Select(profile.AvatarId));
        // Comes after the cells have taken their IsNew values; marking them earlier could lose the
        // badges of this visit.
        m_Customization.MarkAvatarsAsNotified();

        void Add(AvatarData avatar, bool isNew, string? condition)
        {
            // Grows the list only when count has used up the cells that exist.
            if (count == m_Cells.Count)
                m_Cells.Add(Create<AvatarContainer>(m_Grid));
            m_Cells[count++].Init(avatar, m_Pictures.GetAvatarSprite(avatar), isNew, condition, Choose);
        }
    }

    private AvatarContainer Select(string? avatarId)
    {
        // An id that no cell carries falls back to the first cell, so at least one avatar must
        // have been added.
        var chosen = m_Cells.Find(cell => cell.AvatarData.AvatarId == avatarId) ?? m_Cells[0];
        foreach (var cell in m_Cells)
            cell.SetSelected(cell == chosen);
        return chosen;
    }

    private void Choose(AvatarData avatar)
    {
        Select(avatar.AvatarId);
        // The update takes all three values, so name and country are passed back as they are.
        m_Profiles.UpdateUserProfile(m_Profiles.PlayerProfile.Name, avatar.AvatarId, m_Profiles.PlayerProfile.CountryCode);
    }
}
