using System.Runtime.CompilerServices;

namespace Tumbrix.UI;

/// <summary>Adds the pieces of the kit to the node in hand. Rows, bars, tracks and tabs take the width that they are given.</summary>
public static class KitPieces
{
    /// <summary>Hidden until it is given a time or a word.</summary>
    public static Builder TimerChip(
        this Builder b,
        out TimerChip timer,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(timer))] string name = ""
    ) => b.Piece(out timer, x => x.Active = false, null, at, pin, name);

    public static Builder Chip(
        this Builder b,
        out Chip chip,
        string icon = "",
        string text = "",
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(chip))] string name = ""
    )
    {
        b.Piece(out chip, x => x.Icon = icon, null, at, pin, name);
        chip.Text = text;
        return b;
    }

    /// <summary>On a colour, take the style "number".</summary>
    public static Builder IconAmount(
        this Builder b,
        out IconAmount amount,
        string icon = "",
        string style = "amount",
        float textSize = 40,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(amount))] string name = ""
    ) =>
        b.Piece(
            out amount,
            x =>
            {
                x.Icon = icon;
                x.TextStyle = style;
                x.TextSize = textSize;
            },
            null,
            at,
            pin,
            name
        );

    public static Builder FillBar(
        this Builder b,
        out FillBar bar,
        string color = "blueLight",
        Vector2? size = null,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(bar))] string name = ""
    ) => b.Piece(out bar, x => x.Color = color, size, at, pin, name);

    public static Builder Milestone(
        this Builder b,
        out Milestone milestone,
        int number = 0,
        bool reached = false,
        float height = 56,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(milestone))] string name = ""
    )
    {
        b.Piece(out milestone, x => x.Height = height, null, at, pin, name);
        milestone.Show(number, reached);
        return b;
    }

    public static Builder RankMedal(
        this Builder b,
        out RankMedal medal,
        float size = 100,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(medal))] string name = ""
    ) => b.Piece(out medal, x => x.Size = size, null, at, pin, name);

    public static Builder Portrait(
        this Builder b,
        out Portrait portrait,
        float size = 74,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(portrait))] string name = ""
    ) => b.Piece(out portrait, x => x.Size = size, null, at, pin, name);

    public static Builder RewardSlot(
        this Builder b,
        out RewardSlot slot,
        float size = 152,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(slot))] string name = ""
    ) => b.Piece(out slot, x => x.Size = size, null, at, pin, name);

    /// <summary>As wide as its price needs, unless it is given a size.</summary>
    public static Builder PriceButton(
        this Builder b,
        out PriceButton button,
        Vector2? size = null,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(button))] string name = ""
    ) => b.Piece(out button, null, size, at, pin, name);

    public static Builder Tabs(this Builder b, out Tabs tabs, string[] keys, [CallerArgumentExpression(nameof(tabs))] string name = "") =>
        b.Piece(out tabs, x => x.Keys = keys, null, null, null, name);

    /// <summary>On the upper right corner of the node in hand; hidden until it is shown.</summary>
    public static Builder Badge(this Builder b, out NotificationBadge badge, [CallerArgumentExpression(nameof(badge))] string name = "")
    {
        b.Piece(out badge, x => x.Active = false, null, null, null, name);
        badge.Rect.Ignore = true;
        return b;
    }

    /// <summary>Any component as a child, placed as texts and buttons are.</summary>
    public static Builder Piece<T>(
        this Builder b,
        out T piece,
        Action<T>? values = null,
        Vector2? size = null,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(piece))] string name = ""
    )
        where T : Component, new()
    {
        b.Use(out piece, values, name);
        piece.Rect.Place(size, at, pin);
        return b;
    }

    internal static void Place(this Rect rect, Vector2? size, Vector2? at, Align? pin)
    {
        // A piece that would take its parent's width stands in the middle once it has a size of its own.
        if (pin is not null || (size is not null && rect.AnchorMin != rect.AnchorMax))
            rect.Pin(pin ?? Align.Center);
        if (size is { } own)
            rect.SizeDelta = own;
        if (at is { } place)
            rect.Anchored = place;
    }
}
