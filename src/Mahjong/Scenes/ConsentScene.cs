using Engine;
using Phone;

namespace Mahjong;

/// <summary>What a new player from this country is asked, without what comes before and after.</summary>
public sealed class ConsentScene(string country) : Scene
{
    public override void Build()
    {
        Device.Current.Settings.Country = country;
        StartScene.BuildScenery();
        ConsentTemplates.Build();
    }
}
