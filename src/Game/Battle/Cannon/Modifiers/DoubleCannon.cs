namespace Tumbrix.Battle;

/// <summary>Puts a smaller copy beside the main cannon. Each gives up the width of the other at its side.</summary>
public sealed class DoubleCannon : Component
{
    public Vector3 CannonOffset,
        DoubleCannonOffset;
    public float DoubleCannonScale = 0.5f;

    private Cannon? m_Original;

    public void Apply(Cannon copy, Cannon original)
    {
        m_Original = original;
        copy.Scale = new(DoubleCannonScale);
        MovingElement main = original.MovingElement,
            other = copy.MovingElement;
        // The fight may have begun: the player aims where he aimed.
        float limitX = main.MaxMagnitudeX,
            aside = main.Aside;
        main.SetCenterAndOffsets(CannonOffset, limitX, new(0, -other.CannonWidth), aside);
        other.SetCenterAndOffsets(DoubleCannonOffset, limitX, new(main.CannonWidth, 0), aside);
    }

    public void Unapply()
    {
        // The fight is over, and still seen for a moment.
        if (m_Original.IsAlive())
            m_Original.MovingElement.SetCenterAndOffsets(default, m_Original.MovingElement.MaxMagnitudeX, default, m_Original.LocalPosition.X);
    }
}
