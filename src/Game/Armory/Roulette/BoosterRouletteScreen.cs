/*
 * Runs the wheel's screen: the slots, the prize plate, and a video button that gives way to a
 * countdown. The video leads to Spin, which has the manager settle the result; the coroutine Turn
 * then plays it, shows the prize, finishes the spin and sends out the rewards. Refresh sets the
 * buttons by the manager's state and gives the way out back. OnClosed finishes the spin as well,
 * so a screen that is taken away early doesn't hold back the prize.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Armory;

public sealed class BoosterRouletteProperties(Action? closeCallback) : ScreenPropertiesBase
{
    public Action? CloseCallback => closeCallback;
}

/// <summary>A video turns the wheel. While it turns there is no way out.</summary>
public sealed class BoosterRouletteScreen : UIScreen<BoosterRouletteProperties>
{
    /// <summary>
    /// Times the punches, the pause after the wheel stops and the pause after each reward: a prize
    /// with two rewards keeps the player 1 + 2 = 3 seconds.
    /// </summary>
    private const float PrizeSeconds = 1;

    [Inject]
    private RouletteManager m_Roulette = null!;

    [Inject]
    private RewardsEmitter m_Emitter = null!;

    private EventPopup m_Popup = null!;
    private RouletteView m_RouletteView = null!;
    private RouletteSlot m_Prize = null!;
    private Text m_PrizeTitle = null!;
    private RewardedVideoButton m_Spin = null!;
    private Node m_Action = null!,
        m_CooldownState = null!,
        m_Lights = null!;
    private TimerChip m_CooldownTimer = null!;
    private Particles m_Confetti = null!;

    /// <summary>
    /// Tied to the close button, so that Turn and Refresh lock and unlock both ways out with one
    /// switch.
    /// </summary>
    public override bool MayBeDismissed => m_Popup.CloseButton.Active;

    protected override void Build(Builder b) =>
        b.EventPopup(
            out m_Popup,
            this,
            "pack",
            "Roulette_Title",
            headHeight: 1090,
            head: h =>
                h.Child(out m_Lights, c => c.At(0, -70).Particles(out _, "fx/pack-twinkle"))
                    .Piece(out m_RouletteView, at: new(0, -90))
                    .Child("Confetti", c => c.At(0, 180).Particles(out m_Confetti, "fx/canvas-confetti")),
            body: c =>
                c.Line(180, r =>
                    r.Child("Best", best =>
                            best.Size(400, 190)
                                .Panel("plate-gold")
                                .Label(out m_PrizeTitle, "strong", "", size: new(350, 46), at: new(0, 62))
                                .Piece(out m_Prize, x => x.IsWide = true, at: new(0, -24))
                        )
                        .Child(out m_Action, action =>
                            action
                                .Size(470, 180)
                                .VideoButton(out m_Spin, "Roulette", caption: Localization.GetTranslation("Roulette_Spin"), size: new(450, 140))
                                .Child(out m_CooldownState, rest =>
                                    rest.Label("note", "Roulette_Next", size: new(460, 50), at: new(0, 44))
                                        .TimerChip(out m_CooldownTimer, new(0, -26))
                                )
                        )
                )
        );

    protected override void OnCreated()
    {
        m_Popup.Hero.Active = false;
        m_CooldownTimer.LateFrom = TimeSpan.Zero;
        m_Spin.Init(Spin);
    }

    protected override void OnOpening()
    {
        var slots = m_Roulette.Slots;
        // The view has a fixed number of slots, so any other count, such as the empty list of a
        // config without tiers, closes the screen before a slot is filled.
        if (slots.Count != RouletteView.SlotCount)
        {
            UI_Close();
            return;
        }
        for (int i = 0; i < slots.Count; i++)
            m_RouletteView.Slots[i].Init(slots[i]);
        // The config lists the best slot first, so index 0 is the prize to advertise until
        // something is won.
        ShowPrize("Roulette_Best", slots[0]);
        m_RouletteView.Reset();
        Refresh();
    }

    /// <summary>Taken away while the wheel turns: the prize is given at once. If the game ends, its next start gives it.</summary>
    protected override void OnClosed()
    {
        // Also runs after a finished turn or with no spin at all, so FinishSpin has to allow for
        // having nothing to finish.
        m_Roulette.FinishSpin();
        Properties?.CloseCallback?.Invoke();
    }

    private void Refresh()
    {
        m_Action.Active = m_Popup.CloseButton.Active = true;
        m_Spin.Active = m_Lights.Active = m_Roulette.CanSpin;
        m_CooldownState.Active = m_Roulette.IsInCoolDown;
        // When the time is up the countdown calls Refresh again, which swaps the timer for the
        // spin button.
        if (m_Roulette.IsInCoolDown)
            m_CooldownTimer.CountDown(m_Roulette.GetCoolDownTime, Refresh);
    }

    private void ShowPrize(string titleKey, RouletteSlotRewards rewards)
    {
        m_PrizeTitle.Value = Localization.GetTranslation(titleKey);
        m_Prize.Init(rewards);
    }

    private void Spin()
    {
        // The result is an index into the slots and is fixed before the wheel moves; the turning
        // only shows it.
        int result = m_Roulette.BeginSpin();
        // The video can end when the screen is no longer on show. There is no wheel to watch then,
        // so the spin is finished at once.
        if (ActiveInTree)
            Run(Turn(result));
        else
            m_Roulette.FinishSpin();
    }

    private IEnumerator<Wait> Turn(int result)
    {
        // Hides the video button and the way out until Refresh at the end, so no second spin can
        // be started from here meanwhile.
        m_Action.Active = m_Popup.CloseButton.Active = false;
        yield return m_RouletteView.SpinTo(result);

        var won = m_Roulette.Slots[result];
        ShowPrize("Roulette_Won", won);
        m_Prize.PunchScale(new(0.3f), PrizeSeconds, 2, 0.3f);
        // OnOpening filled the view in the manager's order, so the same index finds the slot that
        // was won.
        var slot = m_RouletteView.Slots[result];
        slot.PunchScale(new(0.5f), PrizeSeconds, 3, 0.3f);
        m_Confetti.Play();
        Sound.Post("packBurst", this);
        yield return Wait.Seconds(PrizeSeconds);
        // Not before they set out, or the counter behind would have them already and go back.
        m_Roulette.FinishSpin();
        foreach (var reward in won.RewardDefinitions)
        {
            // The rewards set out one after the other from the amount shown on the winning slot.
            m_Emitter.EmitParticles(reward, slot.AmountPosition);
            yield return Wait.Seconds(PrizeSeconds);
        }
        Refresh();
    }
}
