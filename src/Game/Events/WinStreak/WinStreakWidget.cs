/*
 * Draws a streak as a flame with its tier, a row of lights and a glow behind the flame. The widget
 * doesn't know the streak itself: RefreshWinStreaksLights is handed a place in the table, and
 * SetFireFx the flags for the glow. It registers with the home screen's sequence runner when
 * created, and TriggerSequence then asks WinStreakManager to refresh the visuals. The tier
 * animations play clips by the names under which Build declares them, so the two must be renamed
 * together.
 */
using Tumbrix.Armory;
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The streak below the play button: a flame with the tier, and a light for each win of that tier.</summary>
public sealed class WinStreakWidget : Component, ISequenceTrigger
{
    private const float FlameSize = 112;

    [Inject]
    private WinStreakManager m_Streak = null!;

    [Inject]
    private HomeScreenSequenceRunner m_SequenceRunner = null!;

    private readonly List<WinStreakWidgetLightElement> m_Lights = [];
    private Row m_LightsRoot = null!;
    private Text m_TierText = null!;
    private Node m_LastStreakRing = null!;
    private Image m_Glow = null!;
    /// <summary>
    /// From 0 to 3, set by SetFireFx. At 0 the glow is hidden and OnUpdate leaves it alone; above
    /// that it sets the turning speed, 30 for each step.
    /// </summary>
    private int m_Heat;

    public SequenceOrder Order => SequenceOrder.WinStreakWidget;
    public bool ShouldTriggerSequence => true;

    protected override void Build(Builder b) =>
        b.Size(480, 54)
            .ReadyRing(out m_LastStreakRing, 27)
            .Row(out m_LightsRoot, r => r.Panel("streak-track"), gap: 6, pad: new Edges(52, 9, 10, 9))
            .Child("Fire", c =>
                c.Size(FlameSize, FlameSize)
                    .Pin(Align.Left)
                    .At(-FlameSize / 2, 16)
                    .Image(out m_Glow, "pictures/rays", i => i.CatchesHits = false, size: new(FlameSize * 2))
                    .Child("Flame", f => f.Fill().Image("icons/streak-flame", i => i.CatchesHits = false, size: new(FlameSize)))
                    .Text(out m_TierText, "streak-tier", size: new(84, 56), at: new(0, -14))
            )
            .Image(out Image hourglass, "icons/clock", i => i.Alpha = 0, size: new(64), at: new(0, 50), pin: Align.Left)
            .Clip("TierUp", 0.7f, k => k.PunchScale("Fire", new(0.8f), 2))
            .Clip("TierDown", 0.6f, k => k.PunchScale("Fire", new(-0.5f), 1).PunchRotation("Fire", new(0, 0, 24), 5))
            .Clip("TierDownByTime", 1.8f, k =>
                k.PunchScale("Fire", new(-0.5f), 1)
                    .FadeTo("Hourglass", 1, from: 0, seconds: 0.2f)
                    .FadeTo("Hourglass", 0, from: 1, at: 1.4f, seconds: 0.4f)
            );

    protected override void OnCreate()
    {
        m_SequenceRunner.AddTriggerSequence(this, until: this);
        // Build leaves the glow visible, so it is hidden here until SetFireFx is told otherwise.
        TurnOffFireFx();
    }

    /// <summary>A clip that is cut short would stay as it stands.</summary>
    protected override void OnDisable() => Anim.JumpToEnd();

    protected override void OnUpdate()
    {
        if (m_Heat > 0)
            m_Glow.TurnWithTime(30 * m_Heat);
    }

    /// <summary>It catches up with the streak whenever the home page comes. Without news, who looks at the top league stays there.</summary>
    public IEnumerator<Wait> TriggerSequence()
    {
        // With news the home page is brought up first, so that the lights change where they can be
        // seen. This needs a HomeScreen above the widget.
        if (m_Streak.HasNews)
            yield return Wait.For(Above<HomeScreen>()!.ShowDioramaHomeScreen());
        m_Streak.RefreshVisuals();
    }

    /// <summary>The tier's first row has no light.</summary>
    public void RefreshWinStreaksLights(WinStreakPlace place, bool useFallback)
    {
        // Lights are added or removed only at the end of the row. The others are kept, because
        // each remembers whether it was on and can fade to its new state.
        int count = place.RowsOfTier.Count - 1;
        for (; m_Lights.Count > count; m_Lights.RemoveAt(m_Lights.Count - 1))
            m_Lights[^1].Destroy();
        while (m_Lights.Count < count)
            m_Lights.Add(Create<WinStreakWidgetLightElement>(m_LightsRoot));
        foreach (var (index, light) in m_Lights.Index())
        {
            // Light 0 belongs to the tier's second row. With rows for the streaks 4 to 7 and a
            // streak of 6 there are three lights: those of 5 and 6 are on, that of 7 is off.
            var row = place.RowsOfTier[index + 1];
            light.Init(place.Row.WinStreak >= row.WinStreak, row.NextLevel(useFallback));
        }
        m_TierText.Value = place.IsMaxTier ? Localization.GetTranslation(CardVisual.ArmoryUpgradeMaxKey) : IconAmount.Format(place.Tier);
        // The ring shows on the tier's last step, when all its lights are on. The punch is skipped
        // while the node is still tweening, so that repeated refreshes don't pile up.
        m_LastStreakRing.Active = place.Row.Step == count;
        if (m_LastStreakRing.Active && !Node.IsTweening)
            this.PunchScale(new(0.08f), 0.6f, 3);
    }

    public void TierUpAnimation()
    {
        Anim.Play("TierUp");
        Sound.Post("unlock", this);
    }

    public void TierDownAnimation(bool isTierDownByTime)
    {
        Anim.Play(isTierDownByTime ? "TierDownByTime" : "TierDown");
        Sound.Post("curtainOut", this);
    }

    /// <summary>The more tiers in a row, the wider and faster the flame's halo.</summary>
    public void SetFireFx(bool isOne, bool isTwo, bool isMax)
    {
        // The highest flag wins, so the flags may overlap. The scale follows the heat: 1.05 at 1,
        // 1.3 at 2 and 1.55 at 3.
        m_Heat = (isOne, isTwo, isMax) switch
        {
            (_, _, true) => 3,
            (_, true, _) => 2,
            (true, _, _) => 1,
            _ => 0,
        };
        m_Glow.Active = m_Heat > 0;
        m_Glow.Color = Palette.Of(isMax ? "pink" : "paper");
        m_Glow.Scale = new(0.8f + 0.25f * m_Heat);
    }

    public void TurnOffFireFx() => SetFireFx(false, false, false);
}
