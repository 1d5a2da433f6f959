using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>A racer's face and place, on a pin or in a rocket. Its pivot is the point that stands on the track.</summary>
public abstract class RacerView : Component
{
    protected Image m_Face = null!;
    protected RaceRank m_Rank = null!;

    [Inject]
    private IAvatars m_Avatars = null!;

    public RaceRank Rank => m_Rank;

    public void Show(AvatarData avatar) => m_Face.Sprite = m_Avatars.GetAvatarSprite(avatar);

    /// <summary>A grey face: he may be further by now.</summary>
    public void SetOfflineOverlay(bool isOffline) => m_Face.Grey = isOffline;
}
