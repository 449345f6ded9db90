/*
 * Holds the JSON writer to exact texts and the reader to giving the same values back. Scalars go
 * out and in again, numbers are read into the first of int, long and double that fits, and text
 * that is no object makes ReadObject return null while Deserialize throws.
 */
using System.Text.Json;
using Pellar;

namespace BrindleTests;

public class JsonTests
{
    [Theory]
    [InlineData(2.5, "2.5")]
    [InlineData(1000.0, "1000")]
    [InlineData(0.0001, "0.0001")]
    [InlineData(0.00001, "1E-05")]
    [InlineData(1e15, "1E+15")]
    [InlineData(0.1 + 0.2, "0.30000000000000004")]
    [InlineData(double.NaN, "null")]
    [InlineData(-7, "-7")]
    [InlineData(long.MinValue, "-9223372036854775808")]
    [InlineData(true, "true")]
    [InlineData("\"\\\b\f\n\r\t/\u0001\u007fé", """
        "\"\\\b\f\n\r\t/\u0001\u007f\u00e9"
        """)]
    public void Values_have_one_form_that_reads_back(object value, string json)
    {
        Assert.Equal(json, Json.Serialize(value));
        // NaN is written as null, so there is no number to compare. The others are compared as
        // text because the type may change on the way: 1000.0 is written as 1000 and read as an
        // int.
        if (json != "null")
        {
            Assert.Equal(Convert.ToString(value), Convert.ToString(Json.Deserialize(json)));
        }
    }

    [Theory]
    [InlineData("2147483647", typeof(int))]
    [InlineData("2147483648", typeof(long))]
    [InlineData("9223372036854775808", typeof(double))]
    [InlineData("1E+15", typeof(double))]
    [InlineData("1.0", typeof(double))]
    public void Numbers_are_whole_as_far_as_they_can_be(string json, Type type) =>
        Assert.IsType(type, Json.Deserialize(json));

    [Fact]
    public void Objects_keep_their_order_and_what_is_none_is_no_error_for_whoever_wants_one()
    {
        const string json = """{"b":[1,{"a":null}],"a":{"half a letter":"\ud83d"}}""";
        Assert.Equal(json, Json.Serialize(Json.ReadObject(json)));
        var deep = new string('[', 100_000);
        Assert.All([null, "", "[]", "{", "{} {}", deep], text => Assert.Null(Json.ReadObject(text)));
        Assert.Throws<JsonException>(() => Json.Deserialize("<html>"));
    }
}
