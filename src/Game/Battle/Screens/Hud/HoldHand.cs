using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>A finger shows how to play.</summary>
public sealed class HoldHand : Component
{
    private const float Reach = 170;

    private Node m_Finger = null!;
    private Tween? m_Moves;

    protected override void Build(Builder b) => b.Size(900, 300).Text("heading", Localization.GetTranslation("Battle_HoldAndMove"), size: new(900, 80), at: new(0, -100))
        .Child("Track", t => t.Size(2 * Reach + 60, 26).At(0, 86).Panel("pill", p => p.Radius = 13))
        .Child(out m_Finger, f => f.Size(190, 190).At(0, 10).Image("icons/hand", size: new(190, 190), at: new(12, 0)));

    protected override void OnEnable()
    {
        m_Finger.LocalPosition = m_Finger.LocalPosition with { X = -Reach };
        m_Moves = m_Finger.LocalMoveTo(Reach, 0.9f, Axis.X).Ease(Ease.InOutSine).Loops(-1, back: true);
    }

    protected override void OnDisable() => m_Moves?.Kill();
}
