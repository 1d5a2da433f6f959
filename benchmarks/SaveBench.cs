/*
 * Compares two ways of storing five records at the end of a level: through the data manager, and
 * by serializing and writing them directly within the frame. Run fills the records to the wanted
 * size, then hands each way to Measure as one frame's work and prints both medians. Only the first
 * way's garbage is reported.
 */
using System.Diagnostics;
using Newtonsoft.Json;
using Tumbrix.Backend;
using Tumbrix.Data;
using Tumbrix.Events;
using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.Bench;

/// <summary>The end of a level: five records of 4 kB change in one frame. What the frame pays for them, beside writing the files within it.</summary>
public static class SaveBench
{
    private const int Frames = 300,
        Size = 4096;

    public static void Run()
    {
        using var run = Headless.Start();
        BaseData[] records =
        [
            new SerializableArmory(),
            new AchievementsData(),
            new PromoCodeData(),
            new ShopCardsOfferData(),
            new PreludeSeasonData(),
        ];
        // Each function adds one entry to the record of the same index, so both arrays must keep
        // the same order.
        Action<int>[] grow =
        [
            i => ((SerializableArmory)records[0]).Cards.Add(new(i, new(i, true, 100, 1, 0, 5, CardState.ECardState.Usable))),
            i =>
                ((AchievementsData)records[1]).AchievementsSections.Add(
                    new()
                    {
                        Achievements =
                        [
                            new()
                            {
                                AchievementID = i,
                                SerializableTask = new() { TargetAmount = i },
                                UnlockDate = "01/05/2026",
                            },
                        ],
                    }
                ),
            i => ((PromoCodeData)records[2]).RedeemedCodes.Add($"CODE-{i}"),
            i =>
                ((ShopCardsOfferData)records[3]).Cards.Add(
                    new()
                    {
                        CardDataId = i,
                        Price = 1000,
                        Amount = 10,
                    }
                ),
            i => ((PreludeSeasonData)records[4]).CurrentChapter.Missions.Add(new(i, new() { TargetAmount = i }, false, true)),
        ];
        var manager = new DataManager(new BackendServer(new()), records);
        manager.SetDeviceId("bench");
        manager.LoadAll(() => { });
        // Entries are added until the written form reaches 4096, so a record ends at that size or
        // slightly above, by less than its last entry adds.
        for (int r = 0; r < records.Length; r++)
        for (int i = 0; Json.Record.Write(records[r]).Length < Size; i++)
            grow[r](i);
        double ours = Measure(
            () =>
            {
                foreach (var record in records)
                    record.Save();
                manager.Tick();
            },
            out long bytes
        );
        // The manager is ended first, so that it takes no part in the second measurement.
        manager.Dispose();
        double plain = Measure(
            () =>
            {
                foreach (var record in records)
                    Files.Replace(record.GetType().Name, JsonConvert.SerializeObject(record));
            },
            out _
        );
        Console.WriteLine(
            $"  5 records of {Size / 1024} kB: {ours:0.000} ms of the frame (at most 1), {bytes / 1024} kB of garbage; written within the frame: {plain:0.000} ms"
        );
    }

    /// <summary>The median: the disk has its moods.</summary>
    private static double Measure(Action frame, out long bytes)
    {
        // The capacity is set in advance, because the list is added to between the two readings of
        // the allocation counter and would otherwise count its own growth.
        var times = new List<double>(Frames);
        bytes = 0;
        // The 300 rounds below zero run the same work without being counted, so that first-time
        // costs such as compiling stay out of the result.
        for (int i = -Frames; i < Frames; i++)
        {
            long allocated = GC.GetAllocatedBytesForCurrentThread(),
                start = Stopwatch.GetTimestamp();
            frame();
            if (i < 0)
                continue;
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            // An average for one frame, cut to whole bytes each time; it counts what this thread
            // allocates and not the work of others.
            bytes += (GC.GetAllocatedBytesForCurrentThread() - allocated) / Frames;
        }
        times.Sort();
        return times[Frames / 2];
    }
}
