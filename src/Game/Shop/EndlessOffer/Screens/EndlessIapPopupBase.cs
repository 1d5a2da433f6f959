using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>The next steps of the chain, each on its place. When the first is claimed the others move up, and a further one comes in.</summary>
/// <param name="places">From the middle of the board, in the order of the steps.</param>
/// <param name="betweenCardsSeconds">Each slot sets out so long after the one before it.</param>
public abstract class EndlessIapPopupBase(string look, string titleKey, Vector2 slotSize, Vector2[] places, float betweenCardsSeconds) : UIScreen
{
    private const float MoveUpSeconds = 0.4f;

    [Inject]
    private IEndlessIapManager m_EndlessIap = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private readonly List<EndlessIapRewardSlot> m_Slots = [];
    private readonly List<Node> m_Arrows = [];
    private EventPopup m_Popup = null!;
    private Node m_Board = null!;
    private long m_EventId;
    private bool m_IsClaiming;

    /// <summary>The chain that it shows is still the week's.</summary>
    private bool IsCurrent => m_EndlessIap.IsPlayerOnEvent && m_EndlessIap.EventId == m_EventId;

    protected sealed override void Build(Builder b) =>
        b.EventPopup(out m_Popup, this, look, titleKey, headHeight: 470, body: c =>
            c.Label("note", "EndlessIap_Intro").Child(out m_Board, BuildBoard).Label("quiet", "StandIn_PlayMoney")
        );

    protected override void OnOpening()
    {
        m_EventId = m_EndlessIap.EventId;
        m_Popup.Timer.CountDown(() => m_EndlessIap.RemainingTime);
        AddSlots();
        m_Slots.FirstOrDefault()?.SetClaimable(true);
    }

    protected override void OnUpdate()
    {
        if (State == ScreenState.Opened && !IsCurrent && !m_IsClaiming)
            UI_Close();
    }

    private void BuildBoard(Builder b)
    {
        b.Strip(Align.Top, places[0].Y - places[^1].Y + slotSize.Y);
        foreach (var (from, to) in places.Zip(places[1..]))
        {
            var middle = (from + to) / 2;
            float turn = float.RadiansToDegrees(MathF.Atan2(from.X - to.X, to.Y - from.Y));
            b.Child(out var arrow, c => c.Size(76, 76).At(middle.X, middle.Y).Turn(new Vector3(0, 0, turn)).Image("icons/up", size: new(76)));
            m_Arrows.Add(arrow);
        }
    }

    /// <summary>Fills the free places, as far as the chain goes.</summary>
    private void AddSlots()
    {
        foreach (var step in m_EndlessIap.EndlessIapRewardSteps.Skip(m_EndlessIap.RewardIndex).Take(m_Slots.Count..places.Length).ToList())
        {
            var slot = Create(new Template<EndlessIapRewardSlot>(x => x.Size = slotSize), m_Board);
            slot.Name = $"Step{m_EndlessIap.RewardIndex + m_Slots.Count + 1}";
            slot.Rect.Anchored = places[m_Slots.Count];
            slot.ToBack();
            slot.Init(isClaimable: false, Claim, step);
            if (m_IsClaiming)
                slot.PopUp();
            m_Slots.Add(slot);
        }
        foreach (var (index, arrow) in m_Arrows.Index())
            arrow.Active = index + 1 < m_Slots.Count;
    }

    private void Claim()
    {
        if (!m_IsClaiming && IsCurrent)
            m_EndlessIap.ClaimRewards(() => Run(ShowClaim()));
    }

    private IEnumerator<Wait> ShowClaim()
    {
        m_IsClaiming = true;
        yield return Wait.For(m_Slots[0].ClaimRewardSequence());
        m_Slots[0].Destroy();
        m_Slots.RemoveAt(0);
        if (m_EndlessIap.ClaimedEverything)
        {
            m_Frame.TryClose(GetType());
            m_Frame.Open<EndlessIapCompletedPopup>();
            yield break;
        }
        Sound.Post("pageGlide", this);
        Tween? lastMove = null;
        foreach (var (index, slot) in m_Slots.Index())
            lastMove = slot.AnchorTo(places[index], MoveUpSeconds).Ease(Ease.InOutSine).After(index * betweenCardsSeconds);
        if (lastMove is not null)
            yield return lastMove;
        if (IsCurrent)
        {
            AddSlots();
            m_Slots[0].SetClaimable(true);
        }
        m_IsClaiming = false;
    }
}

/// <summary>A column that moves up as one.</summary>
public sealed class EndlessIapPopup() : EndlessIapPopupBase("endless", "EndlessIap_Title", new(880, 230), [new(0, 280), new(0, 0), new(0, -280)], 0);

/// <summary>A winding trail, along which the slots move one after the other.</summary>
public sealed class InfiniteBountyPopup()
    : EndlessIapPopupBase(
        "bounty",
        "InfiniteBounty_Title",
        new(416, 290),
        [new(-234, 336), new(234, 336), new(234, 0), new(-234, 0), new(-234, -336), new(234, -336)],
        0.12f
    );
