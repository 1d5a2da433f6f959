/*
 * Fills one tile with a skill's icon, type, name and value. There is one public Show for cannon
 * skills and one for champion skills; both turn their definition into plain values and end in the
 * private Show, which translates the keys and writes the fields. A cannon tile lists its
 * modifiers, while a champion tile depends on the card's level.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>The tile of one skill of a cannon or a champion. The tiles share their row.</summary>
public sealed class AmoryCardDetailSkillElement : Component
{
    public const float Height = 224;

    private Image m_Icon = null!;
    private Text m_Type = null!,
        m_SkillName = null!,
        m_Value = null!;

    /// <summary>
    /// Width 0 with a flex of 1 lets the row set the width.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Size(0, Height)
            .Flex(1, 0)
            .Panel("well")
            .Image(out m_Icon, size: new(78, 78), at: new(0, -14), pin: Align.Top)
            .Label(out m_Type, "quiet", "", size: new(270, 36), at: new(0, -2))
            .Text(out m_SkillName, "paper-heading", t => (t.Wrap, t.Shrink) = (false, 0.6f), new(262, 46), new(0, -38))
            .Child("Line", c => c.Strip(Align.Bottom, 40, 6, 6).At(0, 12).Text(out m_Value, "strong", t => t.Rect.Fill()));

    /// <summary>
    /// Several modifiers are joined with commas, each told by Tell; a skill without modifiers gives
    /// an empty text.
    /// </summary>
    public void Show(CannonSkillDefinition skill) =>
        Show(
            skill.Visuals.SkillSprite,
            skill.Visuals.TypeKey,
            skill.Visuals.NameKey,
            Localization.Compose(() => string.Join(", ", skill.Modifiers.Select(Tell)))
        );

    /// <summary>
    /// Needs a card for its level, as the same skill can be locked, growing or fixed.
    /// </summary>
    public void Show(ChampionSkillVisualDefinition skill, CardData card, bool showsNext, bool canBeUpgraded)
    {
        // With an unlock level of 5, a card of level 4 shows the lock and the level needed, and
        // one of level 5 the skill itself. Type and name are told in both cases.
        if (card.Level < skill.UnlockLevel)
        {
            Show(
                Content.Sprite("icons/lock"),
                TypeKey(skill.Type),
                skill.NameKey,
                Localization.GetFormattedTranslation("CardDetail_UnlockLevel", skill.UnlockLevel)
            );
            return;
        }
        // Null means that there is no next value to tell. At level 3 it is the number for level 4,
        // but a card at its highest level has none, even if showsNext is set.
        float? next = showsNext && !card.IsMaxLevel ? skill.StatForLevel(card.Level + 1) : null;
        string value = ArmoryCardDetailStatElementController.ValueText(skill.StatForLevel(card.Level), next, skill.NumberStyle, canBeUpgraded);
        // A skill that doesn't grow shows no number, though one has been worked out.
        Show(skill.Icon, TypeKey(skill.Type), skill.NameKey, skill.HasProgression ? value : "");
    }

    /// <summary>"Speed +100% (1s)": a toy has it for so long after the shot.</summary>
    private static string Tell(MobModifier modifier)
    {
        // The number follows the chosen language's culture, for instance in its decimal sign.
        string seconds = Localization.GetFormattedTranslation("RemainingTime_Seconds", modifier.Duration.ToString(Localization.Culture));
        return $"{Localization.GetTranslation(modifier.NameKey)} {modifier.VisualValue} ({seconds})";
    }

    /// <summary>
    /// A new skill type needs its key here, or showing such a skill throws.
    /// </summary>
    private static string TypeKey(ChampionSkillType type) =>
        type switch
        {
            ChampionSkillType.Primary => "Champion_Skill_Type_Primary",
            ChampionSkillType.Passive => "Champion_Skill_Type_Passive",
            ChampionSkillType.Area => "Champion_Skill_Type_Area",
            _ => throw new ArgumentOutOfRangeException(nameof(type)),
        };

    /// <summary>
    /// Takes keys for type and name but a finished text for the value, so translate the value
    /// before the call.
    /// </summary>
    private void Show(Sprite? icon, string typeKey, string nameKey, string value)
    {
        m_Icon.Sprite = icon;
        m_Type.Value = Localization.GetTranslation(typeKey);
        m_SkillName.Value = Localization.GetTranslation(nameKey);
        m_Value.Value = value;
    }
}
