namespace Tumbrix.Battle;

/// <summary>The sign over a gate that holds an event's resource: what it is, and how much of it is left.</summary>
public sealed class CollectionGateUI : Component
{
    /// <summary>A gate below this height has sunk into the road, or has not yet risen.</summary>
    private const float MinVisibleHeight = -0.5f;

    /// <summary>Metres for a canvas unit.</summary>
    private const float SignScale = 0.0072f;

    private const int EffectsCount = 6;

    /// <summary>It stands where the number of the next gate is seen, which matters more.</summary>
    private const int BehindNumbers = -1;

    public static readonly Template<CollectionGateUI> Usual = new();

    /// <summary>On a carrier that has no number of its own, and may stand at the road's edge, behind a gate or before a wall.</summary>
    public static readonly Template<CollectionGateUI> OnCarrier = new(sign => sign.Place = new(0, 2.1f, -0.9f));

    /// <summary>Metres from the foot of the gate: over its post, where it hides neither its number nor that of a gate right behind.</summary>
    public Vector3 Place = new(1.8f, 2.7f, 0);

    private readonly CollectionGateEffect[] m_Effects = new CollectionGateEffect[EffectsCount];
    private Node m_Presence = null!;
    private Image m_Resource = null!;
    private Text m_Amount = null!;
    private Thing? m_Target;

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
            sign.Child("Tip", c => c.Size(40, 40).At(0, -52).Turn(new Vector3(0, 0, 45)).Panel("chip", p => p.Radius = 8))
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
        if (m_Target.IsAlive())
            Follow(m_Target);
        else
            Destroy();
    }

    private void Follow(Thing target)
    {
        Position = target.Position + Place;
        bool visible = target.ActiveInTree && target.Position.Y >= MinVisibleHeight;
        if (visible == IsVisible)
            return;
        IsVisible = visible;
        m_Presence.StopTweens();
        m_Presence.ScaleTo(visible ? 1 : 0, 0.25f).Ease(visible ? Ease.OutBack : Ease.InQuad);
    }
}
