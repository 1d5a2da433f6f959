/*
 * Lays a lit panel over an unlit one and fades between them, with a mark for a special level
 * ahead. Init can be called at every refresh: the first call sets the light at once, and later
 * ones animate only a change.
 */
using Tumbrix.Battle;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>One win of a tier. While it is still ahead, it shows the special level to which it leads.</summary>
public sealed class WinStreakWidgetLightElement : Component
{
    private const float TurnOnSeconds = 0.35f,
        TurnOffSeconds = 0.6f;

    private Group m_Light = null!;
    private Image m_Exotic = null!;
    /// <summary>
    /// Null until the first Init, which is how a new light appears without fade or sound.
    /// </summary>
    private bool? m_IsOn;

    protected override void Build(Builder b) =>
        b.Size(0, 36)
            .Flex(1, 0)
            .Panel("streak-off")
            .Child("Light", c => c.Fill().Group(out m_Light).Panel("streak-on"))
            .Image(out m_Exotic, values: i => i.CatchesHits = false, size: new(62), at: new(0, 6));

    public void Init(bool isOn, GameMode gameMode)
    {
        SpriteRef mark = gameMode switch
        {
            _ when isOn => "",
            GameMode.Normal or GameMode.Bonus => "",
            GameMode.CastleRaid => "icons/streak-castle",
            _ => "icons/attack",
        };
        mark.ShowIn(m_Exotic);
        if (m_IsOn is null)
            m_Light.Alpha = isOn ? 1 : 0;
        else if (m_IsOn != isOn)
            Switch(isOn);
        m_IsOn = isOn;
    }

    private void Switch(bool isOn)
    {
        // A fade still under way would pull the same alpha the other way. Punch and sound come
        // only with turning on, and not while the node is already tweening.
        m_Light.StopTweens();
        m_Light.FadeTo(isOn ? 1 : 0, isOn ? TurnOnSeconds : TurnOffSeconds).Ease(Ease.OutQuad);
        if (!isOn || Node.IsTweening)
            return;
        this.PunchScale(new(0.4f), TurnOnSeconds, 1);
        Sound.Post("notch", this);
    }
}
