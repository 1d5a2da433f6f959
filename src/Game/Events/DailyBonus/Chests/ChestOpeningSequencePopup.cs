/*
 * Plays the whole show of one chest, from its first appearance to the flight of the card packs.
 * ChestOpeningSequence is a coroutine that strings together the clips declared in Build, the
 * plates of the rewards and two waits for a tap. WaitForTap raises a flag that the button clears,
 * and the coroutine goes on once it sees the flag down. The Open clip itself calls Burst, which
 * swaps the picture. The owner creates the chest from a template, runs the coroutine and closes
 * its own screen afterwards.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>A chest that opens at a tap, shows what the player has got from it, and goes at a second tap.</summary>
public sealed class ChestOpeningSequencePopup : Component
{
    private const int MaxEmittedAmount = 100;
    private const float RewardTweenScaleDuration = 0.25f,
        RewardTweenDelayDuration = 0.15f,
        RaysTurn = 12,
        ChestSize = 720;

    /// <summary>
    /// Each look sets Picture and Glow. Build reads both, so a change after it does not reach the
    /// closed chest or the rays.
    /// </summary>
    public static readonly Template<ChestOpeningSequencePopup> Wooden = Of("wood", "sun"),
        Gold = Of("gold", "pink"),
        Blue = Of("blue", "glass");

    /// <summary>The picture of the closed chest; that of the open one ends in "-open".</summary>
    public string Picture = "";
    public string Glow = "sun";

    [Inject]
    private RewardsEmitter m_RewardsEmitter = null!;

    private Button m_Collect = null!;
    private Image m_Rays = null!,
        m_Chest = null!;
    private Row m_Rewards = null!;
    private Text m_Hint = null!;
    private Particles m_Confetti = null!;
    /// <summary>
    /// Raised by WaitForTap and cleared by the button. A tap while nothing waits has no effect,
    /// since the next wait raises it again.
    /// </summary>
    private bool m_IsWaitingForTap;

    protected override void Build(Builder b)
    {
        // In the Open clip the stand shrinks to 0.78 in 0.2 seconds, Burst swaps the picture at
        // that smallest moment, and the stand springs back in the remaining 0.35, which makes up
        // the clip's 0.55.
        b.Fill()
            .Child("Dusk", c => c.Fill(-300).Panel("veil"))
            .Image(out m_Rays, "pictures/rays", i => i.Color = Palette.Of(Glow).WithAlpha(0.5f), size: new(1500, 1500), at: new(0, -200))
            .Child("Stand", c => c.At(0, -160).Image(out m_Chest, Picture, size: new(ChestSize)))
            .Child("Confetti", c => c.At(0, -100).Particles(out m_Confetti, "fx/canvas-confetti", p => p.Stop()))
            .Row(out m_Rewards, _ => { }, gap: 36, size: new(1008, 300), at: new(0, 420))
            .Label(out m_Hint, "heading", "", size: new(900, 80), at: new(0, -660))
            .Button(out m_Collect, "bare", values: x => x.Sound = "")
            .Clip("Show", 0.35f, k => k.ScaleTo("Stand", 1, Ease.OutBack, from: 0))
            .Clip("Wait", 1.3f, k => k.PunchRotation("Chest", new(0, 0, 6), 4, seconds: 0.6f).Loop())
            .Clip("Open", 0.55f, k =>
                k.ScaleTo("Stand", 0.78f, Ease.OutQuad, from: 1, seconds: 0.2f)
                    .At(0.2f, Burst)
                    .ScaleTo("Stand", 1, Ease.OutBack, from: 0.78f, at: 0.2f, seconds: 0.35f)
            )
            .Clip("Close", 0.2f, k => k.ScaleTo("Stand", 0, Ease.InQuad, from: 1).FadeTo("Rays", 0));
        // The button fills its parent, so a tap beside the chest counts too.
        m_Collect.Rect.Fill();
    }

    protected override void OnCreate() => m_Collect.OnClick(() => m_IsWaitingForTap = false);

    protected override void OnUpdate() => m_Rays.TurnWithTime(RaysTurn);

    /// <summary>Only shows: the rewards are the player's already.</summary>
    public IEnumerator<Wait> ChestOpeningSequence(IReadOnlyList<RewardDefinition> rewards)
    {
        // Show is not waited for, so a tap counts while the chest is still growing. Wait then
        // loops until Open is played.
        Anim.Play("Show");
        Anim.Next("Wait");
        yield return WaitForTap(Localization.GetTranslation("Chest_TapToOpen"));
        yield return Anim.Play("Open");

        var views = rewards.Select(reward => Create<ChestRewardUi>(m_Rewards, view => view.Show(reward))).ToList();
        // Four plates of 224 with gaps of 36 take 1004 of the row's 1008, so up to four keep their
        // full size. More shrink the whole row: eight give a scale of 0.5.
        m_Rewards.Scale = new(Math.Min(1, 4f / Math.Max(1, views.Count)));
        foreach (var (i, view) in views.Index())
        {
            // Each plate starts at nothing and stays hidden until its own delay is over: the
            // third, with i = 2, begins after 0.3 seconds.
            view.Scale = default;
            view.ScaleTo(1, 0.3f).Ease(Ease.OutBack).After(i * RewardTweenDelayDuration).OnBegin(() => Sound.Post("coin", this));
        }
        yield return WaitForTap(Localization.GetTranslation("Chest_TapToCollect"));

        foreach (var (reward, view) in rewards.Zip(views))
        {
            // The player may tap while plates are still growing, and the old tween would then work
            // against the shrinking one.
            view.StopTweens();
            view.ScaleTo(0, RewardTweenScaleDuration).Ease(Ease.InBack);
            // Shorter than the 0.25 seconds of the shrinking, so one plate begins to go before the
            // last is gone.
            yield return Wait.Seconds(RewardTweenDelayDuration);
        }
        yield return Anim.Play("Close");
        // Last, so that no emptied chest comes back after them.
        foreach (var packs in rewards.Where(reward => reward.RewardTypeDef!.RewardType == ERewardConfigType.CardsPack))
            yield return Wait.For(SendPacks(packs));
    }

    private static Template<ChestOpeningSequencePopup> Of(string kind, string glow) =>
        new(chest => (chest.Picture, chest.Glow) = ($"pictures/chests/{kind}", glow));

    private Wait WaitForTap(string hint)
    {
        m_Hint.Value = hint;
        m_IsWaitingForTap = true;
        // The condition also shows the hint while waiting and hides it in the same check that sees
        // the tap.
        return Wait.Until(() =>
        {
            m_Hint.Active = m_IsWaitingForTap;
            return !m_IsWaitingForTap;
        });
    }

    private void Burst()
    {
        m_Chest.Sprite = Content.Sprite(Picture + "-open");
        // The looping Wait clip may have been cut off in mid-swing, so the chest is set upright
        // again.
        m_Chest.LocalEuler = default;
        m_Confetti.Play();
        Sound.Post("unlock", this);
        Haptics.Play(Haptic.Success);
    }

    private IEnumerator<Wait> SendPacks(RewardDefinition packs)
    {
        // The emitter's callback raises this flag and the coroutine waits for it, so several
        // rewards of packs fly one after the other. The cap touches only the particles: 250 packs
        // show as 100.
        bool haveArrived = false;
        yield return Wait.Seconds(RewardTweenDelayDuration);
        m_RewardsEmitter.EmitParticles(packs.RewardTypeDef!, Math.Min(packs.Amount, MaxEmittedAmount), m_Chest.Rect.Center, onAllParticlesEnd: () =>
            haveArrived = true
        );
        yield return Wait.Until(() => haveArrived);
    }
}
