namespace Pellar;

public enum TransmitResponseError
{
    None = 0,
    FailedToParseResponseFromServer = 1,
    FailedToTransmit = 2,
    InvalidRequest = 3,
    FailedToTransmitPendingUserId = 4,
    FailedToCreateEventBeforeTransmitting = 5,
}

/// <summary>What became of an event that was sent at once.</summary>
/// <param name="Error">Why there is no answer.</param>
/// <param name="Response">The server's answer, when there is one.</param>
public readonly record struct TransmitResponse(TransmitResponseError Error, ServerResponse? Response = null);
