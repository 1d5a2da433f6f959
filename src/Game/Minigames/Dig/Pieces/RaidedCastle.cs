using Tumbrix.Battle;

namespace Tumbrix.Minigames;

/// <summary>The castle above the sand: it shudders under the squad, and falls apart as its bricks go.</summary>
public sealed class RaidedCastle : Component
{
    private static readonly string[] s_Stages = ["castle-rubble", "castle-broken", "castle-cracked", "castle"];

    [Inject]
    private EffectPools m_Effects = null!;

    private TouchedModel m_Model = null!;

    /// <summary>With the share of its bricks that is left.</summary>
    public void Show(float share)
    {
        m_Model.Touch();
        string stage = s_Stages[(int)MathF.Ceiling(share * (s_Stages.Length - 1))];
        if (stage == m_Model.Model.File)
            return;
        m_Model.Model.Show(stage);
        m_Effects.Play("dig-castle", Position + new Vector3(0, 1.5f, -2));
        Sound.Post("towerFall", this);
    }

    protected override void Build(Builder b) => b.Use(out m_Model, model =>
        {
            model.File = s_Stages[^1];
            model.Squash = 0.02f;
        });
}
