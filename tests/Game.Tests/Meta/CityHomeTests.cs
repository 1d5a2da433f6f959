/*
 * Plays the city as the home screen: restored from the server, filled to its largest beside a
 * banner, and tapped. The first test runs the game twice over one data folder, the second builds
 * the city inside a running menu, and the third uses a showcase scene. Positions are compared on
 * the screen through the main camera, so they depend on its framing.
 */
using Tumbrix.Core;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Shell;

namespace Tumbrix.Tests;

public sealed class CityHomeTests
{
    [Fact]
    public void Without_its_local_records_the_city_comes_back_from_the_server()
    {
        string data = Directory.CreateTempSubdirectory().FullName;
        using (var menu = new MenuRun(data: data, player: "day-60"))
            menu.Run.Frames(200, 0.5f);
        // The first run has to be disposed by now, and only the records go: the rest of the folder
        // stays for the second run to start from.
        Directory.Delete(Assert.Single(Directory.GetDirectories(data, "records_*")), recursive: true);

        using (var run = Headless.Start(seed: 1, data: data))
        {
            GameStart.Run();
            // Loading spreads over many frames, so this waits for the city to appear, but for 1000
            // rounds at most, so that a failed start ends the test.
            for (int i = 0; i < 1000 && Scenes.All(new List<CityController>()).Count == 0; i++)
                run.Frames();
            var services = Scenes.Find(SceneNumbers.Core)!.Instantiator;
            Assert.All(Enum.GetValues<EBuildingId>(), id => Assert.Equal(9, services.Resolve<CityModel>().GetBuilding(id).Level));
            Assert.Equal([18, 19, 20], services.Resolve<CityMissionsController>().ActiveMissions.Select(mission => mission.SettingsId));
        }
        Directory.Delete(data, recursive: true);
    }

    [Fact]
    public void The_largest_city_makes_room_for_a_banner_and_allocates_nothing_while_idle()
    {
        using var menu = new MenuRun();
        var services = menu.Services;
        var levels = Enum.GetValues<EBuildingId>().ToDictionary(id => id, _ => 10);
        new CityShare { Levels = levels, Bricks = 8000 }.Fill(services.Resolve<CityData>(), services.Resolve<CitySettings>());
        Assert.Single(Scenes.All(new List<DioramaWorldController>())).Destroy();
        var city = services.Create<CityController>();
        var banner = services.Create<UI.HomeBanner>(menu.Menu.HomeScreen);
        menu.Menu.HomeScreen.AddFooterWidget(banner);
        services.Resolve<CityModel>().GetBuilding(EBuildingId.Expedition).CurrentBuildingJob!.Start(EGameLocation.cheating);
        menu.Run.Frames(200);
        var dome = city.BuildingsController.GetBuildingController(EBuildingId.TownHall).RoofPosition;
        var dock = services.Resolve<CitySettings>().GetBuildingConfig(EBuildingId.Expedition).Place;
        float crowded = Height();
        // The banner's position is its centre, so half its height is added to reach the upper
        // edge, which the dock must clear.
        Assert.True(Camera.Main!.ToScreen(dock).Y > banner.ToWorld(new(0, banner.Rect.Height / 2, 0)).Y);

        Assert.Equal(0, menu.BytesAllocatedIdling());

        // There the banner stands aside.
        menu.Run.Resize(3200, 1800);
        menu.Run.Frames(60);
        // Height is a share of the screen, so both window sizes compare directly: without the
        // banner in the way the city must look at least a quarter larger, yet fill no more than
        // 0.6.
        Assert.InRange(Height(), crowded * 1.25f, 0.6f);

        float Height() => (Camera.Main!.ToScreen(dome).Y - Camera.Main.ToScreen(dock).Y) / Screen.Height;
    }

    [Fact]
    public void A_tap_opens_the_building_on_which_it_began_and_ended()
    {
        using var run = Headless.Start();
        var services = run.Use(new Trial());
        services.Create<CityShowcase>();
        run.Frames(50);

        var frame = services.Resolve<UI.UIFrame>();
        var roof = Camera.Main!.ToScreen(services.Resolve<CitySettings>().GetBuildingConfig(EBuildingId.Defense).Place + Vector3.UnitY * 3);
        var point = new Vector2(roof.X, roof.Y) / frame.MainCanvas.PixelsPerUnit;
        // The slide that begins elsewhere comes first, since a popup already open would hide a
        // wrong reaction to it.
        Slide(new(540, 100), point);
        Assert.False(frame.IsVisible<BuildingViewPopup>());
        Slide(point, point);
        Assert.Equal(EBuildingId.Defense, frame.GetScreen<BuildingViewPopup>()?.Properties?.Building.Id);

        void Slide(Vector2 from, Vector2 to)
        {
            run.Press(from);
            run.Frames();
            run.Move(to);
            run.Frames();
            run.Release();
            run.Frames(2);
        }
    }
}
