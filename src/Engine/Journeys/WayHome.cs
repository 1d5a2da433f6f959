namespace Tumbrix.Engine;

/// <summary>Reaches the quiet home page from anywhere, by answering whatever is shown with its way out.</summary>
internal sealed class WayHome(IJourneyGuide guide)
{
    private const float Glance = 0.25f;

    /// <summary>A screen may take a moment to come, so home must stay quiet for so many glances.</summary>
    private const int QuietGlances = 4;

    /// <summary>A screen may take a moment to offer its way out, so the other means wait for so many glances.</summary>
    private const int PatientGlances = 4;

    private int m_Quiet,
        m_Stuck;

    public IEnumerable<bool> Go(float seconds)
    {
        for (double until = Time.RealNow + seconds; m_Quiet < QuietGlances; )
        {
            if (Time.RealNow >= until)
                throw new JourneyException($"there is no way home; a way out is named {string.Join(", ", guide.WaysOut)}");
            // Whoever taps again at once may find the first way out closed to a hasty finger, and take a worse one.
            foreach (bool frame in (NextPress() is { } pixel ? Finger.Tap(pixel).Concat(Finger.Rest(Glance)) : []).Concat(Finger.Rest(Glance)))
                yield return frame;
        }
    }

    private Vector2? NextPress()
    {
        var homeButton = Sight.PressPoint(guide.HomeButton);
        bool isHome = homeButton is not null && guide.IsOnHomePage;
        m_Quiet = isHome && guide.IsQuiet ? m_Quiet + 1 : 0;
        // While the home page comes in, its other buttons may be there before the one that is looked for: they lead away again.
        bool isComing = homeButton is null && guide is { IsOnHomePage: true, IsQuiet: true };
        var way = homeButton
            ?? (isComing ? [] : guide.WaysOut)
                .Select(name => Sight.PressPoint(name) ?? Sight.PressPoint(name + "Button"))
                .FirstOrDefault(p => p is not null);
        m_Stuck = way is null ? m_Stuck + 1 : 0;
        if (m_Stuck == 0 || m_Stuck % PatientGlances != 0)
            return isHome ? null : way;

        // What a player tries when nothing says "close": the back key, the only button, and a tap on the screen itself. A fight that he can't leave he wins.
        Keys.Script(guide.FightKeys?.Win ?? Key.Escape);
        var targets = Sight.Targets();
        if (targets.FindAll(target => target.Node.Get<Button>() is not null) is [var only] && m_Stuck > PatientGlances)
            return only.Pixel;
        return targets.Where(target => target.Node.Get<Button>() is null).Select(target => (Vector2?)target.Pixel).FirstOrDefault();
    }
}
