using System.ComponentModel.DataAnnotations;
using System.Text.Json.Serialization;

namespace Ostrel;

/// <summary>Seconds until a shown banner makes room for the next one, and until a failed load is tried again. Never
/// when they are not above 0.</summary>
public interface ITimerData
{
    float FooterRefresh { get; }

    float FooterTryAgain { get; }

    float MrecRefresh { get; }

    float MrecTryAgain { get; }

    float InterstitialTryAgain { get; }

    float RewardedTryAgain { get; }
}

/// <summary>The studio's times, as far as there are any; <see cref="Resolve"/> adds the mediation's.</summary>
public sealed class TimerData : ITimerData
{
    [JsonInclude, Pause, JsonPropertyName("FooterRefresh")]
    private float? _footerRefresh;
    [JsonInclude, Pause, JsonPropertyName("FooterTryAgain")]
    private float? _footerTryAgain;
    [JsonInclude, Pause, JsonPropertyName("MrecRefresh")]
    private float? _mrecRefresh;
    [JsonInclude, Pause, JsonPropertyName("MrecTryAgain")]
    private float? _mrecTryAgain;
    [JsonInclude, Pause, JsonPropertyName("InterstitialTryAgain")]
    private float? _interstitialTryAgain;
    [JsonInclude, Pause, JsonPropertyName("RewardedTryAgain")]
    private float? _rewardedTryAgain;

    public float FooterRefresh => _footerRefresh ?? 0;

    public float FooterTryAgain => _footerTryAgain ?? 0;

    public float MrecRefresh => _mrecRefresh ?? 0;

    public float MrecTryAgain => _mrecTryAgain ?? 0;

    public float InterstitialTryAgain => _interstitialTryAgain ?? 0;

    public float RewardedTryAgain => _rewardedTryAgain ?? 0;

    /// <summary>These times, and the defaults where one is absent.</summary>
    public TimerData Resolve(ITimerData defaults) => new()
    {
        _footerRefresh = _footerRefresh ?? defaults.FooterRefresh,
        _footerTryAgain = _footerTryAgain ?? defaults.FooterTryAgain,
        _mrecRefresh = _mrecRefresh ?? defaults.MrecRefresh,
        _mrecTryAgain = _mrecTryAgain ?? defaults.MrecTryAgain,
        _interstitialTryAgain = _interstitialTryAgain ?? defaults.InterstitialTryAgain,
        _rewardedTryAgain = _rewardedTryAgain ?? defaults.RewardedTryAgain,
    };

    /// <summary>Loading more often than once a second would ask the network in every frame. Without a time nothing is
    /// loaded by itself.</summary>
    private sealed class PauseAttribute() : ValidationAttribute("{0} is no time between two loads.")
    {
        public override bool IsValid(object? value) => value is null or <= 0f or (>= 1f and <= float.MaxValue);
    }
}

/// <summary>A mediation's own times. They differ only in who brings the next footer.</summary>
/// <param name="FooterRefresh">0 when the network does that itself.</param>
public readonly record struct DefaultTimerData(float FooterRefresh) : ITimerData
{
    public float FooterTryAgain => 10;

    public float MrecRefresh => 60;

    public float MrecTryAgain => 10;

    public float InterstitialTryAgain => 10;

    public float RewardedTryAgain => 10;
}
