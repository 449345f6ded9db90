/*
 * Checks small helpers for markup, prices, text comparison, reflection and tasks that nobody
 * awaits. Most tests are plain calls with an expected result. Those whose helpers log errors start
 * a TestGame and read game.Errors, and the task test also needs its frames to get back to the main
 * thread. The reflection tests use the private fields of this class and of the nested Base and
 * Derived, so renaming those members breaks them.
 */
using System.Globalization;
using System.Text;
using Engine;
using Ostrel;

namespace OstrelTests;

public sealed class UtilitiesTests
{
#pragma warning disable CS0414 // read by name only
    private readonly long count = 5;
    private readonly long lastDate = new DateTime(2026, 3, 5).ToBinary();
#pragma warning restore CS0414

    [Fact]
    public void Colours_become_markup_and_numbers()
    {
        Assert.Equal("<color=#FF7862FF>abc</color>", "abc".ToRed());
        Assert.Equal("<color=#00FF00FF></color>", ((string?)null).ToMagenta());
        // Half of 255 is 127.5, which is rounded up to 128, hexadecimal 80.
        Assert.Equal("#808080FF", UiUtilities.EncodeColor(new Color(0.5f, 0.5f, 0.5f)));
        Assert.Equal(ColorUtilities.Red, ColorUtilities.IntToColor(ColorUtilities.ColorToInt(ColorUtilities.Red)));
        // -1 has all 32 bits set and so gives eight F; small numbers are padded to eight digits.
        Assert.Equal(["FFFFFFFF", "000000FF"], new[] { -1, 255 }.Select(MathUtilities.DecimalToHex32));
    }

    [Fact]
    public void Values_are_coloured_by_kind_and_dates_are_told_by_their_fields_name()
    {
        using var game = new TestGame();
        Assert.Equal("<b><color=#FFFF62FF>NULL</color></b>", UiUtilities.ToColoredString(null));
        Assert.Equal("<b><color=#FFFF62FF>Empty</color></b>", UiUtilities.ToColoredString(""));
        Assert.Equal("<b><color=#6CFFFDFF>False</color></b>", UiUtilities.ToColoredString(false));
        var text = new StringBuilder();
        foreach (var name in new[] { nameof(count), nameof(lastDate) })
        {
            // Both fields are of type long, so only the name can tell that one holds a date. The
            // same number under the name "plain" stays a number.
            text.AppendValue(ReflectionExtensions.GetField(GetType(), name)!, this);
        }
        text.AppendValue("plain", lastDate);
        Assert.Equal(
            $"""
            count: <b><color=#FFFFFFFF>5</color></b>
            lastDate: <b><color=#FFFFFFFF>{new DateTime(2026, 3, 5)}</color></b>
            plain: <b><color=#FFFFFFFF>{lastDate}</color></b>

            """, text.ToString());
    }

    [Theory]
    [InlineData("1234.567", "USD", "1,234.56")]
    [InlineData("1.999", "usd", "1.99")]
    [InlineData("-1.999", "USD", "-1.99")]
    [InlineData("1234.5", "???", "1234.5")]
    [InlineData("1.5", "", "1.5")]
    public void Prices_are_cut_to_two_decimals(string amount, string code, string expected) =>
        Assert.Equal(
            expected, CurrencyUtilities.FormatCurrency(decimal.Parse(amount, CultureInfo.InvariantCulture), code));

    [Theory]
    [InlineData("USD", "$")]
    [InlineData("usd", "usd")]
    [InlineData("AED", "د.إ.\u200F")]
    [InlineData("", "")]
    [InlineData(null, "")]
    public void Currencies_have_signs(string? code, string sign) =>
        Assert.Equal(sign, CurrencyUtilities.GetCurrencySymbol(code));

    [Fact]
    public void Texts_are_compared_and_shortened()
    {
        Assert.Equal(["C", "C", null], new[] { "A.B.C", "C", null }.Select(name => name.StripNamespace()));
        // Two nulls do not count as equal here, unlike in string.Equals.
        Assert.False(((string?)null).EqualsIgnoreCase(null));
        Assert.True("Abc".EqualsIgnoreCase("aBC"));
        Assert.True("Abc".StartsWithIgnoreCase("aB"));
        Assert.False("Abc".EndsWithIgnoreCase(null));
    }

    [Fact]
    public void Inner_members_are_reached_by_name_and_missing_ones_logged()
    {
        using var game = new TestGame();
        var inner = new Derived();
        Assert.Equal(3, inner.GetReflectedField<int>("own"));
        Assert.Equal(7, inner.GetBaseTypeReflectedField<int>("inherited"));
        inner.SetReflectedField("own", 4);
        // The field was set to 4 just before, so 5 shows that both the write and the call reached
        // the object.
        Assert.Equal(5, inner.CallViaReflection<int>("Next", 1));
        Assert.Equal("static", typeof(Base).GetReflectedStaticField<string>("Kind"));
        Assert.Empty(game.Errors);

        // Reflection on a derived type does not return private fields of its base. The helper logs
        // that and gives the default, which is why there is a separate one for the base type.
        Assert.Equal(0, inner.GetReflectedField<int>("inherited"));
        Assert.Null(inner.CallViaReflection<string>("Missing"));
        Assert.Equal(
            [
                $"Field inherited of type System.Int32 not found for object of type {typeof(Derived)}",
                $"Method Missing on object of type {typeof(Derived)} not found",
            ], game.Errors.Select(error => error.Text));
    }

    [Fact]
    public void A_task_on_its_own_reports_its_error_on_the_main_thread()
    {
        using var game = new TestGame();
        Thread? thread = null;
        var failing = Task.Run(() => throw new InvalidOperationException("no"));
        Assert.Same(failing, failing.FireAndForget(_ => thread = Thread.CurrentThread));
        // Without a handler the error goes to the log. The task has already failed, so it is there
        // without a frame being run.
        Task.FromException(new InvalidOperationException("nobody hears")).FireAndForget();
        Assert.Null(((Task?)null).FireAndForget());
        Assert.Equal("nobody hears", Assert.Single(game.Errors).Exception!.Message);
        // The thread pool works in real time, whatever the game's clock says. Wait for it first;
        // then frames can bring the handler to the main thread.
        SpinWait.SpinUntil(() => failing.IsCompleted);
        game.RunUntil(() => thread is not null);
        Assert.Same(Thread.CurrentThread, thread);
    }

    private class Base
    {
        private static readonly string Kind = "static";
        private readonly int inherited = 7;

        public override string ToString() => Kind + inherited;
    }

    private sealed class Derived : Base
    {
        private int own = 3;

        private int Next(int step) => own += step;
    }
}
