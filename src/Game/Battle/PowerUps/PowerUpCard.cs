/*
 * Shows one power-up as two buttons of the same size, of which Refresh leaves one active: take
 * while the player owns any, watch a video at zero. Either way the card asks PowerUpsManager for
 * the use and then raises Chosen, on which the offer screen closes. PowerUp must be set before the
 * card is created, as OnCreate reads it.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.Battle;

/// <summary>One power-up on offer: for one of those that the player owns, or for a video when he has none.</summary>
public sealed class PowerUpCard : Component
{
    public const float Width = 156,
        Height = 136;

    private const string VideoPlacement = "PowerUp",
        SubPlacement = "skipets";

    public PowerUp PowerUp = null!;

    [Inject]
    private PowerUpsManager m_PowerUps = null!;

    private Button m_Take = null!;
    private RewardedVideoButton m_Watch = null!;
    private Text m_Amount = null!;

    /// <summary>Tells the kind, or none after a video that was not watched to its end.</summary>
    public event Action<EPowerUpType?>? Chosen;

    protected override void Build(Builder b) =>
        b.Size(Width, Height)
            .Button(
                out m_Take,
                "tile",
                values: button =>
                    button.Contents = c => Face(c, corner => corner.Panel("price").Text(out m_Amount, "price", size: new(64, 52), at: new(0, 5))),
                size: new(Width, Height)
            )
            .VideoButton(
                out m_Watch,
                VideoPlacement,
                "tile",
                values: button =>
                    button.Contents = c => Face(c, corner => corner.Panel("price-video").Image("icons/video", size: new(54, 54), at: new(0, 5))),
                size: new(Width, Height)
            );

    protected override void OnCreate()
    {
        Name = PowerUp.Type.ToString();
        m_Take.OnClick(OnClick);
        // Null makes the screen close without reporting a use.
        m_Watch.Init(OnRvSuccess, () => Chosen?.Invoke(null));
    }

    /// <summary>
    /// The screen calls this at each opening, since the cards live on while the amounts change.
    /// </summary>
    public void Refresh()
    {
        int amount = m_PowerUps.GetPowerUpAmount(PowerUp.Type);
        m_Amount.Number = amount;
        m_Take.Active = amount > 0;
        m_Watch.Active = amount <= 0;
        m_Watch.CheckAvailability();
    }

    /// <summary>
    /// Both buttons share this face and differ only in the price corner that they pass in.
    /// </summary>
    private void Face(Builder b, Action<Builder> price) =>
        b.Image(out _, null, icon => icon.Sprite = PowerUp.Icon, size: new(76, 76), at: new(-36, 4), pin: Align.Top)
            .Text(
                out _,
                "card-note",
                title => (title.Value, title.Wrap, title.Size) = (Localization.GetTranslation(PowerUp.NameKey), true, 27),
                size: new(Width - 8, 70),
                at: new(0, 7),
                pin: Align.Bottom
            )
            .Child("Price", c => price(c.Size(80, 72).Pin(Align.TopRight).At(6, 12)));

    /// <summary>
    /// The manager checks the amount again and takes one only if the use succeeds: with 1 owned it
    /// falls to 0, and the next Refresh shows the video button.
    /// </summary>
    private void OnClick()
    {
        m_PowerUps.UseOwnedPowerUp(PowerUp.Type, EGameLocation.gameplay);
        Chosen?.Invoke(PowerUp.Type);
    }

    /// <summary>
    /// Nothing leaves the inventory here. The manager refuses the use if the level has ended during
    /// the video, yet Chosen is raised all the same.
    /// </summary>
    private void OnRvSuccess()
    {
        m_PowerUps.UseFreePowerUp(PowerUp.Type, EGameLocation.gameplay, SubPlacement);
        Chosen?.Invoke(PowerUp.Type);
    }
}
