namespace Ostrel;

/// <summary>Tells crash reporting that the stored events could not be read.</summary>
public sealed class FacebookLoadDataFailureException : Exception;

/// <summary>Tells crash reporting that the service did not start.</summary>
public sealed class FacebookInitFailureException : Exception;
