using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>A section's title on a line.</summary>
public class ShopSectionHeaderView : Component
{
    protected EShopSection Type { get; private set; }

    protected override void Build(Builder b) =>
        b.With<Column>(c => c.Gap = 16).Child("Title", t => t.Size(ShopScreen.Width, 60).Heading("", BuildEnd));

    /// <summary>What stands at the right end of the line.</summary>
    protected virtual void BuildEnd(Builder b) { }

    public void Initialize(ShopSectionForType look)
    {
        Type = look.Section;
        Below<Text>(inactive: true)!.Value = Localization.GetTranslation(look.TitleKey);
        Refresh();
    }

    public virtual void Refresh() { }

    public virtual void OnPurchaseSingleParticleEnd() { }
}
