using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>The bar of the champion charge: it hangs under the cannon and moves with it.</summary>
public sealed class ShootFeverDisplay : Component
{
    /// <summary>Metres behind the cannon.</summary>
    public float Distance = 3.4f;

    /// <summary>Canvas units that stay free below its middle.</summary>
    public float Bottom = 100;

    /// <summary>Canvas units that stay free at each side: the corner is the ultimate's.</summary>
    public float Sides = 220;

    /// <summary>Canvas units that stay free on the left while a banner shows: that corner has its button.</summary>
    private const float BesideBannerButton = 366;

    /// <summary>Hops of the champion who waits, a second.</summary>
    private const float HopsPerSecond = 2,
        HopHeight = 14;

    /// <summary>Canvas units from the end of the fill to the middle of its star, which lies on it: what is missing stays dark.</summary>
    private const float StarInside = 20;

    private const float FrameSize = 108;

    private static readonly Rgba s_ChargeColor = Palette.Of("sun"),
        s_FeverColor = Palette.Of("leaf"),
        s_Absent = new(0.42f, 0.47f, 0.6f);

    private Canvas m_Canvas = null!;
    private Node m_Place = null!,
        m_Frame = null!;
    private Image m_Portrait = null!,
        m_FollowProgress = null!;
    private Panel m_Fill = null!;
    private Text m_Hint = null!;
    private Timeline m_Full = null!;

    /// <summary>On the cannon.</summary>
    private ShootFever? m_ShootFever;
    private float m_Waiting;

    /// <summary>Says that the champion waits.</summary>
    public Node HintText => m_Hint.Node;

    protected override void Build(Builder b) =>
        b.Canvas(out m_Canvas, c =>
                c.Child(out m_Place, p =>
                    p.Size(300, 108)
                        .Child("Bar", bar =>
                            bar.Size(212, 54)
                                .Pin(Align.Right)
                                .Panel("charge-bar")
                                .Child("In", i =>
                                    i.Fill(new Edges(26, 8, 8, 8))
                                        .Panel(out m_Fill, "bar-fill", x => (x.Radius, x.Fill) = (19, 0))
                                        .Image(out m_FollowProgress, "icons/star", size: new(44, 44))
                                )
                                .Text(
                                    out m_Hint,
                                    "badge",
                                    t => t.Value = Localization.GetTranslation("Cannon_Ready"),
                                    size: new(170, 44),
                                    at: new(9, 0)
                                )
                        )
                        .Child(out m_Frame, f =>
                            f.Size(FrameSize, FrameSize).Pin(Align.Left).Panel("portrait").Image(out m_Portrait, size: new(104, 104))
                        )
                )
            )
            .Timeline(out m_Full, 0.45f, k => k.PunchScale("Place", new(0.18f), 3, 0.5f));

    /// <summary>The cannon is what the bar follows.</summary>
    public void SetFever(ShootFever shootFever)
    {
        m_ShootFever = shootFever;
        m_Frame.Active = shootFever.Portrait.Length > 0;
        if (m_Frame.Active)
            m_Portrait.Sprite = Content.Sprite(shootFever.Portrait);
        shootFever.OnFeverFull += m_Full.Begin;
        shootFever.OnCurrentFeverChange += UpdateDisplay;
        UpdateDisplay();
    }

    protected override void OnLateUpdate()
    {
        if (m_ShootFever is not { } cannon || Camera.Main is not { } camera)
            return;
        var place = camera.ToScreen(cannon.ToWorld(new(0, 0, -Distance)));
        // What the camera has passed would come back into the picture, mirrored.
        m_Place.Active = place.Z > 0;
        // A cannon that leaves the picture takes its bar along.
        float below = MathF.Min(0, camera.ToScreen(cannon.Position).Y);
        m_Place.Position = KeepClear(place) + new Vector3(0, below, 0);
        ShowWaiting(cannon);
    }

    /// <summary>Between the buttons in the corners, and above a banner. In window pixels.</summary>
    private Vector3 KeepClear(Vector3 place)
    {
        float unit = m_Canvas.PixelsPerUnit,
            banner = SafeArea.BannerHeightInPixels,
            beyondHud = MathF.Max(0, Screen.Width - KitLayout.SceneWidth * unit) / 2;
        var half = m_Place.Rect.Size / 2;
        float right = beyondHud + (half.X + Sides) * unit,
            left = banner > 0 ? beyondHud + (half.X + BesideBannerButton) * unit : right,
            floor = MathF.Max(Bottom * unit, banner + half.Y * unit);
        return new(MathF.Min(MathF.Max(place.X, left), Screen.Width - right), MathF.Max(place.Y, floor), 0);
    }

    /// <summary>Grey as long as he can't come. Then he can't wait.</summary>
    private void ShowWaiting(ShootFever fever)
    {
        m_Fill.Face = fever.IsFeverFull ? s_FeverColor : s_ChargeColor;
        m_Portrait.Color = fever.IsFeverFull ? Rgba.White : s_Absent;
        m_Waiting = fever.IsFeverFull && !fever.IgnoreInput ? m_Waiting + Time.Delta : 0;
        m_Portrait.Rect.Anchored = new(0, HopHeight * MathF.Abs(MathF.Sin(m_Waiting * MathF.PI * HopsPerSecond)));
    }

    /// <summary>A star rides on the end of the fill.</summary>
    private void UpdateDisplay()
    {
        float charge = m_ShootFever!.GetChargePercent;
        m_Fill.Fill = charge;
        m_FollowProgress.Rect.AnchorMin = m_FollowProgress.Rect.AnchorMax = new(charge, 0.5f);
        m_FollowProgress.Rect.Anchored = new(-StarInside, 0);
        m_FollowProgress.Active = charge < 1;
    }
}
