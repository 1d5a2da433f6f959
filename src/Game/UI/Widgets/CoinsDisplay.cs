using System.Globalization;
using Tumbrix.Progression;

namespace Tumbrix.UI;

/// <summary>The coins in a pill. What it shows may lag behind the wallet while coins still fly to it.</summary>
public class CoinsDisplay : Component
{
    private const int ShortFrom = 10_000;

    [Inject]
    private CurrencyManager m_CurrencyManager = null!;

    public string Formatting = "${0}";

    /// <summary>Shortens what is too long for the pill.</summary>
    public bool DoAbbreviate;

    private Node m_IconTransform = null!;
    private Text m_AmountDisplay = null!;

    /// <summary>What the wallet holds, as far as the coins have flown.</summary>
    public int Amount => m_CurrencyManager.Coins + InFlight;

    /// <summary>Coins that the wallet has given and that are still to leave this counter, less those that still fly to it.</summary>
    public int InFlight
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>Where flying coins go.</summary>
    public Vector3 IconPosition => m_IconTransform.Rect.Center;

    protected CurrencyManager Wallet => m_CurrencyManager;

    protected override void Build(Builder b) =>
        b.Size(272, 76)
            .Panel("pill")
            .Child(out m_IconTransform, c => c.Size(94, 94).Pin(Align.Left).At(-18, 0).Image("icons/coin", size: new(94, 94)))
            .Text(out m_AmountDisplay, "counter", size: new(176, 60), at: new(36, 0));

    protected override void OnEnable() => Refresh();

    public void Refresh()
    {
        string text = DoAbbreviate ? NumberAbbreviation.AbbreviateFromAmount(Amount, 1, ShortFrom) : NumberAbbreviation.SimpleFormat(Amount);
        m_AmountDisplay.Value = Formatting.Length == 0 ? text : string.Format(CultureInfo.InvariantCulture, Formatting, text);
    }

    public void Punch()
    {
        if (!m_IconTransform.IsTweening)
            m_IconTransform.PunchScale(new(0.12f), 0.2f, 1);
    }
}
