using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>While a base is stormed, the attacker may send its owner an emoji.</summary>
public interface IEmojiMenu
{
    void Open(string attackedUserName, Action<int>? onEmojiSelected);

    /// <summary>Nothing happens if it isn't open.</summary>
    void Close();
}

public sealed class EmojiMenu(UIFrame frame) : IEmojiMenu
{
    public void Open(string attackedUserName, Action<int>? onEmojiSelected) =>
        frame.Open<EmojiMenuScreen>(new EmojiMenuScreenProperties(attackedUserName, onEmojiSelected));

    public void Close() => frame.TryClose<EmojiMenuScreen>();
}
