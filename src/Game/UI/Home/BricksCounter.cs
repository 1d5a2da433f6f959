using Tumbrix.Meta;

namespace Tumbrix.UI;

/// <summary>The bricks that wait for being built in.</summary>
public sealed class BricksCounter : Component
{
    [Inject] private DioramaManager m_Diorama = null!;

    private Text m_Amount = null!;

    protected override void Build(Builder b) => b.Size(188, 76).Panel("pill")
        .Image("icons/brick", size: new(94, 94), at: new(-18, 0), pin: Align.Left).Text(out m_Amount, "counter", size: new(96, 60), at: new(34, 0));

    protected override void OnCreate()
    {
        m_Diorama.OnResourcesSpent += Refresh;
        m_Diorama.OnResourcesSpentFinished += Refresh;
    }

    protected override void OnDestroy()
    {
        m_Diorama.OnResourcesSpent -= Refresh;
        m_Diorama.OnResourcesSpentFinished -= Refresh;
    }

    protected override void OnEnable() => Refresh();

    private void Refresh(int spent) => Refresh();

    private void Refresh() => m_Amount.Value = NumberAbbreviation.AbbreviateFromAmount(m_Diorama.Resources, 1, 10_000);
}
