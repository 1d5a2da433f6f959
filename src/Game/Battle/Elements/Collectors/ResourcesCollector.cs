namespace Tumbrix.Battle;

/// <summary>Gathers an event's resource in ordinary levels, from one carrier after the other, and hands the sum to the event at the level's end.</summary>
public abstract class ResourcesCollector(bool isMultiplicative)
{
    private Sprite? m_Icon;
    private Template<CollectionGateUI>? m_GateUIPrefab;
    private Func<int> m_CalculateResourcesToCollectDelegate = () => 0;
    private Action<int>? m_CommitResources;
    private CollectionGateUI? m_GateUI;
    private int m_GamePlayResources;

    /// <summary>What multiplies the level's coins multiplies it as well.</summary>
    public bool IsMultiplicative { get; private set; } = isMultiplicative;

    /// <summary>The event's own, applied last.</summary>
    public float DefaultMultiplier { get; private set; } = 1;

    public (Sprite? Icon, int Amount) CollectedResourcesWithIcon => (m_Icon, m_GamePlayResources);

    /// <summary>Tells it from the other events' collectors, also at another start.</summary>
    public string Receiver { get; init; } = "";

    /// <summary>Still left at the carrier.</summary>
    protected int ResourcesToCollect { get; private set; }

    /// <summary>What the event would get if the level ended now.</summary>
    internal int OwedAmount => Num.Round(m_GamePlayResources * DefaultMultiplier);

    /// <param name="gateUIPrefab">None for the usual counter.</param>
    /// <param name="calculateResourcesToCollectDelegate">Asked once for each carrier.</param>
    public void Init(
        Sprite? icon,
        Template<CollectionGateUI>? gateUIPrefab,
        Func<int> calculateResourcesToCollectDelegate,
        Action<int> commitResources
    )
    {
        m_Icon = icon;
        m_GateUIPrefab = gateUIPrefab;
        m_CalculateResourcesToCollectDelegate = calculateResourcesToCollectDelegate;
        m_CommitResources = commitResources;
    }

    public void UpdateMultiplier(bool multiplicative, float multiplier)
    {
        IsMultiplicative = multiplicative;
        DefaultMultiplier = multiplier;
    }

    public abstract void StarChunk(LevelChunk chunk);

    public void ApplyMultipliedAmount(float multiplier)
    {
        if (IsMultiplicative)
            Multiply(multiplier);
    }

    public void CompleteGame(GamePlayData gamePlayData)
    {
        if (gamePlayData.ShouldGiveCommitRewards)
            Pay(OwedAmount);
        Reset();
    }

    internal void TakeSignDown()
    {
        if (m_GateUI.IsAlive())
            m_GateUI.Destroy();
    }

    internal void Pay(int amount) => m_CommitResources?.Invoke(amount);

    public virtual void Reset()
    {
        m_GamePlayResources = 0;
        m_GateUI = null;
    }

    /// <summary>Puts a counter over the carrier, unless there is nothing to gather there.</summary>
    protected bool InitUI(Component target)
    {
        ResourcesToCollect = m_CalculateResourcesToCollectDelegate();
        if (ResourcesToCollect <= 0)
            return false;
        m_GateUI = target.Instantiator.Create(m_GateUIPrefab ?? CollectionGateUI.Usual, target.Above<LevelDesignChunk>());
        m_GateUI.Init(target, m_Icon, ResourcesToCollect);
        return true;
    }

    protected void OnResourceCollected() => OnResourceCollected(1);

    /// <summary>What goes beyond the carrier's amount counts too.</summary>
    protected void OnResourceCollected(int resources)
    {
        ResourcesToCollect -= resources;
        m_GamePlayResources += resources;
        if (m_GateUI.IsAlive())
            m_GateUI.SetAmount(ResourcesToCollect);
        if (ResourcesToCollect <= 0)
            OnCollectionDone();
    }

    /// <summary>Stops listening to the carrier.</summary>
    protected abstract void OnCollectionDone();

    private void Multiply(float multiplier) => m_GamePlayResources = Num.Round(m_GamePlayResources * multiplier);
}
