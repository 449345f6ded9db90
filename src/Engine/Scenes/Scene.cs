namespace Engine;

/// <summary>Builds the objects of one scene and wires them. Creation hooks run only after all of it stands.</summary>
public abstract class Scene
{
    public abstract void Build();
}
