/*
 * Checks what the JSON formats keep of an object and how they read it back. Json.Record writes an
 * object and fills an existing one from the text, Json.Plain creates a new one and calls its
 * IJsonHooks, and Json.As turns a loosely typed value into the type asked for. Record gathers the
 * kinds of members that need different treatment, and Play changes those that can't be set from
 * outside.
 */
using System.ComponentModel;
using System.Globalization;
using Newtonsoft.Json;

namespace Tumbrix.Engine.Tests;

public sealed class JsonTests
{
    private enum Kind
    {
        None,
        Gold = 3,
    }

    private sealed class Place
    {
        /// <summary>
        /// The properties have no setters, so reading has to go through this constructor.
        /// </summary>
        public Place(string town, int floor)
        {
            Town = town;
            Floor = floor;
        }

        public string Town { get; }
        public int Floor { get; }
    }

    [TypeConverter(typeof(PriceConverter))]
    private readonly record struct Price(int Coins);

    private sealed class PriceConverter : TypeConverter
    {
        public override bool CanConvertFrom(ITypeDescriptorContext? context, Type sourceType) => sourceType == typeof(string);

        public override bool CanConvertTo(ITypeDescriptorContext? context, Type? destinationType) => destinationType == typeof(string);

        /// <summary>
        /// Drops the leading c, so "c30" gives 30.
        /// </summary>
        public override object ConvertFrom(ITypeDescriptorContext? context, CultureInfo? culture, object value) =>
            new Price(int.Parse(((string)value)[1..], CultureInfo.InvariantCulture));

        public override object ConvertTo(ITypeDescriptorContext? context, CultureInfo? culture, object? value, Type destinationType) =>
            $"c{((Price)value!).Coins}";
    }

    private sealed class Record
    {
        public int Level = 1;
        public float Share = 0.1f;
        public Action? Hook = () => { };
        /// <summary>
        /// Keys are written by name and values as numbers: Gold for both becomes "Gold":3.
        /// </summary>
        public Dictionary<Kind, Kind> Kinds = new() { [Kind.None] = Kind.None };
        public Place? Home = new("A", 1);
        public Price Price = new(1);
        /// <summary>
        /// Looks like a date but has to come back as text, where Json.NET would by default make a
        /// DateTime of it.
        /// </summary>
        public object? Free = "2020-01-01";
        public DateTime Local,
            Unspecified,
            Utc;
        public string? Kept = "kept";

        [JsonProperty]
        private int m_Marked = 1;
        /// <summary>
        /// Without the attribute it is left out of the text, so the copy that is filled keeps its
        /// 1.
        /// </summary>
        private int m_Secret = 1;

        /// <summary>
        /// Already holds 1, so adding to it while reading would give 1, 1, 2 instead of 1, 2.
        /// </summary>
        public List<int> Ids { get; } = [1];
        public int Wins { get; private set; }
        /// <summary>
        /// It is written, but has no setter, so reading has to pass over it.
        /// </summary>
        public int Double => Level * 2;
        public event Action? Changed;

        public void Play()
        {
            Wins = 9;
            m_Marked = 7;
            m_Secret = 7;
            Ids.Add(2);
            Changed?.Invoke();
        }

        public (int, int) Inner() => (m_Marked, m_Secret);
    }

    [Fact]
    public void A_record_comes_back_from_its_text()
    {
        var record = new Record
        {
            Level = 5,
            Kinds = new() { [Kind.Gold] = Kind.Gold },
            Home = new("B", 2),
            Price = new(30),
            Kept = null,
        };
        record.Local = new(2026, 1, 5, 12, 0, 0, DateTimeKind.Local);
        record.Unspecified = new(2026, 1, 5, 12, 0, 0, DateTimeKind.Unspecified);
        record.Utc = new(2026, 1, 5, 12, 0, 0, DateTimeKind.Utc);
        record.Play();
        // The text written next must hold nothing of this one.
        Json.Record.Write("an earlier text");
        string text = Json.Record.Write(record);
        Assert.Contains("\"Kinds\":{\"Gold\":3}", text);
        Assert.Contains("\"Price\":\"c30\"", text);
        Assert.Contains("\"Double\":10", text);
        Assert.Contains("\"Unspecified\":\"2026-01-05T12:00:00\"", text);
        Assert.DoesNotContain("Hook", text);
        Assert.DoesNotContain("Changed", text);

        var read = new Record();
        Json.Record.Fill(read, text);
        // Comparing the texts also covers Kinds, Price and the null in Kept, which start with
        // other values in the new record.
        Assert.Equal(text, Json.Record.Write(read));
        Assert.Equal((7, 1), read.Inner());
        Assert.Equal([1, 2], read.Ids);
        Assert.Equal(("B", 2, 9), (read.Home!.Town, read.Home.Floor, read.Wins));
        Assert.Equal((DateTimeKind.Local, DateTimeKind.Unspecified, DateTimeKind.Utc), (read.Local.Kind, read.Unspecified.Kind, read.Utc.Kind));
        Assert.Equal("2020-01-01", read.Free);
        Assert.Equal(new DateTime(2020, 1, 1), Json.As<DateTime>(read.Free));
    }

    [Fact]
    public void What_the_text_lacks_keeps_its_value_and_a_broken_text_changes_nothing()
    {
        var record = new Record();
        Json.Record.Fill(record, """{ "Level": 8, "Unknown": 1 }""");
        Assert.Equal((8, "kept", "A"), (record.Level, record.Kept, record.Home!.Town));
        // Level 9 stands before the break and still must not arrive, so a text has to prove
        // readable to its end before the record is touched.
        Assert.ThrowsAny<JsonException>(() => Json.Record.Fill(record, """{ "Level": 9, "Kept": "x" """));
        Assert.Equal(8, record.Level);
    }

    [Fact]
    public void Free_values_are_read_as_what_is_asked_for()
    {
        var record = new Record { Free = new Place("C", 3) };
        Json.Record.Fill(record, Json.Record.Write(record));
        Assert.Equal("C", Json.As<Place>(record.Free)!.Town);
        // Json.NET reads whole numbers without a known type as long, hence 3L.
        Assert.Equal(Kind.Gold, Json.As<Kind>(3L));
        Assert.Null(Json.As<Place>(null));
    }

    private sealed class Small : IJsonHooks
    {
        public int Sum;

        [JsonProperty]
        private int m_Left = 1;
        public int Ignored { get; set; } = 4;

        public void BeforeWriting() => m_Left = Sum;

        public void AfterReading() => Sum = m_Left * 2;
    }

    [Fact]
    public void Plain_takes_fields_and_calls_the_hooks()
    {
        string text = Json.Plain.Write(new Small { Sum = 3 });
        // BeforeWriting has copied Sum to m_Left, so both are 3. After reading, Sum becomes twice
        // m_Left, which gives the 6 below and shows that the hook ran after the fields were
        // filled. Ignored is an unmarked property and is left out.
        Assert.Equal("""{"Sum":3,"m_Left":3}""", text);
        Assert.Equal(6, Json.Plain.Read<Small>(text)!.Sum);
    }
}
