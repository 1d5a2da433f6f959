namespace Tumbrix.Core;

public enum PostPlaybackState
{
    Active = 0,
    Inactive = 1,
    Revert = 2,
    LeaveAsIs = 3,
}

/// <summary>A track of a timeline that shakes the camera as long as any of its clips lasts.</summary>
public sealed class ImpulseTrack(ContinuousImpulse impulse, PostPlaybackState afterwards = PostPlaybackState.LeaveAsIs) : ITrack
{
    private bool? m_WasShaking;

    public void Mix(IReadOnlyList<object> clips, ReadOnlySpan<float> weights)
    {
        m_WasShaking ??= impulse.IsShaking;
        impulse.IsShaking = weights.ContainsAnyExcept(0f);
    }

    public void End()
    {
        impulse.IsShaking = afterwards switch
        {
            PostPlaybackState.Active => true,
            PostPlaybackState.Inactive => false,
            PostPlaybackState.Revert => m_WasShaking ?? impulse.IsShaking,
            _ => impulse.IsShaking,
        };
        m_WasShaking = null;
    }
}
