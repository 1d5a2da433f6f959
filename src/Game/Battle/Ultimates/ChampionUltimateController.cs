namespace Tumbrix.Battle;

/// <summary>The top of an ultimate's template, set on the chunk's floor when the aiming begins: a marker, and the strike that follows it.</summary>
public sealed class ChampionUltimateController : Component
{
    public UltimateBattlefieldSelectorBase AreaSelector = null!;
    public ChampionUltimate Ultimate = null!;

    private UltimateParameters m_UltimateParameters = null!;
    private Action<ChampionUltimateController> m_OnUltimateFinished = null!;

    public void Init(UltimateParameters ultimateParameters, Thing floor)
    {
        m_UltimateParameters = ultimateParameters;
        SetParent(floor);
        Active = true;
    }

    public void ShowSelector() => AreaSelector.Show();

    public void UpdateSelectorPosition(Vector2 pixelPosition, bool hintCancel) => AreaSelector.UpdatePosition(pixelPosition, hintCancel);

    /// <summary>Calls back when it acts no more; it is seen a little longer.</summary>
    public void TriggerUltimate(Action<ChampionUltimateController> onUltimateFinished)
    {
        m_OnUltimateFinished = onUltimateFinished;
        AreaSelector.Hide();
        Ultimate.TriggerUltimate(m_UltimateParameters, AreaSelector.LocalPosition);
    }

    /// <summary>It waits for the next aiming away from the level, whose floor may be gone by then.</summary>
    public void PutAway()
    {
        Active = AreaSelector.Active = Ultimate.Active = false;
        SetParent(Instantiator.Root);
    }

    protected override void OnCreate()
    {
        Ultimate.OnUltimateFinished += () => m_OnUltimateFinished(this);
        Ultimate.OnUltimateRequestDestroy += PutAway;
    }
}
