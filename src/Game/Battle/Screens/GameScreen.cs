/*
 * Keeps the counters, the title, the pips and the steering hint of a level. It listens to the coin
 * and brick events from creation to destruction, not just while it is open, and Open then puts the
 * current totals in without counting. RefreshRounds draws the pips from the current level; Open
 * calls it, but nothing here listens for a new round, so it has to be called after one.
 */
using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>What stands over the arena while a level is played: the way home, what was won so far, and how many chunks are left.</summary>
public sealed class GameScreen : Component
{
    /// <summary>
    /// The pips are built once, before a level is known; a level with more chunks than this still
    /// shows six.
    /// </summary>
    private const int MostChunks = 6;

    [Inject] private GameplayRewardsManager m_Rewards = null!;
    [Inject] private GameplayCollectedBricks m_Collected = null!;
    [Inject] private LevelManager m_Levels = null!;

    private Button m_Home = null!;
    private Counter m_Coins = null!, m_Bricks = null!;
    private Text m_Title = null!;
    private Node m_Hand = null!, m_Finger = null!;
    private readonly Panel[] m_Pips = new Panel[MostChunks];
    private Tween? m_HandMoves;

    protected override void Build(Builder b)
    {
        b.Fill()
            .Button(out m_Home, "square", icon: "icons/home", at: new(36, -72), pin: Align.TopLeft)
            .Child("CoinsPlace", c => c.Size(290, 76).Pin(Align.TopLeft).At(190, -86).Use(out m_Coins))
            .Child("BricksPlace", c => c.Size(290, 76).Pin(Align.TopRight).At(-36, -86).Use(out m_Bricks, x => x.Icon = "icons/brick"))
            .Text(out m_Title, "heading", size: new(900, 80), at: new(0, -210), pin: Align.Top)
            .Row(Pips, gap: 14, align: Align.Left, size: new(500, 34), at: new(36, -204), pin: Align.TopLeft)
            .Child(out m_Hand, c => c.Size(900, 240).Pin(Align.Bottom).At(0, 60).Inactive()
                .Text("heading", Localization.GetTranslation("Battle_HoldAndMove"), size: new(900, 80), at: new(0, -80))
                .Child(out m_Finger, f => f.Size(96, 96).At(0, 40).Panel("mark", p => p.Radius = 48)));

        void Pips(Builder row)
        {
            for (int i = 0; i < MostChunks; i++)
            {
                // Each lambda needs the index of its own pass, not the shared i.
                int place = i;
                row.Child($"Pip{i}", c => c.Size(70, 32).Panel("bar", p => p.Radius = 16).Child("In", y => y.Fill(5).Panel(out m_Pips[place], "bar-fill", p => p.Face = new(1, 0.77f, 0.16f))));
            }
        }
    }

    protected override void OnCreate()
    {
        // Tied to creation and not to Open, so opening again adds no second subscription.
        // OnDestroy has to undo both, or the managers would keep calling a destroyed screen.
        m_Rewards.OnEarnedCoinsChanged += ShowCoins;
        m_Collected.OnResourceCollected += ShowBricks;
    }

    protected override void OnDestroy()
    {
        m_Rewards.OnEarnedCoinsChanged -= ShowCoins;
        m_Collected.OnResourceCollected -= ShowBricks;
    }

    public void Open(GameScreenProperties properties)
    {
        Active = true;
        m_Home.OnClick(properties.OnHomeButtonPressed);
        // Set and not Value, so the totals stand there at once and don't count from the last
        // level's numbers.
        m_Coins.Set(m_Rewards.EarnedCoins);
        m_Bricks.Set(m_Collected.CollectedResources);
        // In a bonus level the counters are only hidden; the events still write to them.
        m_Coins.Active = m_Bricks.Active = !properties.IsBonusLevel;
        SetTitleSuffix("");
        RefreshRounds();
    }

    public void Close() => Active = false;

    public void ShowHomeButton(bool visible) => m_Home.Active = visible;

    public void SetTitleSuffix(string suffix) => m_Title.Value = suffix;

    public void ShowHand(bool visible)
    {
        // Asking for the same state again must not start the finger's swing over.
        if (m_Hand.Active == visible) return;
        m_Hand.Active = visible;
        // The tween loops without end, so it has to be killed when the hand goes.
        m_HandMoves?.Kill();
        m_HandMoves = null;
        if (!visible) return;
        // Starts at the left end, so the swing runs evenly from -170 to 170; only X changes, and
        // the height from the layout stays.
        m_Finger.LocalPosition = m_Finger.LocalPosition with { X = -170 };
        m_HandMoves = m_Finger.LocalMoveTo(170, 0.9f, Axis.X).Ease(Ease.InOutSine).Loops(-1, back: true);
    }

    /// <summary>One pip for each chunk; the won ones are full.</summary>
    public void RefreshRounds()
    {
        // Without a current level the pips stay as they were.
        if (m_Levels.CurrentLevel is not { } level) return;
        for (int i = 0; i < MostChunks; i++)
        {
            // m_Pips holds the inner fills, so the parent is what hides a whole pip. With 4 chunks
            // and Round at 2, four pips show and the first two are full.
            m_Pips[i].Parent!.Active = i < level.ChunkCount;
            m_Pips[i].Fill = i < level.Round ? 1 : 0;
        }
    }

    private void ShowCoins(int coins) => m_Coins.Value = coins;

    /// <summary>
    /// The event's own amount is passed over for the total, so the total has to be raised before
    /// the event is.
    /// </summary>
    private void ShowBricks(ResourceCollectionData data) => m_Bricks.Value = m_Collected.CollectedResources;
}
