/*
 * Shows one kind of reward as a tile whose sum counts up with sound, with badges for multipliers
 * and a record. ResetValue empties it; ChangeValueWithAnimation then counts to a first sum, and
 * ApplyMultiplierWithAnimation goes on from there to a multiplied one. Both go through Count,
 * which keeps the target, the product of the multipliers and the running tween.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>One kind of reward with its sum, and what multiplied it.</summary>
public sealed class RewardElement : Component
{
    public string Icon = "icons/coin",
        UpdateSfxEvent = "coin";
    public float CounterAnimationDuration = 0.5f;

    private MultiplierLabel m_Multiplier = null!;
    private Text m_ValueText = null!,
        m_BonusMultiplierText = null!;
    private Node m_BonusMultiplier = null!,
        m_NewRecord = null!;
    private Tween? m_Count;
    private int m_Value;
    private float m_CurrentMultiplier;

    protected override void Build(Builder b) =>
        b.RewardTile(out _, out m_ValueText, out m_Multiplier, Icon)
            .Child(out m_BonusMultiplier, c =>
                c.Size(96, 54).Pin(Align.Right).At(14, -8).Panel("badge").Text(out m_BonusMultiplierText, "badge", size: new(90, 50)).Inactive()
            )
            .Child(out m_NewRecord, c =>
                c.Size(110, 56)
                    .Pin(Align.TopRight)
                    .At(14, 16)
                    .Panel("badge", p => p.Face = Palette.Of("violet"))
                    .Text("badge", Localization.GetTranslation("Battle_Best"), size: new(100, 50))
                    .Inactive()
            );

    public void ResetValue()
    {
        m_Count?.Kill();
        m_Value = 0;
        // Stays 0 until ChangeValueWithAnimation makes it 1, so that call has to come before any
        // multiplier: a product with 0 would keep the label hidden.
        m_CurrentMultiplier = 0;
        m_ValueText.Value = "";
        m_Multiplier.Active = m_BonusMultiplier.Active = m_NewRecord.Active = false;
    }

    public void SetBonusMultiplier(int value)
    {
        if (value == 1)
            return;
        m_BonusMultiplier.Active = true;
        m_BonusMultiplierText.Value = $"x{value}";
    }

    public void ChangeValueWithAnimation(int value) => Count(value, 1);

    /// <summary>
    /// The value is the sum with the multiplier already in it; the multiplier itself only feeds the
    /// label. After a first sum of 100, a call with 300 and 3 counts from 100 to 300 and shows x3,
    /// and one with 600 and 2 then shows x6.
    /// </summary>
    public void ApplyMultiplierWithAnimation(int value, float multiplier) => Count(value, m_CurrentMultiplier * multiplier);

    public void ShowNewRecordFeedback()
    {
        m_NewRecord.Active = true;
        m_NewRecord.Scale = default;
        m_NewRecord.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
    }

    private void Count(int value, float multiplier)
    {
        // Starts from the last target, not from the number on screen: a count to 100 that is
        // broken off at 40 goes on from 100.
        int old = m_Value,
            heard = old;
        m_Value = value;
        m_CurrentMultiplier = multiplier;
        // Two running tweens would write different numbers into the same text.
        m_Count?.Kill();
        m_Count = Tween.Value(
            old,
            value,
            CounterAnimationDuration,
            shown =>
            {
                int now = (int)MathF.Round(shown);
                m_ValueText.Value = IconAmount.Format(now);
                // Several frames can round to the same number; the sound is posted only when the
                // number shown changes.
                if (now == heard)
                    return;
                heard = now;
                Sound.Post(UpdateSfxEvent, this);
            },
            owner: this
        );
        m_ValueText.PunchScale(new(0.18f), 0.3f, 1);
        m_Multiplier.Show(multiplier);
    }
}
