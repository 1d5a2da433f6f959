/*
 * Plays the opening of one pack as a coroutine, AnimateFullscreen, which tears the TornPack, deals
 * a grid of cards, gives the pack and waits for a last tap. Taps reach the coroutines through one
 * shared flag that a waiting step raises and OnClick lowers. An instance serves one pack, because
 * the dealt cards gather in m_Cards and are not cleared.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>One pack, from the tap that tears it to the tap that puts its cards away. A tap in between hurries it.</summary>
public sealed class BoosterPackOpeningSequence : Component, IClick
{
    private const int Columns = 3,
        Slots = 9;
    private const float Hurried = 5,
        TimeScaleSeconds = 0.05f;

    private static readonly Vector2 s_Cell = new(290, 414);

    public float DelayBetweenCards = 0.16f;

    [Inject]
    private TimeScaleManager m_TimeScale = null!;

    [Inject]
    private ArmoryBoosterPackController m_Packs = null!;

    [Inject]
    private CardsPresenter m_Presenter = null!;

    private readonly List<BoosterPackCardController> m_Cards = [];
    private TornPack m_Pack = null!;
    private Node m_Grid = null!;
    private Chip m_Step = null!;
    private Text m_PackName = null!,
        m_Hint = null!;
    private bool m_WaitingForClick;

    protected override void Build(Builder b) =>
        b.Fill()
            .Group(out _)
            .HitArea(out _)
            .Label(out m_PackName, "page-title", "", size: new(1000, 130), at: new(0, -580))
            .Child("Stage", stage =>
            {
                stage.Fill().Group(out var group).Use(out m_Pack).Child(out m_Grid, g => g.At(0, -300));
                // The stage lies over the hit area, so it must let taps through to it.
                group.CatchesHits = false;
            })
            .Child("Corners", c => c.FillMiddle().Piece(out m_Step, x => x.Icon = "icons/pack", at: new(60, -70), pin: Align.TopLeft))
            .Label(out m_Hint, "section", "Pack_TapToOpen", size: new(900, 70), at: new(0, 60), pin: Align.Bottom)
            .Clip("CloseSequence", 0.2f, k => k.FadeTo(0, Ease.InQuad).ScaleTo("Stage", 0.85f, Ease.InBack));

    protected override void OnUpdate() => m_Hint.Scale = new(1 + 0.04f * MathF.Sin((float)Time.RealNow * 5));

    public void OnClick(Pointer pointer) => m_WaitingForClick = false;

    /// <summary>How many cards stand in each row. None stands alone in a row below others.</summary>
    public static int[] Rows(int cards) =>
        cards switch
        {
            <= Columns => [cards],
            4 or 5 => [2, cards - 2],
            6 => [3, 3],
            7 => [2, 3, 2],
            _ => [3, 3, cards - 6],
        };

    /// <summary>
    /// A single pack needs no count, so the text stays empty.
    /// </summary>
    public void SetStep(int current, int max) => m_Step.Text = max > 1 ? $"{current}/{max}" : "";

    public IEnumerator<Wait> AnimateFullscreen(OpenedBoosterPack pack)
    {
        var kind = pack.CollectedPack.BoosterPackConfig;
        m_Step.SetIcon(kind.SmallIcon);
        m_PackName.Value = Localization.GetTranslation(pack.CollectedPack.NameKey);
        m_Pack.Show(kind, pack.Evolutions.Select(entry => entry.Card).FirstOrDefault());
        yield return Tap();

        m_PackName.Active = m_Hint.Active = false;
        // Runs beside the tearing and the dealing, and ends after the first tap.
        var hurry = Run(HurryOnTap());
        try
        {
            yield return m_Pack.Anim.Play(TornPack.OpenTrigger);
            yield return Wait.For(Deal(pack.Evolutions));
        }
        finally
        {
            // Stopped before the time is put back, or a late tap could speed it up again.
            hurry.Stop();
            m_TimeScale.AnimateToTimeScale(this, 1, TimeScaleSeconds);
        }
        // The pack is given only now, since the entries hold the amounts from before it. The faces
        // are drawn anew afterwards, because a last blueprint may have changed a card's state.
        m_Packs.GivePackCard(pack);
        m_Cards.ForEach(card => card.ShowFace());
        yield return Wait.For(m_Presenter.PresentationRoutine());

        m_Hint.Value = Localization.GetTranslation("Common_TapToGoOn");
        m_Hint.Active = true;
        yield return Tap();
        var closing = Anim.Play("CloseSequence");
        // The last one goes together with the screen, which would stand empty after it.
        if (m_Packs.CollectedBoosterPacksAmount > 0)
            yield return closing;
    }

    /// <summary>
    /// Raises the flag at the moment of the call, so a tap made earlier doesn't count.
    /// </summary>
    private Wait Tap()
    {
        m_WaitingForClick = true;
        return Wait.Until(() => !m_WaitingForClick);
    }

    private IEnumerator<Wait> HurryOnTap()
    {
        yield return Tap();
        m_TimeScale.AnimateToTimeScale(this, Hurried, TimeScaleSeconds);
    }

    private IEnumerator<Wait> Deal(IReadOnlyList<AmountEvolution> entries)
    {
        // Cards past the ninth are not shown, but GivePackCard still gets the pack with all of
        // them.
        if (entries.Count > Slots)
            ZorvicLogger.LogError($"Booster packs cannot give {entries.Count} more than {Slots} cards, skipping the rest");
        int[] rows = Rows(Math.Min(entries.Count, Slots));
        // One or two rows, up to six cards, leave room to enlarge; three rows have to shrink.
        m_Grid.Scale = new(rows.Length < 3 ? 1.12f : 0.82f);
        List<Tween> flights = [];
        for (int row = 0; row < rows.Length; row++)
        for (int column = 0; column < rows[row]; column++)
        {
            var card = Create<BoosterPackCardController>(m_Grid);
            // Centres each row and the block of rows around the grid's origin. Five cards make
            // rows of 2 and 3, so the first card stands at (-0.5, 0.5) cells, which is (-145,
            // 207).
            card.Rect.Anchored = s_Cell * new Vector2(column - (rows[row] - 1) / 2f, (rows.Length - 1) / 2f - row);
            // The count of cards dealt so far is the index of this one, so the card may be added
            // only afterwards. The third card has index 2 and starts after 0.32 seconds.
            flights.Add(card.Setup(entries[m_Cards.Count], m_Pack.FrontCard, m_Cards.Count * DelayBetweenCards));
            m_Cards.Add(card);
        }
        // Raised again, so that a tap spent on hurrying the tear doesn't also skip the dealing.
        // The next tap ends it; without one the wait lasts until no flight runs, which for an
        // empty pack is at once.
        m_WaitingForClick = true;
        yield return Wait.Until(() => !m_WaitingForClick || !flights.Exists(flight => flight.IsRunning));
        // The flights are killed first, or a running one would move its card away from the final
        // state.
        flights.ForEach(flight => flight.Kill());
        m_Cards.ForEach(card => card.SetupLastFrame());
    }
}
