using System.Linq.Expressions;
using Engine;
using Kit;
using Phone;

namespace Mahjong;

/// <summary>A setting of the simulated phone that a tester chooses from a list.</summary>
/// <param name="Name">Stands before the choice.</param>
/// <param name="Options">What there is to choose.</param>
/// <param name="Read">Tells the index of what these settings say.</param>
/// <param name="Write">Takes the index of what the tester has chosen.</param>
internal sealed record ServiceChoice(
    string Name, string[] Options, Func<PhoneSettings, int> Read, Action<int> Write)
{
    private const string NameColor = "#74513f";
    private const string UnusualColor = "#b02a12";

    /// <summary>Chooses among the members of an enum.</summary>
    /// <param name="name">Stands before the choice.</param>
    /// <param name="setting">What is chosen.</param>
    /// <param name="none">Says that nothing is set, where that is possible.</param>
    public static ServiceChoice Of<T>(string name, Expression<Func<PhoneSettings, T>> setting, string none = "")
    {
        var type = Nullable.GetUnderlyingType(typeof(T));
        var named = Enum.GetValues(type ?? typeof(T)).Cast<object>().Select(value => ($"{value}", (T)value));
        return Of(name, setting, type is null ? [.. named] : [(none, default!), .. named]);
    }

    public static ServiceChoice Of<T>(
        string name, Expression<Func<PhoneSettings, T>> setting, params (string Text, T Value)[] options)
    {
        var read = setting.Compile();
        return new ServiceChoice(
            name, Array.ConvertAll(options, option => option.Text),
            settings => Array.FindIndex(options, option => Equals(option.Value, read(settings))),
            index => Device.Current.Change(setting, options[index].Value));
    }

    /// <summary>Adds its list to a line of a page. What is not as usual is red.</summary>
    public void AddTo(Column page, UiRect line)
    {
        var usual = Options[Read(new PhoneSettings())];
        var field = page.AddDropDown(line, Options, Write, () => Read(Device.Current.Settings));
        field.Describe = choice =>
            $"{$"{Name}:".Color(NameColor)} {(choice == usual ? choice : choice.Color(UnusualColor)).Bold()}";
        field.SetSilently(field.Value);
    }
}
