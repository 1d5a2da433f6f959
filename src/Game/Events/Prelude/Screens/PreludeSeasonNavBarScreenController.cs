using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The prelude's page of the main menu. It shows the chapter anew each time that it is selected.</summary>
public sealed class PreludeSeasonNavBarScreenController : Component, INavBarScreen
{
    public bool IsReadyToBeShown => true;

    protected override void Build(Builder b) => b.Fill().Use<PreludeSeasonScreen>().Use<RewardCounters>();

    public void SetActive(bool isActive) => Active = isActive;
}
