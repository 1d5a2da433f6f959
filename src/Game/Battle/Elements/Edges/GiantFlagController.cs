using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>The board with an enemy player's picture, on his first giant and on his forts. Where nobody is behind the team, there is none.</summary>
public sealed class GiantFlagController : Component
{
    /// <summary>Metres, whatever the size of its carrier and of the picture.</summary>
    private const float Height = 3.4f,
        ModelHeight = 2.65f,
        PictureSize = 0.9f;

    /// <summary>1 stands for the first rival.</summary>
    public int TeamId { get; set; } = 1;

    /// <summary>Empty where a chunk is opened alone.</summary>
    [Inject]
    private IReadOnlyList<MatchMaker> m_MatchMaker = null!;

    [Inject]
    private IReadOnlyList<IAvatars> m_Avatars = null!;

    private Model m_Board = null!;
    private SpriteRenderer m_PlayerProfileFlag = null!;

    protected override void Build(Builder b)
    {
        b.Model(out m_Board, "flag").Use(out m_PlayerProfileFlag);
        m_PlayerProfileFlag.SetParent(m_Board.Node.Find("flag/picture"));
        m_PlayerProfileFlag.LocalRotation = Maths.Euler.Yaw(180);
    }

    protected override void OnStart()
    {
        Scale = Scale / WorldScale * (Height / ModelHeight);
        TeamId = this.Above<Opponent>()?.TeamId ?? TeamId;
        TeamColorModifier.Paint(m_Board, TeamId);
        var match = m_MatchMaker.FirstOrDefault()?.CurrentMatch;
        if (match is null || match.GameMode == GameMode.Boss || match.Rivals is not { } rivals || TeamId < 1 || TeamId > rivals.Length)
        {
            Active = false;
            return;
        }
        if (m_Avatars.FirstOrDefault()?.GetAvatarSprite(rivals[TeamId - 1].UserProfile.AvatarData) is not { } picture)
            return;
        m_PlayerProfileFlag.Sprite = picture;
        m_PlayerProfileFlag.Scale = new(PictureSize * picture.PixelsPerUnit / MathF.Max(picture.Size.X, picture.Size.Y));
    }
}
