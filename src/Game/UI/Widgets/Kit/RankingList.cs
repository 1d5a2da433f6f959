namespace Tumbrix.UI;

/// <summary>A ranking of any length, on as many rows as can be seen at once.</summary>
public sealed class RankingList : InfiniteScrollContent<PlayerRow>
{
    /// <summary>Opens with the entry of that index in the middle, which is the player's own as a rule.</summary>
    public void Show(int count, Action<PlayerRow, int> fill, int focus = 0)
    {
        Init(count, fill);
        FocusTo(focus, EFocusType.Center);
    }
}
