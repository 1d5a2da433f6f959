/*
 * Plugs a card's large picture into the upgrade flow of CardUpgraderBase. It hands itself to the
 * base as the progress display, and passes progress on to a CardProgressEffect and a new level to
 * a callback. Attach must come before a card is shown, since the picture, the effect and the
 * callback all arrive there.
 */
namespace Tumbrix.Armory;

/// <summary>Pays for a level on the card's own page: the coins fly into its large picture.</summary>
public sealed class ArmoryCardDetailCardUpgrader : CardUpgraderBase, ICardProgressDisplay
{
    private CardUpgradeButton m_CardUpgradeButton = null!;
    private CardProgressEffect m_CardProgressEffect = null!;
    private Image m_Artwork = null!;
    private Action? m_OnUpdateLevelRequested;

    protected override ICardProgressDisplay CardProgressDisplay => this;
    protected override CardUpgradeButton CardUpgradeButton => m_CardUpgradeButton;
    protected override Vector3 CoinsTarget => m_Artwork.Rect.Center;

    protected override void Build(Builder b) =>
        b.Fill()
            .Use(out m_CardUpgradeButton, x => x.IsWide = true)
            .Clip("Spend", 0.16f, k => k.At(0, () => Punch(0.04f, 0.15f)).Loop())
            .Clip("LevelUp", 0.2f, k => k.At(0, () => Punch(0.25f, 0.4f)));

    public void Attach(Image artwork, CardProgressEffect paid, Action onUpdateLevelRequested)
    {
        m_Artwork = artwork;
        m_CardProgressEffect = paid;
        m_OnUpdateLevelRequested = onUpdateLevelRequested;
    }

    protected override void ShowCard()
    {
        // The pattern is false for a null card too, so no card, a card that isn't usable and one
        // at its highest level all show 0.
        RefreshProgress(Card is { IsUsable: true, IsMaxLevel: false } ? Card.Progress : 0, emitParticles: false);
        base.ShowCard();
    }

    public void RefreshProgress(float progress, bool emitParticles) => m_CardProgressEffect.UpdateProgress(progress, emitParticles);

    public void HideProgress() => m_CardProgressEffect.Hide();

    public void UpdateLevel() => m_OnUpdateLevelRequested?.Invoke();

    private void Punch(float by, float seconds)
    {
        // A punch may start while another still runs, as when LevelUp follows the looping Spend.
        // Stopping the tween and going back to scale one keeps leftover scale from adding up.
        m_Artwork.StopTweens();
        m_Artwork.Scale = Vector3.One;
        m_Artwork.PunchScale(new(by), seconds, 1);
    }
}
