using Tumbrix.Battle;
using Tumbrix.Simulation;

namespace Tumbrix.Events;

/// <summary>Stands on the road of an ordinary level: it takes the player's units and gives the story's resource for them, until it is empty.</summary>
public sealed class StoryEventCollector : SpawnableBase, IResourcesCarrier
{
    public string StoryId = "",
        Look = "";
    public Sprite? Icon;

    /// <summary>Least and most; beyond the list its last entry holds.</summary>
    public List<Vector2> ResourcesAmountRangeByTier = [];

    public int DamageReference = 100;

    /// <summary>The least and the most of its content, in percent, that it gives for each reference damage; and the most for one blow.</summary>
    public Vector2 PercentageOfResourcesPerDamage = new(1, 5);
    public int MaxPercentageOfResourcesPerDamage = 25;

    /// <summary>The first is heard when it appears; both whenever it gives.</summary>
    public string CountSound = "storyLantern",
        SpawnSound = "storyLanternGives";

    [Inject]
    private StoryModeEventsManager m_Stories = null!;

    [Inject]
    private EffectPools m_Effects = null!;

    private TouchedModel m_Model = null!;
    private StoryModeEvent m_Story = null!;
    private CoinsStock m_Stock = null!;

    public event Action<int>? OnResourcesCollected;

    /// <summary>For what chunk files wire to them.</summary>
    public event Action? Hit,
        Gave,
        Died;

    protected override void Build(Builder b)
    {
        base.Build(b);
        b.Child("Look", c => c.Scale(1.25f).Use(out m_Model, new Template<TouchedModel>(model => (model.File, model.Squash) = (Look, 0.12f))));
    }

    protected override void OnCreate()
    {
        m_Story = m_Stories.GetEvent(StoryId)!;
        var range = ResourcesAmountRangeByTier[Math.Min(m_Story.PlayingTierIndex, ResourcesAmountRangeByTier.Count - 1)];
        m_Stock = new(Rng.IntTo((int)range.X, (int)range.Y), DamageReference, PercentageOfResourcesPerDamage, MaxPercentageOfResourcesPerDamage);
        base.OnCreate();
    }

    protected override void SetSpawnableState(bool isActive)
    {
        if (!isActive)
        {
            m_Story.ResourceCollector.Deinit();
            return;
        }
        Sound.Post(CountSound, this);
        m_Story.ResourceCollector.Follow(this, Icon, () => m_Stock.Left, m_Story.AddResources);
    }

    protected override void OnUnitTouch(UnitOpti unit)
    {
        m_Model.Touch();
        Hit?.Invoke();
        if (m_Stock.TakeDamage(m_Stock.BlowOf(unit)) is { } amount and > 0)
            Release(amount);
        GameController.SpendUnit(unit.Id, byTeam: 0);
    }

    private void Release(int amount)
    {
        Sound.Post(CountSound, this);
        Sound.Post(SpawnSound, this);
        Gave?.Invoke();
        OnResourcesCollected?.Invoke(amount);
        if (m_Stock.Left > 0)
            return;
        Trigger.SetActive(false);
        m_Effects.Play("power-up", Position);
        m_Model.ScaleTo(0, 0.35f).Ease(Ease.InBack);
        Died?.Invoke();
    }
}
