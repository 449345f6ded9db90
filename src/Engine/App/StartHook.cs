namespace Engine;

/// <summary>When, around the first scene, a start hook runs.</summary>
public enum StartPhase
{
    CodeLoaded,
    BeforeFirstScene,
    AfterFirstScene,
}

/// <summary>A step of the app's start that no component owns. Hooks of one phase run in the order of their list.</summary>
public sealed record StartHook(StartPhase Phase, Action Run);
