/*
 * Shows side buttons, a progress bar, a timer and a question together on one screen, and keeps
 * them moving. Build places the parts and fills the fields, OnCreate then gives them sample
 * contents, and OnUpdate drives the bar and the timer in each frame.
 */
namespace Tumbrix.UI;

/// <summary>The small parts that screens are made of.</summary>
[Showcase("widgets")]
internal sealed class WidgetsShowcase : Component
{
    private readonly LocalizedTimer m_Timer = new();
    private SideButton m_Event = null!,
        m_Offer = null!;
    private ProgressBarWithFollowProgress m_Bar = null!;
    private Text m_Time = null!;
    private ConfirmationPopupOver m_Question = null!;
    private float m_Progress;

    /// <summary>
    /// The third side button is kept in no field, so it gets neither caption nor badge text.
    /// SideButton reads Icon in its Build and Tile in its OnCreate.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Child("Back", c => c.Fill().Panel("bare", p => p.Face = Palette.Of("sea")))
            .Row(
                r =>
                    r.Use(out m_Event, x => (x.Icon, x.Tile) = ("icons/flag", "sun"))
                        .Use(out m_Offer, x => (x.Icon, x.Tile) = ("icons/gift", "pink"))
                        .Use<SideButton>(x => (x.Icon, x.Tile) = ("icons/clock", "blueLight")),
                gap: 60,
                size: new(800, 200),
                at: new(0, 640)
            )
            .Use(out m_Bar, x =>
            {
                x.Rect.Size = new(700, 44);
                x.Rect.Anchored = new(0, 420);
            })
            .Text(out m_Time, "heading", size: new(700, 60), at: new(0, 300))
            .Child("Sheet", c => c.Size(860, 560).At(0, -260).Panel("paper").Use(out m_Question, q => q.Active = false));

    protected override void OnCreate()
    {
        m_Event.Caption = "2d 4h";
        m_Event.Badge.ShowNotification("!");
        m_Offer.Caption = "Offer";
        m_Offer.Badge.ShowNotification("12", withAnimation: true);
        // The answer only hides the question, so a click on the offer can bring it back.
        m_Offer.Clicked += () => m_Question.Show("Really?", m_Question.HideConfirmationPopup);
        m_Question.Show("Really?", m_Question.HideConfirmationPopup);
        m_Timer.Init(new TimeSpan(1, 0, 5), ShowTime, null, FormatStyle.ThreeFromDayToSecond);
        ShowTime();
    }

    protected override void OnStart() => m_Bar.EnableParticles();

    protected override void OnUpdate()
    {
        // The sum itself keeps growing and only the remainder is shown: 1.5 gives 0.2. A round
        // takes 3.9 seconds, the last 0.9 of them above 1.
        m_Bar.SetProgress((m_Progress += Engine.Time.Delta / 3) % 1.3f);
        m_Timer.Update();
    }

    private void ShowTime() => m_Time.Value = m_Timer.GetLocalizedTime();
}
