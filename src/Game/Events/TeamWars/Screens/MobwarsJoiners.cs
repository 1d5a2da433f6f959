/*
 * Shows a head count for the war over a short list of random joiners. Building the column makes
 * the slots and keeps their parts in m_Slots, which Init then goes through, so Init needs a built
 * component. Each Init works out the count anew and draws new rivals and sides for the same slots.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>How many take part, and some who have just chosen their side.</summary>
public sealed class MobwarsJoiners : Component
{
    private const int AmountOfJoiners = 5;

    /// <summary>The count grows over so many days before the start.</summary>
    private const double SignUpDays = 1.2;

    [Inject]
    private MobWarsManager m_War = null!;

    [Inject]
    private RivalsGenerator m_Rivals = null!;

    private readonly List<(Panel Plate, Portrait Avatar, NameTag Name, Text Info)> m_Slots = [];
    private Chip m_Counter = null!;

    protected override void Build(Builder b) =>
        b.Size(940, 690)
            .Column(
                c =>
                {
                    c.Heading("MobWars_Joiners", end => end.Chip(out m_Counter, "icons/friends"));
                    for (int i = 0; i < AmountOfJoiners; i++)
                        c.Child("Joiner", BuildSlot);
                },
                gap: 22
            );

    public void Init()
    {
        // The part is 0 until 1.2 days before the start and grows evenly from there. With 0.6 days
        // left it is 1 - 0.6 / 1.2 = 0.5.
        double part = Math.Max(0, 1 - m_War.GetTimeToStart().TotalDays / SignUpDays);
        // Before the start the number comes from the settings and the time alone: 1000 in the
        // settings and a part of 0.5 give 500. In other states it is the war's own total.
        int joined = m_War.State == EEventState.WaitingForStart ? (int)(m_War.Settings.JoinersInAnticipation * part) : m_War.TotalParticipants;
        m_Counter.Text = IconAmount.Format(Math.Max(joined, 0));
        foreach (var (plate, avatar, name, info) in m_Slots)
        {
            var rival = m_Rivals.GetRandomRival(generic: true);
            // The side is an even draw for each slot and does not come from the rival, so all five
            // may land in one team.
            var team = Rng.Float() < 0.5f ? ETeam.Red : ETeam.Blue;
            plate.Style = team == ETeam.Red ? "plate-red" : "plate-blue";
            avatar.Show(rival.AvatarData);
            name.Show(rival);
            info.Value = Localization.GetFormattedTranslation(
                "MobWars_JoinerLabel",
                Localization.GetTranslation(m_War.GetVisualDataForTeam(team).NameKey)
            );
            info.Color = Palette.Of(team == ETeam.Red ? "redDark" : "blueDark");
        }
    }

    private void BuildSlot(Builder b)
    {
        b.Strip(Align.Top, 100)
            .Panel(out var plate, "plate")
            .Row(
                r =>
                {
                    r.Portrait(out var avatar, 64).Use(out NameTag name).Spacer().Text(out var info, "strong", t => t.Wrap = false);
                    // The slot's parts are kept in the order they are built, so that Init can fill
                    // them again without making new ones.
                    m_Slots.Add((plate, avatar, name, info));
                },
                gap: 20,
                pad: new Edges(24, 8, 30, 0)
            );
    }
}
