/*
 * Draws one received attack as a row: the rival, the outcome, its age, and either the price of an
 * answer or a check mark if he was already attacked back. Build lays out the nodes and wires the
 * button; Init must follow, since it stores the attack that the button answers and fills the nodes
 * from it. Price, caption and multiplier all go by the kind of answer that the attack names.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>One attack on the player: who, when, what came of it, and the price of an answer.</summary>
public sealed class TruePvpReceivedAttackCell : Component
{
    /// <summary>
    /// The popup multiplies this by the number of rows to size its list, so the row's real height
    /// must stay equal to it.
    /// </summary>
    public const float Height = 184;

    [Inject]
    private TruePvpManager m_Pvp = null!;

    [Inject]
    private PaidAttacks m_Attacks = null!;

    [Inject]
    private ReceivedAttacks m_Received = null!;

    [Inject]
    private PvpProfiles m_Profiles = null!;

    [Inject]
    private IDateTimeProvider m_Clock = null!;

    private Panel m_Plate = null!;
    private Portrait m_Portrait = null!;
    private NameTag m_Rival = null!;
    private Text m_Info = null!,
        m_Date = null!,
        m_Shield = null!,
        m_Kind = null!;
    private Node m_Answer = null!,
        m_Answered = null!;
    private PriceButton m_Attack = null!;
    private Chip m_Multiplier = null!;
    private NotificationBadge m_New = null!;
    private ReceivedAttackData m_Told;

    protected override void Build(Builder b)
    {
        b.Strip(Align.Top, Height)
            .Panel(out m_Plate, "plate")
            .Row(
                r =>
                    r.Child("Face", c => c.Size(116, 116).Portrait(out m_Portrait, 116).Badge(out m_New))
                        .Column(
                            c =>
                                c.Flex()
                                    .Use(out m_Rival)
                                    .Text(out m_Info, "pvp-outcome")
                                    .Label(out m_Date, "quiet", "", Align.Left)
                                    .Text(out m_Shield, "pvp-outcome", t => t.Value = Localization.GetTranslation("Pvp_HasShield")),
                            align: Align.Left
                        )
                        .Child(out m_Answer, BuildAnswer)
                        .Child(out m_Answered, c =>
                            c.Size(250, 150)
                                .Image("icons/check", size: new(84, 84), at: new(0, 22))
                                .Label("strong", "Pvp_Answered", size: new(250, 44), at: new(0, -44))
                        ),
                gap: 24,
                pad: new Edges(28, 10, 24, 0)
            );
        // The field is read at the click and not here, so the button answers the attack from the
        // latest Init. Before Init there is none to answer.
        m_Attack.Clicked += () => m_Attacks.Answer(m_Told);
    }

    private void BuildAnswer(Builder b) =>
        b.Size(250, 156)
            .Text(out m_Kind, "strong", t => t.Wrap = false, size: new(250, 44), pin: Align.Top)
            .PriceButton(out m_Attack, size: new(240, 96), at: new(0, 14), pin: Align.Bottom)
            .Piece(
                out m_Multiplier,
                x =>
                {
                    x.Icon = "icons/brick";
                    x.Height = 46;
                },
                at: new(14, -22),
                pin: Align.BottomRight
            );

    public void Init(ReceivedAttackData attack, bool isNew)
    {
        m_Told = attack;
        var outcome = AttackOutcome.Of(attack);
        m_Plate.Style = attack.AttackedBack ? "plate-own" : outcome.Plate;
        m_Portrait.Show(attack.Rival.AvatarData);
        m_Rival.Show(attack.Rival);
        m_New.Show(isNew);
        outcome.WriteInto(m_Info);
        // The check mark and the answer take turns at the end of the row: exactly one of the two
        // is active.
        m_Answered.Active = attack.AttackedBack;
        m_Answer.Active = !attack.AttackedBack;
        // The attack's date is in UTC, so the clock is turned to UTC first. Otherwise the age
        // would be wrong by the offset of the player's time zone.
        m_Date.Value = Age(m_Clock.Now.ToUniversalTime() - attack.AttackDate);
        // The warning matters only while an answer is on offer. The shields come from the server's
        // entry for this attack; if that is no longer listed, or has no data of the attacker, no
        // warning is shown.
        m_Shield.Active = m_Answer.Active && MeetsShield(attack);
        m_Kind.Value = Localization.GetTranslation(attack.Answer == TruePvpAttackType.Revenge ? "Pvp_Revenge" : "Pvp_CounterAttack");
        // Price and means are asked for once, here. The row does not follow a later change of the
        // player's coins by itself.
        m_Attack.ShowCoins(m_Attacks.GetAttackCost(attack.Answer), m_Attacks.CanAfford(attack.Answer));
        // The cast drops any fraction, so the chip shows a whole number.
        m_Multiplier.Text = $"x{(int)m_Pvp.GetRewardMultiplier(attack.Answer)}";
    }

    /// <summary>Who pays for an answer knows it before.</summary>
    private bool MeetsShield(ReceivedAttackData attack) =>
        m_Received.ToReceivedAttackDto(attack)?.AttackerPlayerData is { } attacker && m_Profiles.ShieldsOf(attacker) > 0;

    /// <summary>
    /// Less than an hour counts as just now, and so does a negative age, when the player's clock is
    /// behind the attack's date. Exactly one hour already gets the formatted text.
    /// </summary>
    private static string Age(TimeSpan age) =>
        age < TimeSpan.FromHours(1)
            ? Localization.GetTranslation("Pvp_JustNow")
            : Localization.GetFormattedTranslation("Pvp_Ago", LocalizedRemainingTime.GetLocalizedTimeFor(age, FormatStyle.OneFromYearToHour));
}
