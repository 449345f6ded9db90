namespace Phone;

/// <summary>Who chooses among the networks that offer an advertisement, by the attribution service's numbers.</summary>
public enum MediationNetwork
{
    GoogleAdMob = 1,
    AppLovinMax = 3,
}
