/*
 * Checks the small helpers for data that the game builds on: pools, list operations, tables by
 * level, weighted draws, CSV and JSON reading, and values saved between runs. The tests are
 * independent of each other; those that draw at random, log or save open a Headless run first. Row
 * serves both as a CSV record and as a saved value.
 */
using Tumbrix.Core;

namespace Tumbrix.Tests;

public sealed class CollectionsTests
{
    [Fact]
    public void A_pooled_collection_returned_twice_serves_one_user()
    {
        var list = ListPool.Get([1, 2]);
        list.Dispose();
        list.Dispose();
        // The list comes back empty although it held 1 and 2. Had the second Dispose stored it
        // again, the next two users would share one list.
        var first = ListPool.Get<int>();
        Assert.Empty(first);
        Assert.NotSame(first, ListPool.Get<int>());

        var made = 0;
        var pool = new GenericPool<object>(() =>
        {
            made++;
            return new();
        });
        object one = pool.Get();
        pool.Pool(one);
        pool.Pool(one);
        // The first Get returns the pooled object and the second has to make a new one, hence two
        // made in total. A double entry would hand out one object twice and leave made at 1.
        Assert.NotSame(pool.Get(), pool.Get());
        Assert.Equal(2, made);
    }

    [Fact]
    public void A_pool_goes_back_to_its_default_for_a_name_that_is_empty_or_unknown()
    {
        using var run = Headless.Start();
        var config = new PoolDataConfig
        {
            Data = new(),
            DefaultPrefab = new("blue"),
            PrefabByConfig = { ["war"] = new("red") },
        };
        List<string> errors = [];
        Log.Written += Heard;
        // Names are matched by case, so War falls back to the default and logs an error. The empty
        // name falls back silently, which is why a single error is expected.
        foreach (var (name, prefab) in new[] { ("war", "red"), ("War", "blue"), ("war", "red"), ("", "blue") })
        {
            config.ApplyConfig(name);
            Assert.Equal(prefab, config.Data.Prefab.Name);
        }
        Log.Written -= Heard;
        Assert.StartsWith("Couldn't find config War", Assert.Single(errors));

        void Heard(LogLine line) => errors.Add(line.Text);
    }

    /// <summary>
    /// The offset acts as its remainder by 3, one less than the number of letters: 3 changes
    /// nothing, and -5 moves the letters two places to the left, like -2.
    /// </summary>
    [Theory]
    [InlineData(1, "dabc")]
    [InlineData(3, "abcd")]
    [InlineData(-1, "bcda")]
    [InlineData(-5, "cdab")]
    public void Lists_rotate(int offset, string expected)
    {
        char[] list = [.. "abcd"];
        list.Shift(offset);
        Assert.Equal(expected, new string(list));
    }

    [Fact]
    public void Ranges_of_different_length_change_places()
    {
        char[] list = [.. "abcdefg"];
        // Both ends of a range are included: efg and ab change places, and cd between them moves
        // along, since the ranges differ in length. The later range may be given first.
        list.SwapRange((4, 6), (0, 1));
        Assert.Equal("efgcdab", new string(list));
    }

    [Fact]
    public void Tables_by_level_hold_past_their_end()
    {
        using var run = Headless.Start();
        var errors = new List<string>();
        Log.Handler = line => errors.Add(line.Text);
        int[] table = [5, 6, 7];
        // Index 7 gives the last value and -1 the first, each with one logged error; index 1 is
        // valid and logs nothing.
        Assert.Equal((7, 5, 6), (table.GetClampedValue(7), table.GetClampedValue(-1), table.GetClampedValue(1)));
        Assert.Equal(["ZorvicException: Invalid index 7 for definition list", "ZorvicException: Invalid index -1 for definition list"], errors);
        // Asking for more distinct values than there are gives an empty result, not a shorter one.
        Assert.Empty(table.GetDistinctRandomValues(4));
        Assert.Equal([5, 6, 7], table.GetDistinctRandomValues(3).Order());
    }

    private sealed record Ingredient(int Unlock, float Weight, bool Enabled = true) : ILevelIngredient
    {
        LevelIngredientData ILevelIngredient.Ingredient => new() { UnlockLevel = Unlock, Weight = Weight };
    }

    [Fact]
    public void Only_what_the_level_allows_is_drawn_by_its_weight()
    {
        using var run = Headless.Start(seed: 1);
        // At level 2 the third item is still locked and the fourth is disabled; their weights of
        // 50 would swamp the draw if they counted. That leaves 1 against 3, so the first should
        // get about 250 of 1000.
        Ingredient[] items = [new(1, 1), new(1, 3), new(9, 50), new(1, 50, Enabled: false)];
        int[] drawn = new int[items.Length];
        for (int i = 0; i < 1000; i++)
            drawn[items.GetIngredientIndex(currentLevel: 2)]++;
        Assert.InRange(drawn[0], 200, 300);
        Assert.Equal(1000, drawn[0] + drawn[1]);
    }

    private sealed class Row
    {
        public int Id = 0;
        public string Name = "";
        public float Rate = 0;
    }

    [Fact]
    public void A_table_becomes_records()
    {
        // Header names find their fields regardless of case, a comma inside quotes belongs to the
        // value, an empty cell becomes an empty string, and 1e3 is read as 1000.
        var rows = CSVToObject.Parse<Row>("id,name,rate\n7,\"a, b\",0.5\n8,,1e3\n").ToArray();
        Assert.Equal([(7, "a, b", 0.5f), (8, "", 1000f)], rows.Select(r => (r.Id, r.Name, r.Rate)));
    }

    private enum Grade
    {
        Low,
        High,
    }

    private sealed class Grades : EnumDictionary<Grade, int>
    {
        protected override int DefaultValue => 9;
    }

    [Fact]
    public void Small_values_outlive_the_run()
    {
        string data = Directory.CreateTempSubdirectory("tumbrix-").FullName;
        // The first run has to be disposed before the second opens the same folder. The second
        // uses new objects, so the values can come only from what was saved, and a name that was
        // not saved gives its default of 3.
        using (Headless.Start(data: data))
        {
            new PersistentVariable<bool>("seen", false).Value = true;
            new PersistentVariable<float>("share", 0).Value = 0.5f;
            JsonSaveManager.Instance.Set("row", new Row { Id = 4 });
        }
        using (Headless.Start(data: data))
        {
            Assert.True(new PersistentVariable<bool>("seen", false).Value);
            Assert.Equal(0.5f, new PersistentVariable<float>("share", 0).Value);
            Assert.Equal(3, new PersistentVariable<int>("other", 3).Value);
            Assert.Equal(4, JsonSaveManager.Instance.Get<Row>("row", null)!.Id);
        }
        Directory.Delete(data, recursive: true);

        var grades = Json.Plain.Read<Grades>("""{"m_ValuePairs":[{"Key":0,"Value":4}]}""")!;
        // Low is key 0 and was read as 4. High is missing from the data, so the lookup answers
        // with DefaultValue instead of throwing.
        Assert.Equal((4, 9), (grades[Grade.Low], grades[Grade.High]));
    }
}
