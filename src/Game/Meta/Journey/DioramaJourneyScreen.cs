/*
 * Shows the bases made by hand as slots of a scroll and plays the progress since the last visit.
 * OnOpening settles where the bar starts and ends, fills the scroll and starts two routines:
 * FillPictures draws the queued pictures, while Show runs Land, FillBar and, for a completed base,
 * MoveOn before it closes the screen. FillSlot reads m_ProgressDioramaIndex and m_CurrentProgress,
 * so both must be set before the scroll is initialised and kept up to date as the animation goes
 * on.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Meta;

public sealed class DioramaJourneyScreenProperties : ScreenPropertiesBase
{
    public Action? CloseCallback;

    /// <summary>A base has just been completed: the screen moves on to the next, and closes by itself.</summary>
    public bool CompletedAnimation;
}

/// <summary>The bases made by hand as a road upwards. It shows what the player has gained since he last looked.</summary>
public sealed class DioramaJourneyScreen : UIScreen<DioramaJourneyScreenProperties>
{
    private const string LastProgressKey = "DJ_LastProgressShow_Key"; // no text
    private const float HeadHeight = 210,
        LargePicture = 1.9f;

    public float DioramaAnimationTime = 0.6f,
        ProgressDelay = 0.2f,
        UnlockDelay = 0.25f,
        ChangeDioramaAnimationTime = 0.7f,
        AutoCloseDelay = 0.7f;

    [Inject]
    private UIFrame m_Frame = null!;

    [Inject]
    private DioramaManager m_Manager = null!;

    [Inject]
    private PlayerDiorama m_Player = null!;

    [Inject]
    private DioramaProgressionDescriptor m_Descriptor = null!;

    [Inject]
    private DioramaJourneyRewards m_Rewards = null!;

    /// <summary>
    /// FillSlot adds pictures here and FillPictures takes them out in the same order.
    /// </summary>
    private readonly Queue<DioramaPicture> m_EmptyPictures = new();
    private Panel m_Sea = null!;
    private InfiniteScrollContent<DioramaJourneySlot> m_Scroll = null!;
    private DioramaPicture m_MainDiorama = null!;
    private IconAmount m_Resources = null!;
    private Button m_Close = null!;
    private int m_ProgressDioramaIndex;
    private float m_CurrentProgress;

    private DioramaJourneySlot CurrentSlot => m_Scroll.GetSlotFromIndex(m_ProgressDioramaIndex);

    protected override void Build(Builder b) =>
        b.Fill()
            .Group(out _)
            .With<SimpleFadeTransition>(t => Transition = t)
            .Child("Sea", c => c.Fill(-300).Panel(out m_Sea, "bare").HitArea())
            .Child("Road", c => c.Fill()
                    .With(out m_Scroll, x =>
                    {
                        x.FromEnd = x.ReorderChildren = true;
                        x.SlotsSpacing = 0;
                        x.ContentOffset = new(0, 140, 0, HeadHeight + 120);
                    }))
            .Child("MainDiorama", c => c.Size(DioramaJourneySlot.PictureSize, DioramaJourneySlot.PictureSize).With(out m_MainDiorama))
            .Child("Head", c =>
                c.Strip(Align.Top, HeadHeight)
                    .Child("Shade", s => s.Fill(new Edges(-300, 0, -300, -300)).Panel("journey-head"))
                    .Child("Controls", BuildHead)
            );

    private void BuildHead(Builder b) =>
        b.FillMiddle(KitLayout.PageWidth)
            .Label("page-title", "Journey_Title", size: new(440, 130), at: new(0, -10))
            .Child("Bricks", x =>
                x.Size(270, 76).Pin(Align.Left).At(36, -10).Panel("pill").IconAmount(out m_Resources, "icons/city-hammer", "counter", 38)
            )
            .Label("caption", "Journey_Bricks", size: new(270, 34), at: new(36, -66), pin: Align.Left)
            .Button(out m_Close, "close", icon: "icons/close", at: new(-36, -10), pin: Align.Right);

    protected override void OnCreated() => m_Close.OnClick(UI_Close);

    protected override void OnOpening()
    {
        bool isCompleted = Properties!.CompletedAnimation;
        float finalProgress = isCompleted ? 1 : m_Player.ProgressFactor;
        m_Close.Active = !isCompleted;
        // After a completion the player already stands on the next base, so the one to show is one
        // lower: with the player at index 5, the bar of base 4 fills to 1.
        m_ProgressDioramaIndex = m_Player.DioramaIndex - (isCompleted ? 1 : 0);
        // A thief may have taken some of what was last shown.
        m_CurrentProgress = MathF.Min(Prefs.Float(LastProgressKey), finalProgress);
        // Written only after the old value has been read. It is the player's own progress and not
        // finalProgress, because after a completion the next visit starts on the new base.
        Prefs.Set(LastProgressKey, m_Player.ProgressFactor);
        m_Resources.Show("icons/city-hammer", NumberAbbreviation.SimpleFormat(m_Manager.TotalResources));
        ShowSea(m_ProgressDioramaIndex, 0);
        m_Scroll.Init(m_Descriptor.OldDioramaCount + 1, FillSlot, slot => slot.Picture.Clear());
        m_Scroll.FocusTo(m_ProgressDioramaIndex, EFocusType.Center);
        Run(FillPictures());
        Run(Show(finalProgress, isCompleted));
    }

    protected override void OnClosed()
    {
        m_MainDiorama.StopTweens();
        m_MainDiorama.Clear();
        m_Scroll.Deinit();
        // Pictures whose turn never came would otherwise still be waiting at the next opening.
        m_EmptyPictures.Clear();
        // Comes after the main picture and the scroll have been cleared, so that what they showed
        // can be let go.
        Content.ReleaseUnused();
        Properties!.CloseCallback?.Invoke();
    }

    protected internal override void OnBackKey() => UI_Close();

    private void FillSlot(DioramaJourneySlot slot, int index)
    {
        bool isCurrent = index == m_ProgressDioramaIndex;
        // Bases below the current one are full and those above it empty. With base 4 current at
        // 0.5, slot 3 gets 1, slot 4 gets 0.5, and slot 5 gets 0 and stays locked.
        float progress = index < m_ProgressDioramaIndex ? 1 : 0;
        slot.Init(index, isCurrent, isCurrent ? m_CurrentProgress : progress, unlocked: index <= m_ProgressDioramaIndex);
        m_EmptyPictures.Enqueue(slot.Picture);
    }

    /// <summary>One base a frame: all that are in view at once would hold the screen up. A slot may have left the view before its turn.</summary>
    private IEnumerator<Wait> FillPictures()
    {
        while (true)
        {
            yield return Wait.Frame;
            // A picture that answers false has used up nothing of this frame, so the next one is
            // tried at once; the first that answers true ends the frame's work.
            while (m_EmptyPictures.TryDequeue(out var picture))
                if (picture.ShowOrdered())
                    break;
        }
    }

    private IEnumerator<Wait> Show(float finalProgress, bool isCompleted)
    {
        // Input stays blocked through all steps, but for the rewards that Present shows. The
        // finally gives it back even if the routine is disposed of halfway.
        m_Frame.RequestUIInteractionBlock();
        try
        {
            yield return Wait.For(Land());
            // The start was capped at finalProgress, so the two are equal when nothing was gained,
            // and the bar is left alone.
            if (m_CurrentProgress < finalProgress)
                yield return Wait.For(FillBar(finalProgress));
            if (isCompleted)
                yield return Wait.For(MoveOn());
        }
        finally
        {
            m_Frame.RequestUIInteractionUnblock();
        }
        if (isCompleted)
            UI_Close();
    }

    /// <summary>The base flies from where it stood on the home page to its place on the road.</summary>
    private IEnumerator<Wait> Land()
    {
        var slot = CurrentSlot;
        slot.SetSelected(false);
        // The large picture stands in for the slot's own during the flight, or the base would be
        // seen twice; they change places on landing.
        slot.Picture.Active = false;
        m_MainDiorama.Active = true;
        m_MainDiorama.Show(m_ProgressDioramaIndex);
        m_MainDiorama.Rect.Anchored = default;
        m_MainDiorama.Scale = new(LargePicture);
        // Not waited for: it has the length and easing of the move below, so both end together.
        m_MainDiorama.ScaleTo(1, DioramaAnimationTime).Ease(Ease.InOutCubic);
        yield return m_MainDiorama.MoveTo(slot.Picture.Position, DioramaAnimationTime).Ease(Ease.InOutCubic);
        m_MainDiorama.Clear();
        m_MainDiorama.Active = false;
        slot.Picture.Active = true;
        Sound.Post("buildingHop", this);
        yield return slot.Select();
    }

    private IEnumerator<Wait> FillBar(float finalProgress)
    {
        yield return Wait.Seconds(ProgressDelay);
        if (finalProgress >= 1)
            yield return CurrentSlot.ShowCompletedCheck();
        yield return Wait.For(CurrentSlot.Bar.FillTo(finalProgress, Present));
        // The bar has already filled itself. This is for FillSlot, which would give the slot its
        // old progress if it were filled anew.
        m_CurrentProgress = finalProgress;
    }

    /// <summary>A chest needs the player's finger.</summary>
    private IEnumerator<Wait> Present(RewardDefinition reward)
    {
        // Show holds a block at this point. It is lifted for the reward and requested again
        // afterwards, so that Show's own unblock still has its counterpart.
        m_Frame.RequestUIInteractionUnblock();
        try
        {
            yield return Wait.For(m_Rewards.NotifyReward(m_ProgressDioramaIndex, reward));
        }
        finally
        {
            m_Frame.RequestUIInteractionBlock();
        }
    }

    private IEnumerator<Wait> MoveOn()
    {
        // The last base made by hand has no slot after it; there only the delay before closing
        // remains.
        if (m_ProgressDioramaIndex < m_Descriptor.OldDioramaCount)
        {
            // CurrentSlot follows m_ProgressDioramaIndex, so the completed base must be deselected
            // before the index goes up. From then on the same property means the next base.
            CurrentSlot.SetSelected(false);
            m_ProgressDioramaIndex++;
            m_CurrentProgress = 0;
            CurrentSlot.Bar.Unlock();
            yield return Wait.Seconds(UnlockDelay);
            // Not waited for, so the selection, the change of the sea and the scrolling run side
            // by side.
            CurrentSlot.Select();
            ShowSea(m_ProgressDioramaIndex, ChangeDioramaAnimationTime);
            // The step from base 0 to base 1 leaves the road where it is; each later one scrolls
            // on by one slot.
            if (m_ProgressDioramaIndex > 1)
                yield return m_Scroll.Move(1, ChangeDioramaAnimationTime);
        }
        yield return Wait.Seconds(AutoCloseDelay);
    }

    private void ShowSea(int dioramaIndex, float seconds)
    {
        var theme = DioramaTheme.Named(m_Descriptor.GetDioramaData(dioramaIndex).Theme);
        // The fade starts from the colours on screen, read before the tween changes them. Where
        // none are set yet, the theme's own serve as the start, and nothing is seen to change.
        var far = m_Sea.Face ?? theme.Shallow;
        var near = m_Sea.Lower ?? theme.Sea;
        Tween.Value(0f, 1, seconds, t => (m_Sea.Face, m_Sea.Lower) = (Rgba.Lerp(far, theme.Shallow, t), Rgba.Lerp(near, theme.Sea, t)), owner: this);
    }
}
