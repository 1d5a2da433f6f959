/*
 * Shows a lost level: a banner with the difficulty, a picture, the reward counters and a button
 * home. Build lays these out and defines three clips, whose paths, such as Stage/Banner, have to
 * match the names of the children. Opening binds the button to Close and runs Present, which hides
 * the parts, prepares the counters, plays the entrance, counts the rewards and brings in the
 * button last.
 */
using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>The level is lost: what was won before is kept.</summary>
public sealed class LoseScreen : ResultScreen<LoseScreenProperties>
{
    /// <summary>Seconds in which the cannon's end is still seen.</summary>
    private const float Ruin = 0.6f;

    private Button m_Home = null!;

    /// <summary>
    /// ShowRewards lasts 1.3 seconds. The back stays clear for the first 0.6, is fully there at
    /// 0.9, and just then OnPresented reports that the arena is covered. The counters grow from 1.0
    /// to 1.3 and so end with the clip. All these times are counted from Ruin, so a change of it
    /// moves them together.
    /// </summary>
    protected override void Build(Builder b) =>
        BuildBack(b, Rgba.Parse("#8FA6DAFF"), Rgba.Parse("#7080B0FF"))
            .Child("Stage", c => c.Size(1080, 1840)
                    .Child("Fallen", x => x.Size(1080, 640).Pin(Align.Top).At(0, -310).Image("pictures/fallen", size: new(1080, 640)))
                    .Child("Banner", x => x.Size(1080, 190)
                            .Pin(Align.Top)
                            .At(0, -80)
                            .Use(out m_Titles, t =>
                            {
                                // MatchTitles.Show picks by index, so the order is fixed: revenge
                                // is 1, counter-attack 2, direct attack 3, and any other attack
                                // type takes 0.
                                t.Titles = ["Battle_Defeat", "Battle_RevengeLost", "Battle_CounterAttackLost", "Battle_DirectAttackLost"];
                                t.Panel = "ribbon-lost";
                                t.Tail = "pictures/ribbon-lost";
                                t.Letters = "hero";
                            }))
                    .Child("Difficulty", x => x.Size(420, 76).Pin(Align.Top).At(0, -292).Use(out m_DifficultyIndicatorController))
                    .Child("Counters", x => x.Size(1000, 240).Pin(Align.Top).At(0, -985).Use(out m_Rewards))
                    .Child("Buttons", x =>
                        x.Size(1000, 170)
                            .Pin(Align.Top)
                            .At(0, -1460)
                            .Button(out m_Home, "play", Localization.GetTranslation("Battle_Continue"), size: new(560, 170))
                    ))
            .Clip("Idle", 0.01f, k =>
                k.FadeTo("Back", 0, from: 0)
                    .ScaleTo("Stage/Banner", 0, from: 0)
                    .ScaleTo("Stage/Difficulty", 0, from: 0)
                    .ScaleTo("Stage/Fallen", 0, from: 0)
                    .ScaleTo("Stage/Counters", 0, from: 0)
                    .ScaleTo("Stage/Buttons", 0, from: 0)
            )
            .Clip("ShowRewards", Ruin + 0.7f, k =>
                k.FadeTo("Back", 1, from: 0, at: Ruin, seconds: 0.3f)
                    .At(Ruin + 0.3f, OnPresented)
                    .ScaleTo("Stage/Banner", 1, Ease.OutBack, from: 0, at: Ruin + 0.1f, seconds: 0.3f)
                    .ScaleTo("Stage/Difficulty", 1, Ease.OutBack, from: 0, at: Ruin + 0.2f, seconds: 0.3f)
                    .ScaleTo("Stage/Fallen", 1, Ease.OutBack, from: 0, at: Ruin + 0.2f, seconds: 0.3f)
                    .ScaleTo("Stage/Counters", 1, Ease.OutBack, from: 0, at: Ruin + 0.4f, seconds: 0.3f)
            )
            .Clip("ShowContinueButton", 0.25f, k => k.ScaleTo("Stage/Buttons", 1, Ease.OutBack, from: 0, seconds: 0.25f));

    protected override void OnOpening()
    {
        m_Home.OnClick(Close);
        Run(Present());
    }

    private IEnumerator<Wait> Present()
    {
        var p = Properties!;
        // Idle takes the back's alpha and the scale of each part to zero, so that the entrance
        // starts from nothing.
        Anim.Play("Idle");
        // Shields, booster packs and the bonus multiplier keep their defaults here: none, none and
        // 1.
        var shown = new RewardListParameters
        {
            ResourcesAmount = p.ResourcesReward,
            CoinsAmount = p.CoinsReward,
            ExtraRewards = p.ExtraRewards,
        };
        Prepare(shown);
        yield return Anim.Play("ShowRewards");
        // Counts with the same parameters that Prepare was given, so the counters made ready are
        // those that are counted. The button's clip waits until this has ended.
        yield return Run(m_Rewards.ShowWithAnimation(shown));
        yield return Anim.Play("ShowContinueButton");
    }
}
