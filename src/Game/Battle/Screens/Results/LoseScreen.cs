using Tumbrix.Armory;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>The level is lost: what was won before is kept. An advice says what helps, and leads there.</summary>
public sealed class LoseScreen : ResultScreen<LoseScreenProperties>
{
    /// <summary>Seconds in which the cannon's end is still seen.</summary>
    private const float Ruin = 0.6f;

    [Inject]
    private RoundManager m_Rounds = null!;

    [Inject]
    private FlowDifficulty m_Difficulty = null!;

    [Inject]
    private ArmoryManager m_Armory = null!;

    [Inject]
    private PowerUpsManager m_PowerUps = null!;

    [Inject]
    private RouletteManager m_Wheel = null!;

    [Inject]
    private IAds m_Ads = null!;

    [Inject]
    private IOnLaunchDeepLinkRunner m_Links = null!;

    /// <summary>What he can do for his next fight, with the coins of this one.</summary>
    private CardData? m_Upgrade;

    /// <summary>Better than any upgrade: he left it in the armory.</summary>
    private CardData? m_Stronger;
    private Button m_Home = null!,
        m_Cards = null!;
    private Node m_Kept = null!;
    private Text m_Reason = null!,
        m_Advice = null!;

    protected override void Build(Builder b) =>
        BuildBack(b, Rgba.Parse("#8FA6DAD9"), Rgba.Parse("#7080B0E6"))
            .Child("Stage", c => c.Size(1080, 1840)
                    .Child("Fallen", x =>
                        x.Size(1080, 640)
                            .Pin(Align.Top)
                            .At(0, -310)
                            .Image("pictures/fallen", size: new(1080, 640))
                            .Text(
                                out m_Reason,
                                "page-title",
                                t => (t.Name, t.Size, t.Shrink) = ("Reason", 52, 0.7f),
                                size: new(1000, 80),
                                at: new(0, 20),
                                pin: Align.Bottom
                            )
                    )
                    .Child("Banner", x => x.Size(1080, 190)
                            .Pin(Align.Top)
                            .At(0, -80)
                            .Use(out m_Titles, t =>
                            {
                                t.Titles = ["Battle_Defeat", "Battle_RevengeLost", "Battle_CounterAttackLost", "Battle_DirectAttackLost"];
                                t.Panel = "ribbon-lost";
                                t.Tail = "pictures/ribbon-lost";
                                t.Letters = "hero";
                            }))
                    .Child("Difficulty", x => x.Size(420, 76).Pin(Align.Top).At(0, -292).Use(out m_DifficultyIndicatorController))
                    .Child(out m_Kept, x => x.Size(1000, 52).Pin(Align.Top).At(0, -922).Label("note-light", "Battle_Kept", size: new(1000, 52)))
                    .Child("Counters", x => x.Size(1000, 240).Pin(Align.Top).At(0, -985).Use(out m_Rewards))
                    .Child("Advice", x =>
                        x.Size(940, 180)
                            .Pin(Align.Top)
                            .At(0, -1242)
                            .Panel("pill")
                            .Text(out m_Advice, "note-light", t => t.Size = 38, size: new(890, 160))
                    )
                    .Child("Buttons", x =>
                        x.Size(1000, 360)
                            .Pin(Align.Top)
                            .At(0, -1460)
                            .Button(out m_Home, "play", Localization.GetTranslation("Battle_Continue"), size: new(560, 170), pin: Align.Top)
                            .Button(out m_Cards, "neutral", "", "icons/cards", size: new(560, 124), pin: Align.Bottom)
                    ))
            .Child("Purse", BuildPurse)
            .Clip("Idle", 0.01f, k =>
                k.FadeTo("Back", 0, from: 0)
                    .ScaleTo("Stage/Banner", 0, from: 0)
                    .ScaleTo("Stage/Difficulty", 0, from: 0)
                    .ScaleTo("Stage/Fallen", 0, from: 0)
                    .ScaleTo("Stage/Kept", 0, from: 0)
                    .ScaleTo("Stage/Counters", 0, from: 0)
                    .ScaleTo("Purse", 0, from: 0)
                    .ScaleTo("Stage/Advice", 0, from: 0)
                    .ScaleTo("Stage/Buttons", 0, from: 0)
            )
            .Clip("ShowRewards", Ruin + 0.7f, k =>
                k.FadeTo("Back", 1, from: 0, at: Ruin, seconds: 0.3f)
                    .At(Ruin + 0.3f, OnPresented)
                    .ScaleTo("Stage/Banner", 1, Ease.OutBack, from: 0, at: Ruin + 0.1f, seconds: 0.3f)
                    .ScaleTo("Stage/Difficulty", 1, Ease.OutBack, from: 0, at: Ruin + 0.2f, seconds: 0.3f)
                    .ScaleTo("Stage/Fallen", 1, Ease.OutBack, from: 0, at: Ruin + 0.2f, seconds: 0.3f)
                    .ScaleTo("Stage/Kept", 1, Ease.OutBack, from: 0, at: Ruin + 0.4f, seconds: 0.3f)
                    .ScaleTo("Stage/Counters", 1, Ease.OutBack, from: 0, at: Ruin + 0.4f, seconds: 0.3f)
                    .ScaleTo("Purse", 1, Ease.OutBack, from: 0, at: Ruin + 0.4f, seconds: 0.3f)
                    .ScaleTo("Stage/Advice", 1, Ease.OutBack, from: 0, at: Ruin + 0.4f, seconds: 0.3f)
            )
            .Clip("ShowContinueButton", 0.25f, k => k.ScaleTo("Stage/Buttons", 1, Ease.OutBack, from: 0, seconds: 0.25f));

    protected override void OnOpening()
    {
        m_Home.OnClick(Close);
        m_Cards.OnClick(GoToCards);
        m_Upgrade = m_Armory.FindUpgradeInDeck(Properties!.CoinsReward);
        m_Stronger = m_Armory.FindStrongerThanInDeck();
        m_Cards.Active = m_Stronger is not null || m_Upgrade is not null || HasFreePack;
        m_Cards.Caption = Localization.GetTranslation(
            m_Stronger is not null ? "NavBar_Armory"
            : m_Upgrade is not null ? "Battle_UpgradeCards"
            : "Pack_Free"
        );
        m_Kept.Active = Properties.CoinsReward + Properties.ResourcesReward + Properties.ExtraRewards.Sum(extra => extra.Amount) > 0;
        m_Reason.Value = Properties.Reason;
        m_Advice.Value = Advise();
        Run(Present());
    }

    /// <summary>Later the wheel stands in its place.</summary>
    private bool HasFreePack => !m_Wheel.IsEnabled && m_Ads.IsRewardedAvailable;

    /// <summary>Not in a story level, which he may try again at once.</summary>
    private bool OffersBoosts => m_Rounds.CurrentRound is { LevelConfig.CanShowPowerUps: true };

    /// <summary>Who lost in spite of one needs another advice.</summary>
    private bool HasUnusedBoost =>
        OffersBoosts
        && m_PowerUps.PowerUps.Any(boost => m_PowerUps.GetPowerUpAmount(boost.Type) > 0)
        && m_PowerUps.PowerUps.All(boost => m_PowerUps.GetUsedAmountOnLevel(boost.Type) == 0);

    /// <summary>Who had it knows better, and who can't have it now gets no advice from it.</summary>
    private bool ASecondCannonHelps =>
        OffersBoosts
        && m_PowerUps.GetUsedAmountOnLevel(EPowerUpType.DoubleShoot) == 0
        && (m_PowerUps.GetPowerUpAmount(EPowerUpType.DoubleShoot) > 0 || m_Ads.IsRewardedAvailable);

    /// <summary>Rivals grow with a run of wins: who was outmatched at its end should know that it doesn't go on like this.</summary>
    private string Advise() =>
        Properties!.GameMode == GameMode.CastleRaid ? Localization.GetTranslation("Dig_Advice")
        : m_Rounds.CurrentRound?.MobsConfiguration is { IsOutmatched: true } mobs && m_Difficulty.ConsecutiveWins == 0
            ? Localization.GetFormattedTranslation(
                ASecondCannonHelps ? "Battle_Outmatched" : "Battle_OutmatchedAnyway",
                mobs.EnemyMobParameters.Level,
                mobs.AllyMobParameters.Level
            )
        : Properties.Advice.Length > 0 ? Properties.Advice
        : m_Stronger is not null
            ? Localization.GetFormattedTranslation(
                "Advice_StrongerCard",
                Localization.GetTranslation(m_Stronger.CardNameKey),
                Localization.GetTranslation(m_Armory.GetSelectedCard(m_Stronger.CardType)!.CardNameKey)
            )
        : m_Upgrade is not null ? Localization.GetFormattedTranslation("Advice_Upgrade", Localization.GetTranslation(m_Upgrade.CardNameKey))
        : Localization.GetTranslation(
            HasFreePack ? "Advice_FreePack"
            : HasUnusedBoost ? "Advice_Boost"
            : "Tip_Line"
        );

    private void GoToCards()
    {
        m_Links.RunLinkOnLaunch(new($"tumbrix://armory/{(m_Stronger ?? m_Upgrade)?.CardType ?? CardType.None}"));
        Close();
    }

    private IEnumerator<Wait> Present()
    {
        var p = Properties!;
        Anim.Play("Idle");
        var shown = new RewardListParameters
        {
            ResourcesAmount = p.ResourcesReward,
            CoinsAmount = p.CoinsReward,
            ExtraRewards = p.ExtraRewards,
        };
        Prepare(shown);
        yield return Anim.Play("ShowRewards");
        yield return Run(m_Rewards.ShowWithAnimation(shown));
        // Who taps on reads first why he lost.
        Ui.ExpectLateTap(Node);
        yield return Anim.Play("ShowContinueButton");
    }
}
