namespace Phone;

/// <summary>What an app gets from a service of the phone that cannot do what it was asked.</summary>
public sealed class ServiceException(string message) : Exception(message);
