namespace Tumbrix.Battle;

/// <summary>Gives each of the enemy's towers what it pays: bricks for every blow, coins when it falls.</summary>
public sealed class OpponentRewards
{
    private readonly GameplayCollectedBricks m_Bricks;
    private readonly Instantiator m_Instantiator;
    private readonly HashSet<Opponent> m_Paying = [];

    public OpponentRewards(GameEventsDispatcher events, GameplayCollectedBricks bricks, Instantiator instantiator, Lifetime lifetime)
    {
        m_Bricks = bricks;
        m_Instantiator = instantiator;
        events.onStartChunk.Listen(lifetime, Attach);
    }

    /// <summary>A chunk may begin again, or bring new opponents in a later round.</summary>
    private void Attach(LevelChunk chunk)
    {
        foreach (var opponent in chunk.LDChunk!.Opponents)
        {
            if (!m_Paying.Add(opponent))
                continue;
            var collector = new ResourceCollector(m_Bricks, opponent);
            opponent.AttackableComponent.OnTakenDamage += damage => collector.GiveResources(damage);
            m_Instantiator.Create<OpponentCoinsCollector>(opponent, x => x.Opponent = opponent);
        }
    }
}
