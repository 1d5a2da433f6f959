using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>Takes the finger while an ultimate is aimed: letting go strikes, except over the button that cancels.</summary>
public sealed class ChampionsUltimateAreaSelector : Component, IPointerDown, IPointerUp, IDrag, IDragEnd
{
    private const float CancelButtonScaleFactor = 1.3f,
        CancelButtonScaleSeconds = 0.15f,
        CancelSize = 170;

    private Button m_Cancel = null!;
    private Text m_Hint = null!;
    private Action<Vector2, bool> m_OnScreenDragged = null!;
    private Action m_OnUltimateActivated = null!,
        m_OnUltimateCanceled = null!;
    private bool m_Canceling;

    protected override void Build(Builder b) =>
        b.Fill()
            .HitArea(area => area.Rect.Fill())
            .Use<ScreenGlow>(glow => glow.Color = Palette.Of("ink").WithAlpha(0.6f))
            .Text(out m_Hint, "heading", size: new(960, 80), at: new(0, -76), pin: Align.Top)
            // Where the ultimate's own button stands: the finger cancels by going back.
            .Child("Corners", corners =>
                corners
                    .FillMiddle()
                    .Child("CancelPlace", c =>
                        ChampionUltimateBar
                            .Place(c)
                            .Button(
                                out m_Cancel,
                                "close",
                                values: cancel => cancel.Contents = face => face.Image("icons/close", size: new(130), at: new(0, 6)),
                                size: new(CancelSize, CancelSize)
                            )
                    )
            )
            .Clip("Show", 0.25f, k =>
                k.ScaleTo("Hint", 1, Ease.OutBack, from: 0).ScaleTo("Corners/CancelPlace", 1, Ease.OutBack, from: 0).On(Clock.Real)
            )
            .Inactive();

    protected override void OnCreate() => m_Cancel.Clicked += Cancel;

    /// <param name="onScreenDragged">Gets the finger's pixel, and whether letting go there would cancel.</param>
    public void Show(Action<Vector2, bool> onScreenDragged, Action onUltimateActivated, Action onUltimateCanceled)
    {
        m_OnScreenDragged = onScreenDragged;
        m_OnUltimateActivated = onUltimateActivated;
        m_OnUltimateCanceled = onUltimateCanceled;
        m_Hint.Value = Localization.GetTranslation("Ultimate_Aim");
        Active = true;
        SetCanceling(false);
        Below<ScreenGlow>()!.Show();
        Anim.Play("Show");
    }

    public void Cancel() => m_OnUltimateCanceled();

    /// <summary>It hears nothing more, so a release that is also the end of a drag strikes once.</summary>
    public void Hide() => Active = false;

    public bool IsPosOnTopOfCancelArea(Vector2 pos) => m_Cancel.Parent!.Rect.Contains(pos);

    void IPointerDown.OnPointerDown(Pointer pointer) => Report(pointer);

    void IDrag.OnDrag(Pointer pointer) => SetCanceling(Report(pointer));

    void IPointerUp.OnPointerUp(Pointer pointer)
    {
        if (!Report(pointer))
            m_OnUltimateActivated();
    }

    /// <summary>A quick finger may not have moved since it left the ultimate's button.</summary>
    void IDragEnd.OnDragEnd(Pointer pointer) => (Report(pointer) ? m_OnUltimateCanceled : m_OnUltimateActivated)();

    private bool Report(Pointer pointer)
    {
        bool isOverCancel = IsPosOnTopOfCancelArea(pointer.Position);
        m_OnScreenDragged(pointer.Position, isOverCancel);
        return isOverCancel;
    }

    private void SetCanceling(bool canceling)
    {
        if (canceling == m_Canceling)
            return;
        m_Canceling = canceling;
        m_Cancel.StopTweens();
        m_Cancel.ScaleTo(canceling ? CancelButtonScaleFactor : 1, CancelButtonScaleSeconds).Ease(Ease.OutBack).On(Clock.Real);
    }
}
