namespace Ostrel;

/// <summary>An error that was caught and dealt with, as crash reporting gets it. Making one logs its text as an
/// error.</summary>
public sealed class HandledException : Exception
{
    public HandledException(Exception? exception, object? context, string? message)
        : base(GetMessageString(exception, context, message)) => Debug.LogError(Message);

    public HandledException(Exception? exception, string? message)
        : this(exception, null, message)
    {
    }

    public static string GetMessageString(Exception? exception, object? context, string? message) =>
        "Handled Exception: " + context?.GetType()
        + (string.IsNullOrEmpty(message) ? "" : "\nMessage: " + message)
        + (exception is null ? "" : "\nInnerException: " + exception);
}
