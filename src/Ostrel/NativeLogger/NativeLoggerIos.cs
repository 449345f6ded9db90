namespace Ostrel;

/// <summary>This build has no way to the log of iOS.</summary>
public sealed class NativeLoggerIos : NativeLoggerDummy;
