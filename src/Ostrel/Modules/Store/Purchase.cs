namespace Ostrel;

/// <summary>One completed purchase.</summary>
public readonly record struct Purchase(string ProductId);
