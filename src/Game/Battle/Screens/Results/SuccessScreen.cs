/*
 * Presents a won level: a banner, the counters and, where enabled, a dial that multiplies the
 * reward. OnOpening picks the buttons and starts Present, which plays the clips and counts the
 * rewards one after the other. Meanwhile OnUpdate tells the dial whether a claim button is held,
 * and OnLateUpdate writes the multiplier under the arrow on both claim buttons. A claim, by video
 * or free, stops the dial and then reaches DisplayResult, which gets the new sums from a callback
 * in the properties, has the row count up to them and brings in the home button.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>The level is won: what it brought, and the chance to multiply it.</summary>
public sealed class SuccessScreen : ResultScreen<SuccessScreenProperties>
{
    /// <summary>The multiplied sums are counted up before the way home comes under the finger that claimed them.</summary>
    private const float SecondsToCount = 0.6f;

    private static readonly Vector2 s_MainButton = new(700, 168),
        s_SideButton = new(360, 116);

    [Inject]
    private IVipClub m_VipClub = null!;

    private RewardedEndMinigameController m_Minigame = null!;
    private Button m_Home = null!,
        m_FreeMultiply = null!;
    private RewardedVideoButton m_Multiply = null!;
    private Node m_Counters = null!;
    private Particles m_Confetti = null!;
    private Image m_Light = null!;
    /// <summary>
    /// The multiplier the captions show now. It starts at 0, so the blank captions from Build stay
    /// until the dial gives another value.
    /// </summary>
    private float m_ShownMultiplier;

    /// <summary>
    /// The clips find their nodes by path, such as Stage/Dial, so a child renamed here needs its
    /// path changed in them too. Idle brings everything to 0, ShowRewards grows the upper part and
    /// calls OnPresented at 0.2 seconds, once the back has faded in, and ShowMinigame grows the
    /// dial and the buttons. Both claim buttons share one place, which works because OnOpening
    /// activates at most one of them.
    /// </summary>
    protected override void Build(Builder b) =>
        BuildBack(b, Rgba.Parse("#8FE4FBFF"), Rgba.Parse("#4DB4EAFF"))
            .Child("Rays", c =>
                c.Size(1500, 1500).Pin(Align.Top).At(0, 50).Image(out m_Light, "pictures/rays", i => i.Alpha = 0.4f, size: new(KitLayout.RaysSize))
            )
            .Child("Stage", c =>
                c.Size(1080, 1840)
                    .Child("Confetti", x => x.At(0, 250).Particles(out m_Confetti, "fx/canvas-confetti"))
                    .Child("Cheer", x => x.Size(1080, 700).Pin(Align.Top).At(0, -270).Image("pictures/cheer", size: new(1080, 700)))
                    .Child("Banner", x =>
                        x.Size(1080, 190)
                            .Pin(Align.Top)
                            .At(0, -80)
                            .Use(out m_Titles, t =>
                                t.Titles = ["Battle_Victory", "Battle_Revenge", "Battle_CounterAttackWon", "Battle_DirectAttackWon"]
                            )
                    )
                    .Child("Difficulty", x => x.Size(420, 76).Pin(Align.Top).At(0, -268).Use(out m_DifficultyIndicatorController))
                    .Child(out m_Counters, x => x.Size(1000, 240).Pin(Align.Top).Use(out m_Rewards))
                    .Child("Dial", x => x.Size(1000, 190).Pin(Align.Top).At(0, -1205).Use(out m_Minigame))
                    .Child("Buttons", x =>
                        x.Size(1000, 360)
                            .Pin(Align.Top)
                            .At(0, -1450)
                            .VideoButton(out m_Multiply, "LevelEndMultiplier", "claim", " ", size: s_MainButton, pin: Align.Top)
                            .Button(out m_FreeMultiply, "claim", " ", size: s_MainButton, pin: Align.Top)
                            .Button(out m_Home, "neutral", Localization.GetTranslation("Battle_GoHome"), size: s_SideButton)
                    )
            )
            .Clip("Idle", 0.01f, k =>
                k.FadeTo("Back", 0, from: 0)
                    .ScaleTo("Stage/Banner", 0, from: 0)
                    .ScaleTo("Stage/Cheer", 0, from: 0)
                    .ScaleTo("Rays", 0, from: 0)
                    .ScaleTo("Stage/Counters", 0, from: 0)
                    .ScaleTo("Stage/Dial", 0, from: 0)
                    .ScaleTo("Stage/Buttons/Multiply", 0, from: 0)
                    .ScaleTo("Stage/Buttons/FreeMultiply", 0, from: 0)
                    .ScaleTo("Stage/Buttons/Home", 0, from: 0)
            )
            .Clip("ShowRewards", 0.75f, k =>
                k.FadeTo("Back", 1, from: 0, seconds: 0.2f)
                    .At(0.2f, OnPresented)
                    .ScaleTo("Stage/Banner", 1, Ease.OutBack, from: 0, at: 0.1f, seconds: 0.35f)
                    .ScaleTo("Rays", 1, Ease.OutSine, from: 0, at: 0.2f, seconds: 0.3f)
                    .ScaleTo("Stage/Cheer", 1, Ease.OutBack, from: 0, at: 0.25f, seconds: 0.35f)
                    .ScaleTo("Stage/Counters", 1, Ease.OutBack, from: 0, at: 0.4f, seconds: 0.3f)
            )
            .Clip("ShowMinigame", 0.3f, k =>
                k.ScaleTo("Stage/Dial", 1, Ease.OutBack, from: 0, seconds: 0.25f)
                    .ScaleTo("Stage/Buttons/Multiply", 1, Ease.OutBack, from: 0, at: 0.05f, seconds: 0.25f)
                    .ScaleTo("Stage/Buttons/FreeMultiply", 1, Ease.OutBack, from: 0, at: 0.05f, seconds: 0.25f)
                    .ScaleTo("Stage/Buttons/Home", 1, Ease.OutBack, from: 0, at: 0.05f, seconds: 0.25f)
            );

    /// <summary>
    /// The press itself stops the dial, so DisplayResult only has to read the result that was fixed
    /// then.
    /// </summary>
    protected override void OnCreated() => m_Multiply.Init(DisplayResult, onButtonPressed: () => m_Minigame.GetResultAndStop());

    /// <summary>
    /// There are three cases. Without a dial there is only the home button, in the main place. With
    /// a dial and the club's free multiplying there is only the free claim button. With a dial
    /// otherwise, the video button stands above a small home button.
    /// </summary>
    protected override void OnOpening()
    {
        bool hasDial = Properties!.IsMultiplierMinigameEnabled,
            isFree = hasDial && m_VipClub.IsFreeMultiply;
        m_Home.Active = !isFree;
        m_Multiply.Active = hasDial && !isFree;
        m_FreeMultiply.Active = isFree;
        // Reads m_Multiply.Active, so it has to come after the line that sets it. With a free
        // claim the home button is hidden but already gets the main place, where DisplayResult
        // will show it.
        PlaceHomeButton(isMain: !m_Multiply.Active);
        // The dial is hidden on each opening, and Present shows it again only where the properties
        // enable it.
        m_Minigame.Hide();
        // Without a dial the counters have its room too.
        m_Counters.Rect.Anchored = new(0, hasDial ? -940 : -1060);
        m_Home.OnClick(Close);
        m_FreeMultiply.OnClick(FreeGame);
        Run(Present());
    }

    protected override void OnUpdate()
    {
        m_Light.TurnWithTime(6);
        m_Minigame.Hold(m_Multiply.Button.IsHeld || m_FreeMultiply.IsHeld);
    }

    /// <summary>The arrow has moved by now: on a slow machine it's far from where it was a frame ago.</summary>
    protected override void OnLateUpdate()
    {
        // The shown value was copied from this same property, so an exact comparison is enough to
        // write the captions only on a change.
        if (m_ShownMultiplier == m_Minigame.MultiplierUnderArrow)
            return;
        m_ShownMultiplier = m_Minigame.MultiplierUnderArrow;
        m_Multiply.Button.Caption = m_FreeMultiply.Caption = Localization.GetFormattedTranslation("Battle_Claim", m_ShownMultiplier);
    }

    /// <summary>
    /// Both ways to claim end here, and the dial has to be stopped before, as its result is read
    /// first. The callback in the properties turns the multiplier into the new sums, for a free
    /// claim too, and the row only displays what it answers.
    /// </summary>
    private void DisplayResult()
    {
        float multiplier = m_Minigame.GameResultMultiplier;
        Run(m_Rewards.ApplyMultiplierWithAnimation(Properties!.OnWatchedMiniGameRv(multiplier), multiplier));
        PlaceHomeButton(isMain: true);
        m_Home.Active = true;
        // The default scale is zero, so the button can't be seen at first. It starts to grow after
        // 0.6 seconds and has its full size after 0.85.
        m_Home.Scale = default;
        m_Home.ScaleTo(1, 0.25f).Ease(Ease.OutBack).After(SecondsToCount);
    }

    /// <summary>It stands small below an offer, and takes the offer's place where there is none.</summary>
    private void PlaceHomeButton(bool isMain)
    {
        // Style, pin, size and offset are all set in both cases, because the same button changes
        // from one to the other after a claim and may change back at the next opening.
        m_Home.Style = isMain ? "play" : "neutral";
        m_Home.Rect.Pin(isMain ? Align.Top : Align.Bottom);
        m_Home.Rect.Size = isMain ? s_MainButton : s_SideButton;
        m_Home.Rect.Anchored = new(0, isMain ? 0 : 10);
    }

    /// <summary>
    /// Does without a video what the video button does in two steps. The claim button goes away at
    /// the end, since the home button comes up in the same place.
    /// </summary>
    private void FreeGame()
    {
        m_Minigame.GetResultAndStop();
        DisplayResult();
        m_FreeMultiply.Active = false;
    }

    private IEnumerator<Wait> Present()
    {
        var p = Properties!;
        Sound.Post("win", this);
        Anim.Play("Idle");
        // One object serves both Prepare and ShowWithAnimation, so the setup and the counting work
        // from the same amounts.
        var shown = new RewardListParameters
        {
            BonusRewardMultiplier = p.BonusRewardMultiplier,
            ResourcesAmount = p.ResourcesReward,
            CoinsAmount = p.CoinsReward,
            ShieldsAmount = p.ShieldsReward,
            BoosterPacks = p.BoosterPacksReward,
            ExtraRewards = p.ExtraRewards,
        };
        Prepare(shown);
        if (p.IsMultiplierMinigameEnabled)
            m_Minigame.Show();
        m_Rewards.ShowNewRecordsFeedback(p.HasNewBrickLootRecord, p.HasNewCoinsLootRecord);
        m_Confetti.Play();
        yield return Anim.Play("ShowRewards");
        // Each yield waits for its step to end, so the dial and the buttons don't grow before the
        // counters have had their turn.
        yield return Run(m_Rewards.ShowWithAnimation(shown));
        // Needed without a dial too, because this clip is what brings the home button back from
        // the zero scale of Idle.
        yield return Anim.Play("ShowMinigame");
    }
}
