/*
 * Compares the device with a ladder of paired processor and graphics thresholds and turns the
 * highest pair it meets into a quality level. The constructor lays the data file over the built-in
 * thresholds; AssessQuality then measures the device, and the result passes through the
 * QualityLevel setter, which limits it to the levels that exist. Quality.Levels must therefore be
 * filled before AssessQuality is called, as PerformanceAdapter does in its constructor.
 */
namespace Tumbrix.Core;

/// <summary>Ranks the machine: the strongest get quality level 0, and those that meet no threshold the last one.</summary>
public sealed class AutoQuality
{
    private const string DataFile = "AutoQualityData.json";

    private readonly AutoQualityData m_Data = new();
    private int m_QualityLevel;

    public AutoQuality()
    {
        // With the file absent or empty, the thresholds written in AutoQualityData stand.
        if (Content.Exists(DataFile) && Content.Text(DataFile) is { Length: > 0 } text)
            Json.Plain.Fill(m_Data, text);
    }

    public int QualityLevel
    {
        get => m_QualityLevel;
        set
        {
            if (value == m_QualityLevel)
                return;
            // The ladder can yield one level more than there are: with three levels, a rating of 3
            // becomes 2. An empty list of levels makes Clamp throw.
            m_QualityLevel = Math.Clamp(value, 0, Quality.Levels.Count - 1);
            Log.Info($"quality changed to {m_QualityLevel}");
        }
    }

    public void AssessQuality() =>
        QualityLevel = m_Data.GetQualityLevel(
            new(Device.MemoryMB, Device.Processors, Device.ProcessorMHz),
            new(Device.GraphicsMemoryMB, Device.HasGraphicsThread, Device.ShaderLevel)
        );

    /// <summary>The thresholds go from the weakest to the strongest. The other members only belong to the file's format.</summary>
    public sealed class AutoQualityData
    {
        public CPUThreshold[] cpuThresholds = [new(1200, 2, 1400), new(2500, 4, 1700), new(4000, 8, 1900)];
        public GPUThreshold[] gpuThresholds = [new(1200, false, 40), new(2500, true, 45), new(4000, true, 50)];
        public bool updateFarclip;
        public int[] farclipDistances = [50, 100, 250, 500];
        public bool updateQualitySettings = true,
            useRefreshLoop = true;
        public int refreshSpanMilliseconds = 2000,
            countBeforeAction = 3,
            fpsLowerThreshold = 20,
            fpsUpperThreshold = 60;

        /// <summary>
        /// Walks down from the strongest pair until both halves of one are met. With the built-in
        /// values, a device of 3000 MB, 4 processors and 1800 MHz, with 3000 MB of graphics memory,
        /// a graphics thread and shader level 45, fails the third pair on memory and meets the
        /// second: rank 2, level 3 - 2 = 1.
        /// </summary>
        public int GetQualityLevel(CPUThreshold cpu, GPUThreshold gpu)
        {
            // Entries pair up by index, so the surplus of the longer array is ignored.
            int count = Math.Min(cpuThresholds.Length, gpuThresholds.Length),
                rank = count;
            while (rank > 0 && !(cpuThresholds[rank - 1].IsMetBy(cpu) && gpuThresholds[rank - 1].IsMetBy(gpu)))
                rank--;
            return count - rank;
        }
    }

    /// <summary>In MB and MHz.</summary>
    public struct CPUThreshold(int ram, int processorCount, int frequency)
    {
        public int ram = ram,
            processorCount = processorCount,
            frequency = frequency;

        public readonly bool IsMetBy(CPUThreshold device) =>
            device.ram >= ram && device.processorCount >= processorCount && device.frequency >= frequency;
    }

    public struct GPUThreshold(int ram, bool isMultiThreaded, int shaderLevel)
    {
        public int ram = ram,
            shaderLevel = shaderLevel;
        public bool isMultiThreaded = isMultiThreaded;

        public readonly bool IsMetBy(GPUThreshold device) =>
            device.ram >= ram && device.isMultiThreaded == isMultiThreaded && device.shaderLevel >= shaderLevel;
    }
}
