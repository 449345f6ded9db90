/*
 * Checks how Options.Parse reads the command line: language codes with a country after either
 * separator, and arguments that it must refuse.
 */
using Desktop;
using Ostrel;

namespace DesktopTests;

public class OptionsTests
{
    [Theory]
    [InlineData("de", Language.German)]
    [InlineData("de-DE", Language.German)]
    [InlineData("pt_BR", Language.Portuguese)]
    [InlineData("zh-CN", Language.ChineseSimplified)]
    public void A_language_may_name_its_country(string code, Language expected) =>
        Assert.Equal(expected, Options.Parse(["--language", code]).Language);

    /// <summary>
    /// Covers unknown, missing, empty and zero values and an unknown option. Assert.Throws takes
    /// exactly ArgumentException, not a class derived from it.
    /// </summary>
    [Theory]
    [InlineData("--language", "klingon")]
    [InlineData("--language", "d/e")]
    [InlineData("--language")]
    [InlineData("--data", "")]
    [InlineData("--size", "0x5")]
    [InlineData("--scene", "nowhere")]
    [InlineData("--nothing")]
    public void What_is_not_understood_is_said(params string[] arguments) =>
        Assert.NotEmpty(Assert.Throws<ArgumentException>(() => Options.Parse(arguments)).Message);
}
