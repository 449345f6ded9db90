namespace Ostrel.AnalyticsSystem;

/// <summary>A name has other characters than letters, digits and underscores, or too many.</summary>
public sealed class InvalidNameException(string message) : Exception(message);

/// <summary>A name that the service keeps for itself.</summary>
public sealed class NameNotAllowedException(string message) : Exception(message);

public sealed class TooManyParametersException(string message) : Exception(message);

public sealed class ValueTooLongException(string message) : Exception(message);

/// <summary>A parameter without a value.</summary>
public sealed class InvalidParameterException(string message) : Exception(message);
