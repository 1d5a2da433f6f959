using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>The bar of the champion charge: it hangs under the cannon and moves with it.</summary>
public sealed class ShootFeverDisplay : Component
{
    /// <summary>Metres behind the cannon.</summary>
    public float Distance = 3.4f;
    /// <summary>Canvas units that stay free below its middle.</summary>
    public float Bottom = 100;

    private static readonly Rgba s_ChargeColor = Palette.Of("sun"), s_FeverColor = Palette.Of("leaf");

    private Canvas m_Canvas = null!;
    private Node m_Place = null!, m_Frame = null!;
    private Image m_Portrait = null!, m_FollowProgress = null!;
    private Panel m_Fill = null!;
    private Text m_Hint = null!;
    private Thing m_Cannon = null!;
    private ShootFever m_ShootFever = null!;

    /// <summary>Says what to do while the champion waits.</summary>
    public Node HintText => m_Hint.Node;

    protected override void Build(Builder b) => b.Canvas(out m_Canvas, c => c.Child(out m_Place, p => p.Size(300, 108)
        .Child("Bar", bar => bar.Size(212, 54).Pin(Align.Right).Panel("charge-bar")
            .Child("In", i => i.Fill(new Edges(26, 8, 8, 8)).Panel(out m_Fill, "bar-fill", x => (x.Radius, x.Fill) = (19, 0))
                .Image(out m_FollowProgress, "icons/star", size: new(44, 44)))
            .Text(out m_Hint, "badge", t => t.Value = Localization.GetTranslation("Cannon_LetGo"), at: new(9, 0)))
        .Child(out m_Frame, f => f.Size(108, 108).Pin(Align.Left).Panel("portrait").Image(out m_Portrait, size: new(104, 104)))));

    /// <summary>The cannon is what the bar follows.</summary>
    public void SetFever(ShootFever shootFever)
    {
        m_ShootFever = shootFever;
        m_Cannon = shootFever;
        m_Frame.Active = shootFever.Portrait.Length > 0;
        if (m_Frame.Active) m_Portrait.Sprite = Content.Sprite(shootFever.Portrait);
        shootFever.OnFeverFull += ShowFull;
        shootFever.OnTriggerFeverBehaviour += _ => SetColor(s_ChargeColor);
        shootFever.OnResetState += () => SetColor(s_ChargeColor);
        shootFever.OnCurrentFeverChange += UpdateDisplay;
        SetColor(s_ChargeColor);
        UpdateDisplay();
    }

    protected override void OnLateUpdate()
    {
        if (m_Cannon is null || Camera.Main is not { } camera) return;
        var place = camera.ToScreen(m_Cannon.ToWorld(new(0, 0, -Distance)));
        m_Place.Position = new(place.X, MathF.Max(place.Y, Bottom * m_Canvas.PixelsPerUnit), 0);
    }

    private void ShowFull()
    {
        SetColor(s_FeverColor);
        m_Place.PunchScale(new(0.18f), 0.45f, 3, 0.5f);
    }

    private void SetColor(Rgba color) => m_Fill.Face = color;

    /// <summary>A star rides on the end of the fill.</summary>
    private void UpdateDisplay()
    {
        float charge = m_ShootFever.GetChargePercent;
        m_Fill.Fill = charge;
        m_FollowProgress.Rect.AnchorMin = m_FollowProgress.Rect.AnchorMax = new(charge, 0.5f);
        m_FollowProgress.Active = charge < 1;
    }
}
