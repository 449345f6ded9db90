using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

namespace Ostrel;

/// <summary>The studio's times, as far as there are any; <see cref="Resolve"/> adds the mediation's.</summary>
public sealed class TimerData : ITimerData, IJsonHooks
{
    /// <summary>Whoever loads more often than this asks the network in every frame.</summary>
    private const float Shortest = 1;

    [JsonInclude, JsonPropertyName("FooterRefresh")]
    private float? _footerRefresh;
    [JsonInclude, JsonPropertyName("FooterTryAgain")]
    private float? _footerTryAgain;
    [JsonInclude, JsonPropertyName("MrecRefresh")]
    private float? _mrecRefresh;
    [JsonInclude, JsonPropertyName("MrecTryAgain")]
    private float? _mrecTryAgain;
    [JsonInclude, JsonPropertyName("InterstitialTryAgain")]
    private float? _interstitialTryAgain;
    [JsonInclude, JsonPropertyName("RewardedTryAgain")]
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

    void IJsonHooks.OnAfterDeserialize()
    {
        float?[] times =
        [
            _footerRefresh, _footerTryAgain, _mrecRefresh, _mrecTryAgain, _interstitialTryAgain, _rewardedTryAgain,
        ];
        if (times.FirstOrDefault(time => time is > 0 and < Shortest || time is { } some && !float.IsFinite(some))
            is { } absurd)
        {
            throw new JsonException($"{absurd} s are no time between two loads");
        }
    }
}
