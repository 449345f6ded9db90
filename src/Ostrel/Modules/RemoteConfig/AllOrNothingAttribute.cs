namespace Ostrel;

/// <summary>A remote record that is refused as a whole when a part of it makes no sense.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AllOrNothingAttribute : Attribute;
