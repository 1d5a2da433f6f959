namespace Tumbrix.Social;

/// <summary>While a base is stormed, the attacker may send its owner an emoji.</summary>
public interface IEmojiMenu
{
    void Open(string attackedUserName, Action<int> onEmojiSelected);

    /// <summary>Nothing happens if it isn't open.</summary>
    void Close();
}

public sealed class NullEmojiMenu : IEmojiMenu
{
    public void Open(string attackedUserName, Action<int> onEmojiSelected) { }

    public void Close() { }
}
