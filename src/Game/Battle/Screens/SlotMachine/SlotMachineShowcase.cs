/*
 * Tries out the slot machine on a page of its own, where it plays once at the start and again on a
 * press.
 */
namespace Tumbrix.Battle;

[Showcase("slot-machine")]
internal sealed class SlotMachineShowcase : Component
{
    private MultiplierSlotMachineUI m_Machine = null!;
    private Button m_Play = null!;

    protected override void Build(Builder b) =>
        b.Canvas(c => c.Panel("page").Use(out m_Machine).Button(out m_Play, "play", "Play", at: new(0, -300)));

    protected override void OnStart()
    {
        // Subscribed before the first Play, so that the first roll is heard too.
        m_Machine.OnSlotCentered += () => Sound.Post("tap", this);
        m_Play.OnClick(() => m_Machine.Play(_ => m_Machine.PunchScale(new(0.1f), 0.3f, 1)));
        m_Machine.Play();
    }
}
