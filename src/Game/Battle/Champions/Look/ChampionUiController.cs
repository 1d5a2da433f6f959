namespace Tumbrix.Battle;

/// <summary>The bars over a champion's head.</summary>
public sealed class ChampionUiController : Component
{
    private ChampionHealthBar m_ChampionHealthBar = null!;
    private ChampionCooldownBar m_ChampionCooldownBar = null!;
    private ChampionCounterDisplay m_Counter = null!;

    protected override void Build(Builder b) =>
        b.Canvas(
            c =>
                c.Child("Bars", bars => bars.Size(170, 40)
                            .Use(out m_ChampionHealthBar, bar =>
                            {
                                bar.LowHealthColor = Palette.Of("red");
                                bar.MiddleHealthColor = Palette.Of("sun");
                                bar.FullHealthColor = Palette.Of("leaf");
                            })
                            .Use(out m_ChampionCooldownBar)
                            .Use(out m_Counter, counter => counter.Active = false))
                    .With<Billboard>(),
            // Below the numbers of towers and gates.
            order: -1,
            world: true
        );

    /// <summary>Only the player's champion has a green bar: in a crowd it is often all that tells the two apart.</summary>
    public void SetTeam(int teamId) =>
        m_ChampionHealthBar.SideColor = teamId == 0 ? null : Content.Get<UnitsVisual2dData>("units/team-colors")!.GetBuildingTeamColor(teamId);

    public void Show(float healthFactor)
    {
        Active = true;
        m_ChampionHealthBar.Init(healthFactor);
    }

    public void SetHealthFactor(float healthFactor) => m_ChampionHealthBar.SetFactor(healthFactor);

    public void SetCooldownFactor(float cooldownFactor) => m_ChampionCooldownBar.SetFactor(cooldownFactor);

    /// <summary>Only a champion who gathers something has one.</summary>
    public ChampionCounterDisplay ShowCounter()
    {
        m_Counter.Active = true;
        return m_Counter;
    }

    public void Hide() => Active = false;

    protected override void OnCreate() => Scale = new(0.01f);
}
