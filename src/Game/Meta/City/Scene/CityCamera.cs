using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>Glides between the ways to look at the city.</summary>
public sealed class CityCamera : Component
{
    public const float GlideSeconds = 0.5f;

    private const float FieldOfView = 30,
        LowPitch = 44;

    private static readonly Framing s_City = new(new(0, 0, -3.6f), 61, 50, Breadth: 1.1f),
        s_Sky = new(new(0, 0, 6), 120, 62, -38);

    /// <summary>What shall be seen of the city whatever else stands on the page: the town hall's dome, and the others down to their doorsteps.</summary>
    private static readonly Vector3[] s_Sights = [new(0, 8.2f, 5.9f), new(-6.2f, 0, 0), new(6.8f, 0, 0), new(-5.8f, 0, -9.8f), new(6.4f, 0, -9.8f)];

    /// <summary>The pile, the buildings that work, the town hall.</summary>
    private static readonly Framing[] s_Slides =
    [
        new(new(-3.6f, 0, -9), 30, 38, 14),
        new(new(3.2f, 0, -6.5f), 44, 38, -16),
        new(new(0, 0, 3.6f), 42, 32),
    ];

    [Inject]
    private CitySettings m_Settings = null!;

    private VirtualCamera m_Camera = null!;
    private Framing m_Framing,
        m_Goal,
        m_City = s_City;
    private Framing? m_Left;
    private Tween? m_Glide;
    private bool m_ShowsCity = true;

    /// <summary>What the home page leaves to the city, which is fitted into it whole; null while it fills the page.</summary>
    public BaseRoom? Room { get; private set; }

    protected override void Build(Builder b) => b.VirtualCamera(out m_Camera, c => c.FieldOfView = FieldOfView);

    protected override void OnCreate() => Pose(s_City);

    protected override void OnUpdate() => m_Camera.FieldOfView = BaseLens.FieldOfView(FieldOfView, m_Framing.Breadth);

    public void FocusCity() => GlideTo(m_City);

    /// <summary>For something that happens everywhere in it. <see cref="GoBack"/> ends that.</summary>
    public void StepBack()
    {
        m_Left = m_ShowsCity ? null : m_Goal;
        FocusCity();
    }

    public void GoBack()
    {
        if (m_Left is { } left)
            GlideTo(left);
        m_Left = null;
    }

    /// <summary>Makes the city as large as the page has room for. A camera that is near a building takes it up on its way back.</summary>
    public void SetRoom(BaseRoom? room)
    {
        if (Room == room)
            return;
        Room = room;
        m_City = room is { } r ? Fit(r) : s_City;
        if (m_ShowsCity)
            FocusCity();
    }

    /// <summary>In the upper part of the picture, above its sheet.</summary>
    public void FocusBuilding(EBuildingId id) => GlideTo(Around(id, distance: id == EBuildingId.TownHall ? 42 : 36, raise: 0.125f));

    /// <summary>While it is built: so high that what it still needs can be read above the play button.</summary>
    public void FocusOnboardingBuilding(EBuildingId id) => GlideTo(Around(id, distance: id == EBuildingId.TownHall ? 46 : 32, raise: 0.075f));

    /// <summary>In the middle, while it is celebrated.</summary>
    public void FocusGlowUp(EBuildingId id) => GlideTo(Around(id, distance: id == EBuildingId.TownHall ? 42 : 32, raise: 0));

    /// <summary>Steps are counted from 1.</summary>
    public void FocusSlideShow(int step) => GlideTo(s_Slides[step - 1], 0.8f);

    public Tween FlyIn(float seconds)
    {
        Pose(s_Sky);
        return GlideTo(m_City, seconds);
    }

    /// <param name="raise">How far above the middle of the picture it stands, as a part of the distance.</param>
    private Framing Around(EBuildingId id, float distance, float raise)
    {
        const float Pitch = 34;
        var config = m_Settings.GetBuildingConfig(id);
        var framing = new Framing(config.Place + new Vector3(0, config.Size.Y / 2, 0), distance, Pitch, config.Place.X * 3);
        return framing with { Target = framing.Target - Vector3.Transform(Vector3.UnitY, framing.Rotation) * distance * raise };
    }

    /// <summary>Turns the lens and moves up or down until all sights are in the room.</summary>
    private static Framing Fit(BaseRoom room)
    {
        // A lens that takes in no more than usual shows so many units of the canvas at a distance of one.
        float usual = BaseLens.DesignedHeight / 2 / MathF.Tan(FieldOfView * MathF.PI / 360);
        var framing = s_City with { Pitch = LowPitch };
        var up = Vector3.Transform(Vector3.UnitY, framing.Rotation);
        // Moving it changes the perspective a little, so the next round corrects the last one.
        for (int i = 0; i < 4; i++)
        {
            float lowest = float.MaxValue,
                highest = float.MinValue,
                widest = 0;
            foreach (var sight in s_Sights)
            {
                var seen = Vector3.Transform(sight - framing.Position, Quaternion.Conjugate(framing.Rotation));
                lowest = MathF.Min(lowest, seen.Y / seen.Z);
                highest = MathF.Max(highest, seen.Y / seen.Z);
                widest = MathF.Max(widest, MathF.Abs(seen.X / seen.Z));
            }
            float scale = MathF.Min((room.Top - room.Bottom) / (highest - lowest), room.Side / widest);
            float rise = (lowest + highest) / 2 - (room.Bottom + room.Top) / 2 / scale;
            framing = framing with { Target = framing.Target + up * rise * framing.Distance, Breadth = usual / scale };
        }
        return framing;
    }

    private Tween GlideTo(Framing to, float seconds = GlideSeconds)
    {
        var from = m_Framing;
        m_Goal = to;
        m_ShowsCity = to == m_City;
        m_Glide?.Kill();
        return m_Glide = Tween.Value(0f, 1, seconds, t => Pose(from.Towards(to, t)), owner: this).Ease(Ease.InOutCubic);
    }

    private void Pose(Framing framing)
    {
        m_Framing = framing;
        m_Camera.LocalRotation = framing.Rotation;
        m_Camera.LocalPosition = framing.Position;
    }

    /// <param name="Breadth">How much more than usual it takes in. Stepping back instead would lose the city in the haze.</param>
    private readonly record struct Framing(Vector3 Target, float Distance, float Pitch, float Yaw = 0, float Breadth = 1)
    {
        public Quaternion Rotation => Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(Yaw), float.DegreesToRadians(Pitch), 0);

        public Vector3 Position => Target - Vector3.Transform(Vector3.UnitZ, Rotation) * Distance;

        public Framing Towards(Framing to, float t) =>
            new(
                Vector3.Lerp(Target, to.Target, t),
                Num.Lerp(Distance, to.Distance, t),
                Num.Lerp(Pitch, to.Pitch, t),
                Num.Lerp(Yaw, to.Yaw, t),
                Num.Lerp(Breadth, to.Breadth, t)
            );
    }
}
