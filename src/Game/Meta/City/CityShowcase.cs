/*
 * Shows the city at a chosen level by overwriting its data and creating its controller anew. Start
 * and keys both lead to Show, which gives every building the same level and the pile the town
 * hall's capacity.
 */
using Tumbrix.Progression;
using Tumbrix.Shell;

namespace Tumbrix.Meta;

/// <summary>The city without the main menu. Keys 1 to 3 choose its stage; a tap on a building opens it.</summary>
[Showcase("city", Services = typeof(Trial))]
public sealed class CityShowcase : Component
{
    private static readonly int[] s_Levels = [1, 5, 10];

    [Inject]
    private CityData m_Data = null!;

    [Inject]
    private CitySettings m_Settings = null!;

    private CityController? m_City;

    protected override void OnStart() => Show(s_Levels[^1]);

    protected override void OnUpdate()
    {
        // Keys follow the array: key 2 is index 1, thus level 5.
        for (int i = 0; i < s_Levels.Length; i++)
            if (Keys.Down(Key.D1 + i))
                Show(s_Levels[i]);
    }

    private void Show(int level)
    {
        m_City?.DestroyNow();
        // Comes first, because capacity and visual levels below are read from these settings.
        m_Settings.LoadConfigs(0);
        new CityShare
        {
            Levels = Enum.GetValues<EBuildingId>().ToDictionary(id => id, _ => level),
            Bricks = m_Settings.GetTownHallConfig().GetResourcesForLevel(level),
        }.Fill(m_Data, m_Settings);
        m_City = Create<CityController>(this);
        m_City.ShowMetaUi();
    }
}
