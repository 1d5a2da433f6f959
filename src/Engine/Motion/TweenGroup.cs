/*
 * Drives its parts through Advance and hands on the time they leave over, so a long frame runs on
 * into the next part or the next run. Play repeats PlayInTurn or PlayAtOnce, whose negative result
 * means that something is still running, and rewinds the parts between runs. The parts are
 * ordinary tweens, which Tweens drops from its list once they are marked.
 */
namespace Tumbrix.Engine;

/// <summary>Several tweens as one: in turn, or at once.</summary>
internal sealed class TweenGroup : Tween
{
    private readonly Tween[] m_Parts;
    private readonly bool m_IsSequence;
    private int m_At,
        m_Run;

    public TweenGroup(ReadOnlySpan<Tween> parts, bool isSequence)
        : base(owner: null)
    {
        m_Parts = parts.ToArray();
        m_IsSequence = isSequence;
        foreach (var part in m_Parts)
            part.IsPart = true;
    }

    /// <summary>True when nothing is left of what it still has to move.</summary>
    internal override bool IsOrphan
    {
        get
        {
            bool hasOrphan = false;
            foreach (var part in m_Parts)
            {
                if (part.IsOver)
                    continue;
                // A running pause or call has no target and so cannot keep the group alive by
                // itself.
                if (part.IsOrphan)
                    hasOrphan = true;
                else if (part is TweenGroup || part.Target is not null)
                    return false;
            }
            return hasOrphan;
        }
    }

    public override void Kill()
    {
        base.Kill();
        foreach (var part in m_Parts)
            part.Kill();
    }

    internal override bool Moves(Node node) => !IsOver && Array.Exists(m_Parts, part => part.Moves(node));

    /// <summary>
    /// The group itself goes on: a killed part gives back all its time, and the next one takes it.
    /// </summary>
    internal override void Leave(Node node)
    {
        foreach (var part in m_Parts)
            part.Leave(node);
    }

    internal override void Rewind(bool reversed)
    {
        base.Rewind(reversed);
        m_Run = 0;
        RewindParts();
    }

    private protected override double Play(double time)
    {
        while (true)
        {
            double left = m_IsSequence ? PlayInTurn(time) : PlayAtOnce(time);
            if (left < 0 || IsOver)
                return -1;
            // Counted before RewindParts, which reads m_Run for the direction. Three runs of 0.2
            // seconds given 0.5 leave 0.3, then 0.1, and stop inside the third.
            m_Run++;
            // A run that took no time would be repeated for ever.
            if (m_Run == Runs || left >= time && m_Run > 1)
                return left;
            time = left;
            RewindParts();
        }
    }

    private protected override void ToEnd()
    {
        foreach (var part in m_Parts)
            part.Finish();
    }

    private double PlayInTurn(double time)
    {
        for (; m_At < m_Parts.Length; m_At++)
        {
            // What one part leaves over goes to the next in the same call; m_At stays on the
            // unfinished part for the next turn.
            time = m_Parts[IsBackwards ? m_Parts.Length - 1 - m_At : m_At].Advance(time);
            if (time < 0 || IsOver)
                return -1;
        }
        return time;
    }

    private double PlayAtOnce(double time)
    {
        // The last part to end decides: parts of 0.2 and 0.3 seconds given 0.5 leave 0.3 and 0.2,
        // so 0.2 is left.
        double least = time;
        bool isOver = true;
        foreach (var part in m_Parts)
        {
            if (part.IsOver)
                continue;
            double left = part.Advance(time);
            if (left < 0)
                isOver = false;
            else
                least = Math.Min(least, left);
        }
        return isOver ? least : -1;
    }

    /// <summary>
    /// A reversed group on its way back runs forwards again.
    /// </summary>
    private bool IsBackwards => IsReversed != (IsBackAndForth && m_Run % 2 == 1);

    private void RewindParts()
    {
        m_At = 0;
        foreach (var part in m_Parts)
            part.Rewind(IsBackwards);
    }
}
