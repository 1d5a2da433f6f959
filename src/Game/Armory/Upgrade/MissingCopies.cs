using Tumbrix.Core;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>Where the price would stand: how many copies the next level still takes, and the way to the packs that hold them.</summary>
public sealed class MissingCopies : Component
{
    [Inject]
    private UIFrame m_Frame = null!;

    [Inject]
    private RouletteManager m_Roulette = null!;

    private Button m_FindPacks = null!;
    private Text m_Missing = null!;

    protected override void Build(Builder b) =>
        b.Size(UbUnlockedState.WidePrice.X, UbUnlockedState.WidePrice.Y)
            .Button(out m_FindPacks, "neutral", size: UbUnlockedState.WidePrice, values: x =>
                x.Contents = c =>
                    c.Text(out m_Missing, "button", size: new(500, 56), at: new(0, 26))
                        .Label("note-light", "CardDetail_NeedsCopies", size: new(500, 50), at: new(0, -28))
            );

    protected override void OnCreate() => m_FindPacks.OnClick(FindPacks);

    public void Show(int missing) => m_Missing.Value = Localization.GetFormattedTranslation("CardDetail_MissingCopies", missing);

    /// <summary>Until the wheel turns again, the shop still has packs.</summary>
    private void FindPacks()
    {
        if (m_Roulette.IsEnabled && !m_Roulette.CanSpin)
            m_Frame.GetScreen<MainMenuScreen>()!.NavBarScreensController.SelectShop(shouldCloseOpenedPopups: true, EShopSection.BoosterPacks);
        else
            ArmoryScreen.ShowPacks(m_Frame);
    }
}
