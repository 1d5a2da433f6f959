namespace Tumbrix.Engine;

/// <summary>The order in which a line's letters stand: Hebrew and Arabic run from right to left, numbers and Latin in them don't.</summary>
internal static class Reading
{
    private const int Latin = 254,
        Neutral = 255;

    public static bool IsRightToLeft(int code) => code is >= 0x0590 and <= 0x08FF or >= 0xFB1D and <= 0xFDFF or >= 0xFE70 and <= 0xFEFF;

    /// <summary>Fills order with the line's letters from left to right.</summary>
    public static void Order(List<Letter> letters, int first, int end, bool rightToLeft, List<int> order)
    {
        order.Clear();
        for (int i = first; i < end; i++)
            order.Add(i);
        int lowest = rightToLeft ? 1 : 0;
        Span<byte> levels = end - first <= 256 ? stackalloc byte[end - first] : new byte[end - first];
        // 0 and 2 run to the right, 1 to the left. What is neither goes with its neighbours, if those agree.
        bool afterRight = rightToLeft;
        for (int i = first; i < end; i++)
        {
            int level = Level(letters[i], afterRight ? 1 : 0);
            if (level == 1)
                afterRight = true;
            else if (level == Latin)
            {
                afterRight = false;
                level = 2 * lowest;
            }
            levels[i - first] = (byte)level;
        }
        for (int i = 0; i < levels.Length; i++)
        {
            if (levels[i] != Neutral)
                continue;
            int next = i;
            while (next < levels.Length && levels[next] == Neutral)
                next++;
            int before = i > 0 ? levels[i - 1] : lowest,
                after = next < levels.Length ? levels[next] : lowest;
            int between =
                before == after ? before
                : before != 0 && after != 0 ? 1
                : lowest;
            for (; i < next; i++)
                levels[i] = (byte)between;
            i--;
        }
        for (int level = 2; level >= 1; level--)
        {
            for (int i = 0; i < levels.Length; i++)
            {
                if (levels[i] < level)
                    continue;
                int start = i;
                while (i < levels.Length && levels[i] >= level)
                    i++;
                order.Reverse(start, i - start);
            }
        }
    }

    private static int Level(in Letter letter, int around)
    {
        if (letter.Sprite is not null)
            return Neutral;
        if (IsRightToLeft(letter.Code))
            return 1;
        if (letter.Code is >= '0' and <= '9')
            return around == 0 ? 0 : 2;
        return letter.Code < 0x10000 && char.IsLetter((char)letter.Code) ? Latin : Neutral;
    }
}
