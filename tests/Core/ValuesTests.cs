using System.Numerics;
using System.Text.Json;

namespace Kettlorum.Tests.Core;

public class ValuesTests
{
    [Theory]
    [InlineData("1,x,3", 1, 3)]
    [InlineData("10,, 20 ,2.5,99999999999", 1, 20)]
    [InlineData("5", 1, -7)]
    [InlineData("5", -1, -7)]
    [InlineData(null, 0, -7)]
    public void Number_list_skips_entries_that_it_cannot_read(string? text, int index, int expected) =>
        Assert.Equal(expected, new ChainInt(text).GetValue(index, -7));

    [Fact]
    public void Decimal_numbers_use_a_point_and_texts_are_not_trimmed()
    {
        var reals = new ChainFloat("1,5,0.25,NaN,1e1");
        Assert.Equal([1, 5, .25f, 10, -1], Enumerable.Range(0, 5).Select(i => reals.GetValue(i, -1)));
        var texts = new ChainString("a, b,,");
        Assert.Equal(
            (4, " b", "", true, false),
            (texts.Count, texts.GetValue(1, "-"), texts.GetValue(3, "-"), texts.Contains(" b"), texts.Contains("b"))
        );
    }

    [Theory]
    [InlineData("Japan", StageId.Japan, true)]
    [InlineData("japan", StageId.None, false)]
    [InlineData("2", StageId.None, false)]
    [InlineData("Japan, Usa", StageId.None, false)]
    [InlineData(null, StageId.None, false)]
    public void Enum_name_must_match_exactly(string? text, StageId expected, bool found)
    {
        Assert.Equal(expected, Parser.StringToEnum<StageId>(text, out var success));
        Assert.Equal(found, success);
    }

    [Fact]
    public void Number_helpers_handle_edge_cases()
    {
        Assert.Equal(
            (6, 0, 4, 2),
            (NumberUtils.GCD(12, 18), NumberUtils.GCD(0, 0), NumberUtils.Mod(-6, 5), NumberUtils.Mod(7, 5))
        );
        Assert.Equal(
            ("999", "1k", "1.5k"),
            (NumberUtils.GetNiceNumber(999), NumberUtils.GetNiceNumber(1000), NumberUtils.GetNiceNumber(1500))
        );
        Assert.Equal(
            (7, 7, .5f),
            (NumberUtils.TryParse("7", 1), NumberUtils.TryParse("7.0", 7), NumberUtils.TryParse("x", .5f))
        );
        Assert.Equal(15, NumberUtils.Remap(1.5f, 0, 1, 0, 10));
    }

    [Fact]
    public void Flags_are_combined_until_they_are_closed()
    {
        var flags = new BoolUtils.BoolFlags([true, false]);
        Assert.Equal((false, true, "True, False"), (flags.All(), flags.Any(), flags.ToString()));
        flags.Set(1, true);
        flags.Set(9, true);
        Assert.True(flags.All());
        flags.Close();
        Assert.False(flags.All() || flags.Any());
        Assert.False(new BoolUtils.BoolFlags([]).All());
    }

    [Theory]
    [InlineData("[1,2]", new[] { 1, 2 })]
    [InlineData("""{"array":[3]}""", new[] { 3 })]
    [InlineData("[1,", null)]
    public void Json_array_can_be_bare_or_wrapped_in_an_object(string json, int[]? expected) =>
        Assert.Equal(expected, JsonHelper.getJsonArray<int>(json));

    [Fact]
    public void Parameters_can_be_saved_and_read_back()
    {
        var parameters = new Parameters().AddInt("a", 1).AddFloat("z", .5f).AddFloat("a", 2).AddString("dish", "tea");
        Assert.Equal(
            (1, 2, "", 4),
            (parameters.GetInt("a"), parameters.GetFloat("a"), parameters.GetString("a"), parameters.GetInt("dish", 4))
        );
        Assert.Equal("(z:0.5), (a:2), (dish:tea), (a:1), ", parameters.ToStringDebug());
        Assert.Throws<ArgumentException>(() => parameters.AddInt("a", 3));

        const string saved =
            """{"dict_float_key":["z","a"],"dict_string_key":["dish"],"dict_int_key":["a"],"dict_float_value":[0.5,2],"dict_string_value":["tea"],"dict_int_value":[1]}""";
        Assert.Equal(saved, parameters.ToString());
        Assert.Equal(saved, JsonSerializer.Deserialize<Parameters>(saved)!.ToString());

        var damaged = JsonSerializer.Deserialize<Parameters>(
            saved.Replace("\"dict_int_value\":[1]", "\"dict_int_value\":[]")
        )!;
        Assert.Equal((false, "tea"), (damaged.HasInt("a"), damaged.GetString("dish")));
    }

    [Fact]
    public void Index_beyond_the_end_of_a_list_returns_the_nearest_item_or_a_fallback()
    {
        int[] levels = [4, 5, 6];
        Assert.Equal(
            (6, 4, 9, 9),
            (
                GenericUtils.GetAtIndexOrLastAvailable(levels, 7),
                GenericUtils.GetAtIndexOrLastAvailable(levels, -2),
                GenericUtils.GetAtIndexOrLastAvailable([], 0, 9),
                GenericUtils.Get(levels, 3, 9)
            )
        );
        Assert.True(GenericUtils.EqualsAny(StageId.Usa, StageId.Japan, StageId.Usa));
        Assert.False(GenericUtils.EqualsAny("tea"));
    }

    [Fact]
    public void Sorting_orders_equal_items_as_recorded_days_expect_and_stops_at_its_limit()
    {
        List<string> words = ["c2", "a1", "b1", "a2", "c1", "b2"];
        SortUtils.QuickSort(words, (a, b) => a[0] < b[0]);
        Assert.Equal(["a2", "a1", "b2", "b1", "c2", "c1"], words);
        SortUtils.MoveToTop(words, 2);
        Assert.Equal(["b2", "a2", "a1", "b1", "c2", "c1"], words);

        List<int> partlySorted = [3, 1, 4, 2, 5, 0];
        SortUtils.QuickSort(partlySorted, (a, b) => a < b, maxLoops: 0);
        Assert.Equal(0, partlySorted[0]);
        Assert.NotEqual(partlySorted.Order(), partlySorted);
    }

    [Fact]
    public void AddLine_appends_and_InsertLine_prepends()
    {
        var note = "";
        StringUtils.AddLine(ref note, "tea");
        StringUtils.AddLine(ref note, "cake");
        StringUtils.InsertLine(ref note, "menu");
        Assert.Equal("menu\ntea\ncake", note);
        Assert.True(StringUtils.EqualsContent(null, ""));
    }

    public static TheoryData<float, float> Curves =>
        new()
        {
            { SimpleEasing.QuadOut(start: 0, end: 10, duration: 2, time: 1), 7.5f },
            { SimpleEasing.Liner(start: 0, end: 10, duration: 2, time: 3), 15 },
            { SimpleEasing.CubicOut(.5f), .875f },
            { SimpleEasing.BackIn(.5f), -.0875f },
            { SimpleEasing.BackOut(.5f), 1.0875f },
            { SimpleEasing.BackInOut(.25f), -.0328125f },
            { SimpleEasing.BounceOut(.5f), .765625f },
            { SimpleEasing.ElasticOut(1), 1 },
            { SimpleEasing.ElasticOut(.15f), 1.3535534f },
            { SimpleEasing.ElasticInOut(.5f), .5f },
            { SimpleEasing.SineInOut(new Vector3(2), new Vector3(4), 1, .5f).Z, 3 },
        };

    [Theory, MemberData(nameof(Curves))]
    public void Easing_curve_has_the_expected_value(float actual, float expected) => Assert.Equal(expected, actual, 5);
}
