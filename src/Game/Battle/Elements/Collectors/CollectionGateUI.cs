namespace Tumbrix.Battle;

/// <summary>The sign over a gate that holds an event's resource: what it is, and how much of it is left.</summary>
public sealed class CollectionGateUI : Component
{
    /// <summary>A gate below this height has sunk into the road, or has not yet risen.</summary>
    private const float MinVisibleHeight = -0.5f;

    /// <summary>Metres for a canvas unit.</summary>
    private const float SignScale = 0.0082f;

    /// <summary>Of the plate with the picture that stands out of it.</summary>
    private static readonly Vector2 s_Size = new(300, 132);

    /// <summary>Seconds between two looks for numbers that the sign hides, and times the way to a free place that it goes in one.</summary>
    private const float LooksEvery = 0.25f,
        Haste = 10;

    /// <summary>Canvas units from its middle to where it points down, or up.</summary>
    private const float TipHeight = 52,
        TipReach = 90;

    private const int EffectsCount = 6;

    /// <summary>It stands where the number of the next gate is seen, which matters more.</summary>
    private const int BehindNumbers = -1;

    public static readonly Template<CollectionGateUI> Usual = new();

    /// <summary>Metres from the foot of the gate: over it, before it, and beside both. The first where it hides no number is taken.</summary>
    private static readonly Vector3[] s_Places =
    [
        .. new[] { 0, 1.5f, -1.5f, 3, -3, 4.5f, -4.5f }.SelectMany(x => new Vector3[] { new(x, 3.25f, 0), new(x, 0.3f, -1.5f), new(x, 1.6f, 0) }),
    ];

    private readonly CollectionGateEffect[] m_Effects = new CollectionGateEffect[EffectsCount];
    private readonly List<Text> m_Texts = [];
    private readonly List<Spot> m_Numbers = [];
    private Node m_Presence = null!,
        m_Tip = null!;
    private Image m_Resource = null!;
    private Text m_Amount = null!;
    private Thing? m_Target;
    private Vector3 m_Place = s_Places[0],
        m_Offset = s_Places[0];
    private double m_NextLook;

    public int Amount { get; private set; }
    public bool IsVisible { get; private set; } = true;

    protected override void Build(Builder b) =>
        b.Canvas(c => c.Scale(SignScale).With<Billboard>().Child(out m_Presence, BuildSign), order: BehindNumbers, world: true)
            .Clip("Collected", 0.15f, k => k.ScaleTo("Sign", 1, Ease.OutQuad, from: 1.12f))
            .Clip("Completed", 1, k =>
                k.Active("Amount", false)
                    .Active("Done", true)
                    .ScaleTo("Sign", 1.25f, Ease.OutBack, from: 1, seconds: 0.25f)
                    .ScaleTo("Sign", 0, Ease.InBack, from: 1.25f, at: 0.7f, seconds: 0.3f)
            );

    private void BuildSign(Builder b)
    {
        b.Child("Sign", sign =>
            sign.Child(out m_Tip, c => c.Size(40, 40).At(0, -TipHeight).Turn(new Vector3(0, 0, 45)).Panel("chip", p => p.Radius = 8))
                .Child("Plate", c => c.Size(270, 112).Panel("portrait", p => (p.Face, p.Edge) = (Palette.Of("paper"), Palette.Of("line"))))
                .Image(out m_Resource, size: new(132, 132), at: new(-92, 10))
                .Text(out m_Amount, "paper-title", t => t.Size = 68, size: new(140, 90), at: new(46, 4))
                .Child("Done", c => c.At(46, 6).Image("icons/check", size: new(96, 96)).Inactive())
        );
        for (int i = 0; i < m_Effects.Length; i++)
            b.Use(out m_Effects[i], x => x.Way = new(-92 + (i % 3 - 1) * 90, 190 + i / 3 * 40), "Effect");
    }

    public void Init(Thing target, Sprite? icon, int amount)
    {
        m_Target = target;
        m_Resource.Sprite = icon;
        m_Amount.Number = Amount = amount;
        foreach (var effect in m_Effects)
            effect.Init(icon);
        FindPlace(target);
        m_Offset = m_Place;
        Follow(target);
        m_Presence.Scale = IsVisible ? Vector3.One : Vector3.Zero;
    }

    public void SetAmount(int amount)
    {
        m_Amount.Number = Amount = Math.Max(0, amount);
        m_Effects[Amount % m_Effects.Length].Display();
        Anim.Play(Amount > 0 ? "Collected" : "Completed");
        if (Amount > 0)
            return;
        Sound.Post("star", this);
        Destroy(after: 1);
    }

    protected override void OnLateUpdate()
    {
        if (!m_Target.IsAlive())
        {
            Destroy();
            return;
        }
        if (Time.Now >= m_NextLook)
            FindPlace(m_Target);
        m_Offset = Vector3.Lerp(m_Offset, m_Place, Num.Clamp01(Haste * Time.Delta));
        Follow(m_Target);
    }

    /// <summary>It stays where it is until a number comes there: gates rise, slide and fall.</summary>
    private void FindPlace(Thing target)
    {
        m_NextLook = Time.Now + LooksEvery;
        if (Camera.Main is not { } camera || Parent is not { } chunk)
            return;
        m_Texts.Clear();
        m_Numbers.Clear();
        foreach (var text in chunk.AllBelow(m_Texts))
            if (text != m_Amount)
                m_Numbers.Add(SpotOf(text, camera));
        int hidden = CountHidden(target.Position + m_Place, camera);
        if (hidden == 0)
            return;
        foreach (var place in s_Places)
        {
            int there = CountHidden(target.Position + place, camera);
            if (there < hidden)
                (m_Place, hidden) = (place, there);
        }
        m_Tip.Rect.Anchored = new(Math.Clamp(-m_Place.X / SignScale, -TipReach, TipReach), m_Place.Y < 1 ? TipHeight : -TipHeight);
    }

    private int CountHidden(Vector3 place, Camera camera)
    {
        var sign = Spot.Of(place, s_Size * SignScale, camera);
        int count = 0;
        foreach (var number in m_Numbers)
            count += number.Meets(sign) ? 1 : 0;
        return count;
    }

    private static Spot SpotOf(Text text, Camera camera)
    {
        if (text.Above<CollectionGateUI>() is { } sign)
            return Spot.Of(sign.Position, s_Size * SignScale, camera);
        float icon = text.Above<WorldLabel>()?.IconWidth ?? 0,
            unit = Vector3.Distance(text.Position, text.ToWorld(Vector3.UnitX));
        return Spot.Of(text.ToWorld(new(-icon / 2, 0, 0)), (text.PreferredSize + new Vector2(icon, 0)) * unit, camera);
    }

    private void Follow(Thing target)
    {
        Position = target.Position + m_Offset;
        bool visible = target.ActiveInTree && target.Position.Y >= MinVisibleHeight;
        if (visible == IsVisible)
            return;
        IsVisible = visible;
        m_Presence.StopTweens();
        m_Presence.ScaleTo(visible ? 1 : 0, 0.25f).Ease(visible ? Ease.OutBack : Ease.InQuad);
    }

    /// <summary>Where something that faces the camera is seen, in parts of the picture.</summary>
    private readonly record struct Spot(Vector2 Middle, Vector2 Half)
    {
        public static Spot Of(Vector3 place, Vector2 metres, Camera camera)
        {
            Vector3 middle = camera.ToView(place),
                corner = camera.ToView(place + (camera.Right * metres.X + camera.Up * metres.Y) / 2);
            return new(new(middle.X, middle.Y), new(corner.X - middle.X, corner.Y - middle.Y));
        }

        public bool Meets(Spot other) =>
            MathF.Abs(Middle.X - other.Middle.X) < Half.X + other.Half.X && MathF.Abs(Middle.Y - other.Middle.Y) < Half.Y + other.Half.Y;
    }
}
