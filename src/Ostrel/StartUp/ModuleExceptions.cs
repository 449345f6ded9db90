namespace Ostrel;

/// <summary>Thrown by a module's start step to say that the configuration switches the module off.</summary>
public sealed class DisableModuleException : Exception;

public sealed class InitializeModuleException(string message) : Exception(message);

public sealed class ModuleNotInitializedException(object module) : Exception($"{module.GetType()}: isn't initialized!");
