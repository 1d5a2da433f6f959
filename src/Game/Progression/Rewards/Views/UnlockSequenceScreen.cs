/*
 * Builds a screen that shows a list of things one by one and closes itself after the last.
 * OnOpening starts the coroutine Present, which fills the labels through Describe, grows the item
 * and then waits. A touch only sets m_ShouldClose; Present reads that flag and moves on. Derived
 * classes supply the items, their texts and the callback that OnClosed invokes.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>Presents new things one after the other, full size. A touch leads to the next one.</summary>
public abstract class UnlockSequenceScreen<TProps, TItem> : UIScreen<TProps>, IClick
    where TProps : class, IScreenProperties
{
    private const float TurnSeconds = 0.25f,
        RaysTurn = 12,
        HintAfter = 1.2f,
        AmountHeight = 110;

    /// <summary>
    /// An empty name plays nothing, as with ClosingSound here. ItemSound belongs to the second and
    /// later items, since the first comes with OpeningSound.
    /// </summary>
    public string OpeningSound = "unlock",
        ClosingSound = "",
        ItemSound = "unlock";

    private Node m_Item = null!,
        m_Rays = null!;
    private Image m_Icon = null!;
    private Particles m_Confetti = null!;
    private Text m_NameLabel = null!,
        m_DescriptionLabel = null!,
        m_AmountLabel = null!,
        m_Hint = null!;
    /// <summary>
    /// Set by a touch and cleared by Present before each item grows. A touch during the growth is
    /// kept, so the item leaves as soon as it has reached full size.
    /// </summary>
    private bool m_ShouldClose;

    protected Text NameLabel => m_NameLabel;

    /// <summary>All that is presented, without ground and hint.</summary>
    protected Node Item => m_Item;

    protected abstract IReadOnlyList<TItem> Items { get; }
    protected abstract Action? OnClosedCallback { get; }

    /// <summary>
    /// BuildMore gets the same node that holds the labels, so what a derived class adds there
    /// shrinks and grows with the item. Rays, confetti and hint lie outside it and keep their size.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Fill()
            .Group(out _)
            .With<PopupTransition>(t => Transition = t)
            .Child("Ground", v => v.Fill(-500).Panel("unlock-ground"))
            .HitArea(out _)
            .Child(out m_Rays, r => r.Size(1500, 1500).At(0, 60).Image("pictures/rays", i => i.Alpha = 0.22f, size: new(KitLayout.RaysSize)))
            .Child("Confetti", c => c.At(0, 250).Particles(out m_Confetti, "fx/canvas-confetti"))
            .Child(out m_Item, c =>
                BuildMore(
                    c.Size(900, 1100)
                        .Text(out m_NameLabel, "hero", t => t.Size = 96, size: new(1000, 150), pin: Align.Top)
                        .Image(out m_Icon, size: new(520, 520), at: new(0, 60))
                        .Text(out m_AmountLabel, "title", size: new(600, AmountHeight), at: new(0, 230), pin: Align.Bottom)
                        .Text(out m_DescriptionLabel, "heading", t => t.Size = 42, size: new(860, 200), pin: Align.Bottom)
                )
            )
            .Text(
                out m_Hint,
                "heading",
                t => (t.Value, t.Size) = (Localization.GetTranslation("Common_TapToGoOn"), 40),
                size: new(800, 80),
                at: new(0, 150),
                pin: Align.Bottom
            );

    /// <summary>What a kind of thing shows beside its name, picture and text.</summary>
    protected virtual void BuildMore(Builder b) { }

    public void OnClick(Pointer pointer) => GoOn();

    protected void GoOn() => m_ShouldClose = true;

    protected override void OnOpening()
    {
        // An empty list would leave nothing to touch through, so the screen logs and closes
        // without sound or coroutine.
        if (Items.Count == 0)
        {
            Log.Error(NothingToShow);
            UI_Close();
            return;
        }
        Sounds(OpeningSound);
        Run(Present());
    }

    protected override void OnUpdate() => m_Rays.TurnWithTime(RaysTurn);

    protected override void OnClosing() => Sounds(ClosingSound);

    protected override void OnClosed() => OnClosedCallback?.Invoke();

    /// <summary>The line for the log when it is opened with nothing to show.</summary>
    protected abstract string NothingToShow { get; }

    protected abstract (string Name, string Description, string Amount, Sprite? Icon) Describe(TItem item);

    private IEnumerator<Wait> Present()
    {
        for (int i = 0; i < Items.Count; i++)
        {
            // The first item has no predecessor that must shrink away.
            if (i > 0)
            {
                yield return m_Item.ScaleTo(0, TurnSeconds).Ease(Ease.InBack).On(Clock.Real);
                Sounds(ItemSound);
            }
            (m_NameLabel.Value, m_DescriptionLabel.Value, m_AmountLabel.Value, m_Icon.Sprite) = Describe(Items[i]);
            m_Icon.Active = m_Icon.Sprite is not null;
            // Needs the amount label filled first. Without an amount the description is shifted by
            // 110, the height of the amount's line; with one it stays at 0.
            m_DescriptionLabel.Rect.Anchored = new(0, m_AmountLabel.Length > 0 ? 0 : AmountHeight);
            m_ShouldClose = false;
            m_Confetti.Play();
            // The growth starts from zero, also for the first item, which was not shrunk before.
            m_Item.Scale = default;
            // After a quick touch the last item's hint may still be waiting for its fade. Left
            // running, it would show up too early over this item.
            m_Hint.StopTweens();
            m_Hint.Alpha = 0;
            yield return m_Item.ScaleTo(1, TurnSeconds).Ease(Ease.OutBack).On(Clock.Real);
            // Not waited for, so a touch counts before the hint is there. It begins to appear 1.2
            // seconds after the item has grown.
            m_Hint.FadeTo(1, TurnSeconds).After(HintAfter).On(Clock.Real);
            yield return Wait.Until(() => m_ShouldClose);
        }
        // Quick touches can get through the items before the screen has finished opening. Closing
        // waits until it is open.
        yield return Wait.Until(() => State == ScreenState.Opened);
        UI_Close();
    }

    private void Sounds(string name)
    {
        if (name.Length > 0)
            Sound.Post(name, this);
    }
}
