/*
 * Fades a veil that takes touches over the whole screen in a quarter of a second of real time,
 * then calls back; nothing here takes it away again.
 */
namespace Tumbrix.Battle;

/// <summary>Closes over everything, so that a scene can change behind it.</summary>
public sealed class LoadingCover : Component
{
    private Node m_Sheet = null!;

    protected override void Build(Builder b) => b.Fill().Child(out m_Sheet, c => c.Fill(-40).Panel("veil", p => p.Face = new(0.11f, 0.17f, 0.39f)).Group(out _).HitArea(out _));

    public void Cover(Action covered)
    {
        Active = true;
        var group = m_Sheet.Get<Group>()!;
        // Starts from clear, so a second use fades in again.
        group.Alpha = 0;
        Tween.Value(0, 1, 0.25f, alpha => group.Alpha = alpha, owner: this).On(Clock.Real).Then(covered);
    }
}
