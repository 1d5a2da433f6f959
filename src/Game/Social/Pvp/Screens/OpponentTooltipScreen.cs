/*
 * Shows a small bubble beside another player's picture, with a button to his profile and, if the
 * caller asks for it, a button to attack him or a countdown. The properties fix the end of his
 * peace as a point in time when they are made. Build lays out the nodes, OnCreated wires the
 * buttons, and OnOpening fills the nodes from the properties before Place sets the bubble and its
 * tip. Both buttons close this screen before the attack or the profile begins.
 */
using BackendHttp;
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <param name="anchor">The middle of his picture, in the window.</param>
public sealed class OpponentTooltipScreenProperties(TbxPlayerData playerData, Vector3 anchor, bool showAttackButton) : ScreenPropertiesBase
{
    public TbxPlayerData PlayerData => playerData;
    public Vector3 Anchor => anchor;
    public bool ShowAttackButton => showAttackButton;

    /// <summary>The server tells how long from its answer on, whenever a screen shows it.</summary>
    public DateTime InPeaceUntil { get; } = Time.Utc.AddSeconds(playerData.CooldownData?.SecsUntilStandardAttacksAllowed ?? 0);
}

/// <summary>A bubble at another player's picture: the way to his profile, and the price of an attack or how long he is left in peace.</summary>
public sealed class OpponentTooltipScreen : UIScreen<OpponentTooltipScreenProperties>
{
    /// <summary>
    /// In canvas units, which Place turns into pixels. PaysHeight is added to Height only while the
    /// line about the pay is shown.
    /// </summary>
    private const float Width = 720,
        Height = 340,
        PaysHeight = 56,
        Distance = 76,
        Margin = 24;

    [Inject]
    private PaidAttacks m_Attacks = null!;

    [Inject]
    private PvpProfiles m_Profiles = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private Node m_Bubble = null!,
        m_Tip = null!;
    private Portrait m_Portrait = null!;
    private NameTag m_Name = null!;
    private Text m_Offer = null!,
        m_Pays = null!;
    private Button m_Profile = null!;
    private PriceButton m_Attack = null!;
    private TimerChip m_Cooldown = null!;

    protected override void Build(Builder b) =>
        b.Fill()
            .Group(out _)
            .With<SimpleFadeTransition>(t => Transition = t)
            .Child(out m_Bubble, c =>
                c.Size(Width, Height)
                    .Panel("popup")
                    .Row(r => r.Portrait(out m_Portrait, 84).Use(out m_Name), gap: 24, size: new(Width - 80, 96), at: new(0, -28), pin: Align.Top)
                    .Child("More", m =>
                        BuildChoice(m, Align.BottomLeft)
                            .Label("strong", "Pvp_WhoIsThis", size: new(300, 44), pin: Align.Top)
                            .Button(out m_Profile, "small", Localization.GetTranslation("Pvp_Profile"), size: new(290, 96), pin: Align.Bottom)
                    )
                    .Child("Raid", m =>
                        BuildChoice(m, Align.BottomRight)
                            .Text(out m_Offer, "strong", size: new(300, 44), pin: Align.Top)
                            .PriceButton(out m_Attack, size: new(290, 96), pin: Align.Bottom)
                            .TimerChip(out m_Cooldown, at: new(0, 18), pin: Align.Bottom)
                    )
                    .Text(out m_Pays, "quiet", size: new(Width - 80, 44), at: new(0, 34), pin: Align.Bottom)
            )
            .Child(out m_Tip, c => c.Size(52, 52).Turn(new Vector3(0, 0, 45)).Panel("frame"));

    /// <summary>
    /// The two halves mirror each other, 44 in from their side. OnOpening sets both positions
    /// again, so a change here alone does not move them on the open screen.
    /// </summary>
    private static Builder BuildChoice(Builder b, Align corner) => b.Size(300, 150).Pin(corner).At(corner == Align.BottomLeft ? 44 : -44, 50);

    protected override void OnCreated()
    {
        m_Cooldown.Format = FormatStyle.ThreeFromWeekToSecond;
        m_Cooldown.LateFrom = TimeSpan.Zero;
        m_Profile.OnClick(OpenProfile);
        m_Attack.Clicked += () =>
        {
            UI_Close();
            m_Attacks.Attack(Properties!.PlayerData);
        };
    }

    protected override void OnOpening()
    {
        var player = Properties!.PlayerData;
        var profile = UserProfile.CreateFromPlayerData(player.PlayerData ?? new(), false);
        m_Portrait.Show(profile.AvatarData);
        m_Name.Show(profile);
        // Without cooldown data he may be attacked, which agrees with the 0 seconds that
        // InPeaceUntil then adds.
        bool isAllowed = player.CooldownData?.StandardAttacksAllowed ?? true;
        m_Offer.Value = Localization.GetTranslation(isAllowed ? "Pvp_Attack" : "Pvp_InPeace");
        m_Attack.ShowCoins(m_Attacks.GetAttackCost(TruePvpAttackType.DirectAttack), m_Attacks.CanAfford(TruePvpAttackType.DirectAttack));
        m_Attack.Active = isAllowed;
        // Only a player in peace gets a countdown. The screen closes when it ends, because the
        // offer was chosen for the state at opening and is not worked out again.
        m_Cooldown.Say("");
        if (!isAllowed)
            m_Cooldown.CountDown(() => Properties.InPeaceUntil - Time.Utc, finished: UI_Close);
        // The parent is the whole "Raid" half, so the price button and the countdown go with the
        // offer.
        m_Offer.Parent!.Active = Properties.ShowAttackButton;
        m_Pays.Active = Properties.ShowAttackButton && isAllowed;
        m_Pays.Value = Localization.GetTranslation(m_Profiles.ShieldsOf(player) > 0 ? "MatchMaker_Shielded" : "Pvp_AttackPays");
        // The line about the pay needs room at the foot: with it the bubble grows from 340 to 396,
        // and both halves move up from 50 to 106.
        float foot = m_Pays.Active ? PaysHeight : 0;
        m_Bubble.Rect.Height = Height + foot;
        m_Offer.Parent.Rect.Anchored = new(-44, 50 + foot);
        // Without the attack half the profile half stands in the middle: (720 - 300) / 2 = 210
        // from the left.
        m_Profile.Parent!.Rect.Anchored = new(Properties.ShowAttackButton ? 44 : (Width - 300) / 2, 50 + foot);
        // This comes last, since Place reads the height that was set above.
        Place(Properties.Anchor);
    }

    /// <summary>Below a picture in the upper half of the window, else above it.</summary>
    private void Place(Vector3 anchor)
    {
        // Y grows upwards, so a negative way leads below the picture. It is one canvas unit in
        // pixels with a sign; side is 384 units, half the bubble and its margin.
        float unit = m_Frame.MainCanvas.PixelsPerUnit,
            way = anchor.Y > Screen.Height / 2f ? -unit : unit,
            side = (Width / 2 + Margin) * unit;
        // MathF.Max keeps the upper limit from falling under the lower one, for which Math.Clamp
        // throws. In a window narrower than two sides the bubble's middle stays at side.
        m_Bubble.Position = new(
            Math.Clamp(anchor.X, side, MathF.Max(side, Screen.Width - side)),
            anchor.Y + way * (Distance + m_Bubble.Rect.Height / 2),
            0
        );
        // The tip follows the picture, but goes at most 360 - 90 = 270 units from the bubble's
        // middle, which keeps it away from the corners.
        float reach = (Width / 2 - 90) * unit;
        m_Tip.Position = new(Math.Clamp(anchor.X, m_Bubble.Position.X - reach, m_Bubble.Position.X + reach), anchor.Y + way * (Distance + 4), 0);
        // It has the colour of the edge that it grows from.
        m_Tip.Get<Panel>()!.Face = Palette.Of(way > 0 ? "paperShade" : "paper");
        m_Bubble.PopUp();
    }

    /// <summary>
    /// Hands on the end of the peace as a point in time, so the profile does not count the server's
    /// seconds afresh from a later moment.
    /// </summary>
    private void OpenProfile()
    {
        var profile = new OpponentProfileScreenProperties(Properties!.PlayerData, Properties.ShowAttackButton, Properties.InPeaceUntil);
        UI_Close();
        m_Frame.Run(ShowProfile(m_Frame, profile));
    }

    /// <summary>Another player's profile makes way first. This screen is gone by then, so the frame sees to it.</summary>
    private static IEnumerator<Wait> ShowProfile(UIFrame frame, OpponentProfileScreenProperties profile)
    {
        frame.TryClose<OpponentProfileScreen>();
        yield return frame.UntilClosed<OpponentProfileScreen>();
        frame.Open<OpponentProfileScreen>(profile);
    }
}
