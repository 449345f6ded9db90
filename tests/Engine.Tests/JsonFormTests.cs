/*
 * Checks the three forms in which JsonForm writes and reads objects. Field stores fields, puts
 * defaults in place of null and leaves out what can't be stored. Member stores public fields and
 * keeps null. Record writes values so that they read back equal, notes shared objects and lets in
 * named subtypes alone. The nested types are the data, and those with IJsonHooks copy their
 * content into plain fields before writing and rebuild it after reading. A text that doesn't fit
 * ends in a JsonException, except with ReadWhatFits, which gathers faults instead.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

namespace EngineTests;

public class JsonFormTests
{
    public enum Kind
    {
        Plain,
        /// <summary>
        /// No member has the value 1, so (Kind)1 serves as a value without a name, which Record
        /// writes as a number.
        /// </summary>
        Joker = 2,
    }

    [Flags]
    public enum Sides
    {
        Left = 1,
        Right = 2,
    }

    public abstract class Board : IJsonHooks
    {
        public List<int> tileIds = [];
        public List<Tile> tiles = [];
        /// <summary>
        /// The map itself isn't written. The two lists above carry it, in the same order.
        /// </summary>
        public OrderedDictionary<int, Tile> live = [];

        public void OnBeforeSerialize()
        {
            // Both lists are made anew from the map, so whatever they held before is dropped.
            tileIds = [.. live.Keys];
            tiles = [.. live.Values];
        }

        /// <summary>
        /// Ids and tiles belong together by index, so there must be a tile for every id.
        /// </summary>
        public void OnAfterDeserialize() =>
            live = new OrderedDictionary<int, Tile>(tileIds.Select((id, i) => KeyValuePair.Create(id, tiles[i])));
    }

    public sealed class Tile
    {
        public Kind kind;
        /// <summary>
        /// The default differs from zero, so a test can tell a value that was kept from one that
        /// was merely blank.
        /// </summary>
        public float x = 1;
    }

    public sealed class Level : Board
    {
        public string? name;
        /// <summary>
        /// 1099511627776, more than an int can hold.
        /// </summary>
        public long saved = 1L << 40;
        /// <summary>
        /// Private, but the attribute has it stored all the same.
        /// </summary>
        [JsonInclude] private int secret = 5;
        /// <summary>
        /// The attribute is on the backing field, so the field form uses that field's generated
        /// name and not Difficulty.
        /// </summary>
        [field: JsonInclude] public int Difficulty { get; set; }
        public Tile? first;
        public Tile[]? bar;
        public bool isOpen;
        [JsonIgnore] public int forgotten;
        /// <summary>
        /// A delegate is left out even without JsonIgnore.
        /// </summary>
        public Action? onChange;

        public int Secret => secret;
    }

    [Fact]
    public void Field_form_writes_every_stored_field_and_mirrors_maps_into_lists()
    {
        // The nulls don't survive this form: name becomes an empty text, first a tile with its
        // defaults and bar an empty array. Fields of the base class come first.
        var level = new Level { name = null, Difficulty = -2, forgotten = 9 };
        level.live.Add(8, new Tile { kind = Kind.Joker, x = 0.1f });
        level.live.Add(3, new Tile());

        var json = JsonForm.Field.Write(level);

        Assert.Equal(
            """{"tileIds":[8,3],"tiles":[{"kind":2,"x":0.1},{"kind":0,"x":1.0}],"name":"","saved":1099511627776,"secret":"""
            + """5,"<Difficulty>k__BackingField":-2,"first":{"kind":0,"x":1.0},"bar":[],"isOpen":false}""", json);
        var read = JsonForm.Field.Read<Level>(json)!;
        Assert.Equal([8, 3], read.live.Keys);
        Assert.Equal(Kind.Joker, read.live[8].kind);
        Assert.Equal((-2, 5), (read.Difficulty, read.Secret));
    }

    [Fact]
    public void Reading_keeps_the_defaults_of_what_the_text_lacks_and_ignores_what_it_does_not_know()
    {
        var level = JsonForm.Field.Read<Level>("""{ "isOpen": true, "name": null, "newer": [{"a": 1}], "bar": [null] }""")!;
        // saved and Secret keep what their initializers set, the unknown "newer" is skipped, and
        // the null in bar becomes a tile whose x is 1.
        Assert.Equal((true, 1L << 40, 5, 1), (level.isOpen, level.saved, level.Secret, level.bar![0].x));

        var settings = new Settings { streak = true, rewards = 7 };
        // Fill changes the object it is given: rewards stays at the 7 set above and doesn't fall
        // back to its default of 3.
        JsonForm.Member.Fill(settings, """{"streak":false}""");
        Assert.Equal((false, 7), (settings.streak, settings.rewards));
    }

    public sealed class Settings
    {
        public bool streak;
        public int rewards = 3;
    }

    /// <summary>
    /// It is a map, but it is stored as an object with two lists instead of in the usual form of a
    /// map.
    /// </summary>
    public sealed class Counters : Dictionary<Kind, long>, IJsonHooks
    {
        public List<Kind> keys = [];
        public List<long> values = [];

        public void OnBeforeSerialize() => (keys, values) = ([.. Keys], [.. Values]);

        public void OnAfterDeserialize()
        {
            for (var i = 0; i < keys.Count; i++)
            {
                // Add throws when a key comes twice. Read turns that into the JsonException that
                // the test below expects for the keys [0,0].
                Add(keys[i], values[i]);
            }
        }
    }

    public sealed class Steps : List<int>, IJsonHooks
    {
        public int[] values = [];

        public void OnBeforeSerialize() => values = [.. this];

        /// <summary>
        /// The list is still empty when this runs, as its items come from values alone.
        /// </summary>
        public void OnAfterDeserialize() => AddRange(values);
    }

    public sealed class History
    {
        public Counters counters = [];
        public List<Steps> steps = [];
    }

    [Fact]
    public void Field_form_stores_a_map_or_list_by_the_fields_that_mirror_it()
    {
        var history = new History { counters = { [Kind.Joker] = 7 }, steps = { new Steps { 4, 2 } } };
        var json = JsonForm.Field.Write(history);
        Assert.Equal("""{"counters":{"keys":[2],"values":[7]},"steps":[{"values":[4,2]}]}""", json);
        var read = JsonForm.Field.Read<History>(json)!;
        Assert.Equal(7, read.counters[Kind.Joker]);
        Assert.Equal([4, 2], read.steps[0]);
        Assert.Throws<JsonException>(() => JsonForm.Field.Read<Counters>("""{"keys":[0,0],"values":[1,2]}"""));
        // A missing map is written as an empty one, with both of its lists.
        Assert.Equal("""{"counters":{"keys":[],"values":[]},"steps":[]}""",
            JsonForm.Field.Write(new History { counters = null! }));
    }

    public sealed class Purse
    {
        /// <summary>
        /// The text must hold a list here. Neither leaving it out nor null will do, but an empty
        /// list will.
        /// </summary>
        [JsonRequired] public List<int> coins = [];
        public int other;
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("""{"other":1,"coins":null}""")]
    public void A_record_without_a_part_that_it_requires_is_refused(string json)
    {
        Assert.Throws<JsonException>(() => JsonForm.Field.Read<Purse>(json));
        Assert.Throws<JsonException>(() => JsonForm.Member.Read<Purse>(json));
        Assert.Empty(JsonForm.Field.Read<Purse>("""{"coins":[]}""")!.coins);
    }

    public sealed class Streak
    {
        public int _count;
        public DateTimeOffset _date;
        /// <summary>
        /// The default isn't null, so a null in the text shows that the member form writes what is
        /// there.
        /// </summary>
        public List<int>? steps = [1];
        public string? text;
        [JsonPropertyName("Number Of Layers")] public int layers;
        public Dictionary<int, bool> byCell = [];
        /// <summary>
        /// A property, which the member form leaves out.
        /// </summary>
        public int Derived { get; set; }
        [JsonIgnore] public bool enabled;
    }

    [Fact]
    public void Member_form_writes_public_fields_with_null_for_what_is_absent()
    {
        var streak = new Streak
        {
            _date = new DateTimeOffset(2024, 3, 5, 0, 0, 0, TimeSpan.FromHours(1)),
            steps = null,
            byCell = { [4] = true },
        };

        // The offset of the date is kept, the attribute's name replaces layers, and the number 4
        // becomes a name in quotes, as JSON names must be text.
        var json = JsonForm.Member.Write(streak);

        Assert.Equal(
            """{"_count":0,"_date":"2024-03-05T00:00:00+01:00","steps":null,"text":null,"Number Of Layers":"""
            + """0,"byCell":{"4":true}}""", json);
        var read = JsonForm.Member.Read<Streak>(json)!;
        Assert.Equal(streak._date, read._date);
        Assert.True(read.byCell[4]);
    }

    public sealed class Values<T>
    {
        /// <summary>
        /// The setter is private, and the record form must still fill it.
        /// </summary>
        public T? V { get; private set; }

        public static Values<T> Of(T value) => new() { V = value };
    }

    /// <summary>
    /// Whole floating numbers keep ".0", and those that JSON can't express become text. A map with
    /// enum keys is an object, one with int keys a list of pairs, and an empty one "{}" even with
    /// int keys. In text, \0 and \a get short escapes that standard JSON lacks, the vertical tab
    /// stays as it is and Ä is written by its code.
    /// </summary>
    public static TheoryData<object, string> RecordValues => new()
    {
        { 0.1f, "0.1" },
        { 3d, "3.0" },
        { 3f, "3.0" },
        { 1e-10f, "0.0000000001" },
        { float.MaxValue, "3.4028235E+38" },
        { float.NaN, "\"NaN\"" },
        { double.NegativeInfinity, "\"-Infinity\"" },
        { ulong.MaxValue, "18446744073709551615" },
        { "\"\\\0\a\b\t\n\f\r\vÄ/", "\"\\\"\\\\\\0\\a\\b\\t\\n\\f\\r\v\\u00c4/\"" },
        { Sides.Left | Sides.Right, "\"Left,Right\"" },
        { (Kind)1, "1" },
        { new DateTime(2024, 5, 1, 12, 0, 0, 5, DateTimeKind.Utc), "\"2024-05-01T12:00:00.0050000Z\"" },
        { new DateTime(2024, 5, 1), "\"2024-05-01T00:00:00.0000000\"" },
        { new Dictionary<Kind, int> { [Kind.Joker] = 1 }, """{"Joker":1}""" },
        { new Dictionary<int, int> { [2] = 1 }, """[{"Key":2,"Value":1}]""" },
        { new Dictionary<int, int>(), "{}" },
        { new List<bool> { true }, "[true]" },
    };

    [Theory]
    [MemberData(nameof(RecordValues))]
    public void Record_form_writes_each_kind_of_value_so_that_it_reads_it_back<T>(T value, string expected)
    {
        var json = JsonForm.Record.Write(Values<T>.Of(value));
        Assert.Equal($$"""{"V":{{expected}}}""", json);
        // Assert.Equal compares maps and lists by content and takes NaN as equal to itself, so one
        // line serves all rows.
        Assert.Equal(value, JsonForm.Record.Read<Values<T>>(json)!.V);
    }

    [JsonDerivedType(typeof(Gift), "gift")]
    public class Item
    {
        public int count;
    }

    public sealed class Gift : Item
    {
        public Item? inside;
    }

    /// <summary>
    /// Nothing names it on Item, so it must not be written or read in the place of an Item.
    /// </summary>
    public sealed class Unnamed : Item;

    [Fact]
    public void Only_types_that_a_record_names_may_stand_in_its_place()
    {
        // The object appears twice. Its first place gets an $id and the second a $ref, while the
        // gift, met once, gets no $id.
        var shared = new Item { count = 4 };
        var json = JsonForm.Record.Write(new List<Item> { new Gift { inside = shared, count = 1 }, shared });
        Assert.Equal(
            """[{"$type":"gift","inside":{"$id":"1","count":4},"count":1},{"$ref":"1"}]""", json);
        var read = JsonForm.Record.Read<List<Item>>(json)!;
        Assert.Same(read[1], Assert.IsType<Gift>(read[0]).inside);

        Assert.Throws<JsonException>(() => JsonForm.Record.Write(new List<Item> { new Unnamed() }));
        // The full .NET name of a type must not work as $type. The plus sign of a nested type is
        // escaped here, which JSON reads back as a plus.
        var wanted = typeof(Unnamed).AssemblyQualifiedName!.Replace("+", "\\u002b");
        Assert.Throws<JsonException>(() => JsonForm.Record.Read<List<Item>>($$"""[{"$type":"{{wanted}}"}]"""));
    }

    [JsonConverter(typeof(SealedLetter))]
    public sealed record Letter(string Text);

    public sealed class SealedLetter : JsonConverter<Letter>
    {
        /// <summary>
        /// The raw text is kept, so that numbers such as 1.50 and the escapes stay as they were
        /// written.
        /// </summary>
        public override Letter Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            new(JsonElement.ParseValue(ref reader).GetRawText());

        public override void Write(Utf8JsonWriter writer, Letter value, JsonSerializerOptions options) =>
            writer.WriteRawValue(value.Text);
    }

    [Fact]
    public void A_record_with_a_converter_has_its_own_form_in_all_forms()
    {
        const string text = """{"a":[1.50,true,null,{}],"b":"\"\\é\n"}""";
        foreach (var form in new[] { JsonForm.Record, JsonForm.Field, JsonForm.Member })
        {
            // Blanks and line breaks are put around the commas. They are gone from the Text that
            // is read, while 1.50 keeps its last zero.
            var read = form.Read<List<Letter>>($"[ {text.Replace(",", " ,\n")} ]")!;
            Assert.Equal(text, Assert.Single(read).Text);
            Assert.Equal($"[{text}]", form.Write(read));
        }
    }

    /// <summary>
    /// Near misses aren't converted: "1" in quotes, 1.5, null and 3000000000, which is beyond an
    /// int, are all refused. Bad syntax counts even within a member that Settings doesn't have.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{")]
    [InlineData("[]")]
    [InlineData("{\"rewards\":1} x")]
    [InlineData("{\"rewards\":\"1\"}")]
    [InlineData("{\"rewards\":1.5}")]
    [InlineData("{\"rewards\":3000000000}")]
    [InlineData("{\"rewards\":null}")]
    [InlineData("{\"streak\":1}")]
    [InlineData("{\"a\":1 \"b\":2}")]
    [InlineData("{\"a\":\"\\q\"}")]
    public void A_text_that_does_not_fit_the_record_is_refused(string json) =>
        Assert.Throws<JsonException>(() => JsonForm.Record.Read<Settings>(json));

    [Fact]
    public void What_fits_can_be_read_without_the_rest_but_no_entry_without_a_part_of_its_own()
    {
        List<JsonFault> faults = [];
        // A field that doesn't fit keeps its default, as saved and first.x do. An entry of a list
        // is dropped whole, so the tile of kind "Odd" goes along with its good x of 3. That leaves
        // one id and one tile to pair up.
        var level = JsonForm.Record.ReadWhatFits<Level>(
            """
            {
              "name": "sea", "saved": "long ago", "tileIds": [1, "two"], "tiles": [{ "x": 2 }, { "x": 3, "kind": "Odd" }],
              "first": { "x": "left", "kind": "Joker" }, "bar": [{ "x": 4 }, 5]
            }
            """,
            faults)!;
        Assert.Equal(("sea", 1L << 40), (level.name, level.saved));
        Assert.Equal([2], level.live.Values.Select(tile => tile.x));
        Assert.Equal((1, Kind.Joker, 4), (level.first!.x, level.first.kind, Assert.Single(level.bar!).x));
        Assert.Equal(
            ["bar.1", "first.x", "saved", "tileIds.1", "tiles.1"], faults.Select(fault => fault.Path).Order());
    }

    [Fact]
    public void Nesting_without_end_is_refused_before_it_ends_the_program()
    {
        // Running out of stack would end the process and can't be caught in .NET, so depth has to
        // be refused before that.
        Assert.Throws<JsonException>(() => JsonForm.Record.Read<Settings>(new string('[', 1_000_000)));
        var chain = new Gift();
        // The gift holds itself, so writing it without references would have no end.
        chain.inside = chain;
        Assert.Throws<JsonException>(() => JsonForm.Member.Write(chain));
    }
}
