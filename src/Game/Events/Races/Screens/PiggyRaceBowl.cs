namespace Tumbrix.Events;

/// <summary>The bowl between the karts. Its heap grows with the pot, and it rains into it while somebody completes a tier.</summary>
public sealed class PiggyRaceBowl : Component
{
    private const float CoinSize = 84,
        RainSeconds = 1,
        DropsPerSecond = 15;

    /// <summary>Coins in each layer of the heap, from the rim up.</summary>
    private static readonly int[] s_Layers = [7, 6, 5, 4, 2];

    private readonly List<Image> m_BowlCoins = [];
    private Particles m_Coins = null!,
        m_Stars = null!;
    private int m_BowlCoinsActive;
    private float m_RainLeft,
        m_NextDrop;
    private bool m_IsPlayersRain;

    protected override void Build(Builder b)
    {
        b.Size(1080, 480)
            .Image("pictures/race/bowl", size: new(1080, 480))
            .Child("Rain", c => c.Size(0, 0).At(0, 250).Particles(out m_Coins, "fx/race-coins").Particles(out m_Stars, "fx/race-stars"))
            .Child("Heap", BuildHeap);
    }

    protected override void OnUpdate()
    {
        if (m_RainLeft <= 0)
            return;
        m_RainLeft -= Time.Delta;
        m_NextDrop -= Time.Delta;
        if (m_RainLeft <= 0)
            Sound.Post(m_IsPlayersRain ? "raceCoinsEnd" : "raceRivalCoinsEnd", this);
        else if (m_NextDrop <= 0)
            Drop();
    }

    /// <summary>A rain sounds brighter when the player has a part in it.</summary>
    public void SpawnCoins(bool isPlayer)
    {
        bool isRaining = m_RainLeft > 0;
        if (!isRaining || isPlayer)
            Sound.Post(isPlayer ? "racePour" : "raceRivalPour", this);
        m_IsPlayersRain = isPlayer || isRaining && m_IsPlayersRain;
        m_RainLeft = RainSeconds;
    }

    /// <summary>The first coins show soonest: a pot of a quarter fills half of the bowl.</summary>
    public void Fill(int coins, int expected)
    {
        int count = coins <= 0 ? 0 : Num.Round((0.9f * MathF.Sqrt(Num.Clamp01(coins / (float)expected)) + 0.1f) * m_BowlCoins.Count);
        for (int k = 0; m_BowlCoinsActive < count; k++)
            m_BowlCoins[m_BowlCoinsActive++].ScaleTo(1, 0.25f).Ease(Ease.OutBack).After(k * 0.015f);
    }

    private void Drop()
    {
        m_NextDrop = 1 / DropsPerSecond;
        m_Coins.Emit(2);
        m_Stars.Emit(1);
        Sound.Post(m_IsPlayersRain ? "raceCoin" : "raceRivalCoin", this);
    }

    private void BuildHeap(Builder b)
    {
        b.Size(0, 0);
        for (int layer = 0; layer < s_Layers.Length; layer++)
        {
            int count = s_Layers[layer];
            foreach (float place in Enumerable.Range(0, count).Select(i => i - (count - 1) / 2f).OrderBy(MathF.Abs))
            {
                // The lowest layer follows the curve of the rim.
                float rise = layer == 0 ? 3.2f * place * place : (2 - layer) * place * place;
                b.Image(out var coin, "icons/coin", size: new(CoinSize), at: new(place * 54, 44 + layer * 33 + rise));
                coin.LocalEuler = new(0, 0, 24 * MathF.Sin(m_BowlCoins.Count * 2.4f));
                coin.Scale = default;
                coin.ToBack();
                m_BowlCoins.Add(coin);
            }
        }
    }
}
