using Tumbrix.Core;
using Tumbrix.Meta;
using Tumbrix.Progression;

namespace Tumbrix.UI;

/// <summary>The player's base with the way into the next level.</summary>
public sealed class HomeScreen : Component
{
    [Inject] private CurrencyManager m_Currency = null!;
    [Inject] private GameFlowManager m_Flow = null!;

    private Button m_Play = null!;
    private Text m_Coins = null!;

    protected override void Build(Builder b) => b.Air().Camera()
        .VirtualCamera(v => (v.Position, v.Euler, v.FieldOfView) = (new(0, 22.5f, -27.9f), new(39, 0, 0), 40))
        .Use<BaseModel>()
        .Canvas(c => c
            .Child("CoinsCounter", x => x.Size(290, 76).Pin(Align.Top).At(0, -100).Panel("pill")
                .Image("icons/coin", size: new(84, 84), at: new(-8, 0), pin: Align.Left)
                .Text(out m_Coins, "counter", size: new(180, 60), at: new(24, 0)))
            .Button(out m_Play, "play", Localization.GetTranslation("HomePlay_Button"), "icons/play", at: new(0, 300), pin: Align.Bottom));

    protected override void OnCreate() => m_Play.OnClick(m_Flow.SetMatchMaking);

    protected override void OnUpdate() => m_Coins.Number = m_Currency.Coins;
}
