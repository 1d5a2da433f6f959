using Tumbrix.Progression;

namespace Tumbrix.UI;

/// <summary>A line of a ranking: place, picture, name, score, and at its end a button or "You". Derive from it to put more before the end.</summary>
public class PlayerRow : Component
{
    public const float Height = 112;

    public string ScoreIcon = "icons/star",
        ActionIcon = "icons/attack";

    /// <summary>Off where no row of the list has a button: the score then stands at the end.</summary>
    public bool HasEnd = true;

    private Button m_Plate = null!,
        m_Action = null!;
    private RankMedal m_Rank = null!;
    private Portrait m_Portrait = null!;
    private NameTag m_Player = null!;
    private IconAmount m_Score = null!;
    private Text m_You = null!;

    public Panel Plate => m_Plate.Panel!;

    public RankMedal Rank => m_Rank;

    public Portrait Portrait => m_Portrait;

    public IconAmount Score => m_Score;

    protected override void Build(Builder b)
    {
        b.Strip(Align.Top, Height).PressablePlate(out m_Plate, c => c.Row(BuildLine, gap: 18, pad: new Edges(12, 8, 22, 0)));
        m_Player.Rect.Flexible = new(1, 0);
        m_Score.Rect.Min = new(196, -1);
        m_You.Color = Palette.Of("leafDark");
    }

    /// <summary>Stands between the score and the end.</summary>
    protected virtual void BuildMore(Builder b) { }

    /// <summary>Places count from 1. The handlers of the player who stood here before are gone.</summary>
    public void Show(int rank, UserProfile player, int score, bool? isOwn = null)
    {
        bool own = isOwn ?? player.IsPlayer;
        Plate.Style =
            own ? "plate-own"
            : RankMedal.MetalOf(rank) is { } metal ? "plate-" + metal
            : "plate";
        m_Rank.Show(rank);
        m_Portrait.Show(player.AvatarData);
        m_Player.Show(player);
        m_Score.Value = score;
        // A player who has not chosen a name is called "You" already.
        m_You.Active = own && player.Name != m_You.Value;
        m_Action.Active = false;
        m_Plate.Enabled = false;
    }

    /// <summary>Shows the button at the end.</summary>
    public void OnAction(Action handler)
    {
        m_You.Active = false;
        m_Action.Active = true;
        m_Action.OnClick(handler);
    }

    public void OnClick(Action handler) => m_Plate.EnableWith(handler);

    private void BuildLine(Builder b)
    {
        b.Use(out m_Rank).Use(out m_Portrait).Use(out m_Player).IconAmount(out m_Score, ScoreIcon);
        BuildMore(b);
        b.Child("End", c =>
        {
            c.Size(96, 76).Button(out m_Action, "low", icon: ActionIcon).Label(out m_You, "amount", "Kit_You", size: new(110, 60));
            c.Node.Active = HasEnd;
        });
    }
}
