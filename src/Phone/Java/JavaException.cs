namespace Phone;

/// <summary>An error of the phone's Java side.</summary>
public sealed class JavaException(string message) : Exception(message);
