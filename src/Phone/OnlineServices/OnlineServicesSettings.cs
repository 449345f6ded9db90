/*
 * Chooses how OnlineServices.StartAsync ends; left unset, it is Success, the first value.
 */
namespace Phone;

public sealed class OnlineServicesSettings
{
    public OnlineServicesOutcome Start { get; set; }
}

public enum OnlineServicesOutcome
{
    Success,
    Failure,
    Throws,

    /// <summary>They never answer.</summary>
    Silent,
}
