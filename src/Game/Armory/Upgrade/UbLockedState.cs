using Tumbrix.Meta;
using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>On a locked card: what unlocks it.</summary>
public sealed class UbLockedState : Component
{
    [Inject]
    private DioramaManager m_DioramaManager = null!;

    [Inject]
    private MetaManager m_MetaManager = null!;

    private Text m_UnlockConditionText = null!;

    protected override void Build(Builder b) =>
        b.Fill().Text(out m_UnlockConditionText, "card-condition", t => t.CatchesHits = false, size: new(206, 40), at: new(0, -4));

    public void Refresh(CardData card) => m_UnlockConditionText.Value = card.GetUnlockConditionText(m_DioramaManager, m_MetaManager.MetaProgress);
}
