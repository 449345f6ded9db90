namespace Engine;

/// <summary>All objects and components of the app: loads scenes, finds things and calls the components' hooks.</summary>
public sealed class SceneWorld(Log log)
{
    private readonly List<SceneObject> roots = [];
    private readonly List<Component> all = [];
    private readonly List<Component> starting = [];
    private readonly List<Component?> everyFrame = [];
    private readonly List<Component?> everyLateFrame = [];
    private readonly List<Component> building = [];
    private int buildDepth;
    private Scene? next;

    public Scene? Current { get; private set; }

    public IReadOnlyList<SceneObject> Roots => roots;

    /// <summary>Grows whenever an object appears, goes, moves among its siblings or changes its parent.</summary>
    internal int OrderVersion { get; private set; }

    /// <summary>Grows whenever something may have moved, turned or changed size since its place was last read.</summary>
    internal int PlaceVersion { get; private set; }

    internal List<SceneObject> RootList => roots;

    /// <summary>Replaces the scene at the start of the next frame. Objects that outlive scenes stay.</summary>
    public void Load(Scene scene) => next = scene;

    /// <summary>The first component of this type on an active object, derived types and interfaces included.</summary>
    public T? Find<T>() where T : class
    {
        foreach (var component in all)
        {
            if (component is T wanted && IsActive(component))
            {
                return wanted;
            }
        }
        return null;
    }

    /// <summary>Every component of this type on active objects, in the order in which they were added.</summary>
    public List<T> FindAll<T>() where T : class => all.Where(IsActive).OfType<T>().ToList();

    /// <summary>Runs a builder as one piece: the creation hooks of what it adds run once everything in it
    /// stands.</summary>
    public T Build<T>(Func<T> builder)
    {
        buildDepth++;
        try
        {
            return builder();
        }
        finally
        {
            if (--buildDepth == 0)
            {
                var built = building.ToArray();
                building.Clear();
                SettleAll(built);
            }
        }
    }

    internal void NoteOrderChanged() => OrderVersion++;

    internal void NoteMoved() => PlaceVersion++;

    internal void LoadNext()
    {
        if (next is { } scene)
        {
            next = null;
            Open(scene);
        }
    }

    internal void Register(Component component)
    {
        all.Add(component);
        OrderVersion++;
    }

    /// <summary>Creates a new component and switches it on, if its object is active and nothing is being
    /// built.</summary>
    internal void Settle(Component component)
    {
        if (buildDepth > 0)
        {
            building.Add(component);
            return;
        }
        Create(component);
        SwitchOnOrOff(component);
    }

    internal void RefreshActive(SceneObject changed)
    {
        List<Component>? touched = null;
        Collect(changed, ref touched);
        if (touched is not null)
        {
            SettleAll(touched);
        }
    }

    internal void Destroy(SceneObject target)
    {
        if (target.IsDestroyed)
        {
            return;
        }
        List<SceneObject> objects = [];
        List<Component> components = [];
        MarkDestroyed(target, objects, components);
        (target.Parent?.ChildList ?? roots).Remove(target);
        target.Parent?.Rect?.MarkForLayout();
        Retire(components);
        foreach (var gone in objects)
        {
            gone.ChildList.Clear();
            gone.ComponentList.Clear();
        }
    }

    internal void Destroy(Component component)
    {
        if (!component.IsDestroyed)
        {
            component.IsDestroyed = true;
            Retire([component]);
            component.Object.ComponentList.Remove(component);
        }
    }

    internal void DestroyAll()
    {
        foreach (var root in roots.ToArray())
        {
            Destroy(root);
        }
    }

    /// <summary>Calls the start hooks of what has come since the last time, so that nothing else reaches a component
    /// before.</summary>
    internal void StartNew()
    {
        while (starting.Count > 0)
        {
            var started = starting.ToArray();
            starting.Clear();
            foreach (var component in started)
            {
                if (component is { IsRunning: true, IsStarted: false })
                {
                    component.IsStarted = true;
                    Call(component, Hook.Started);
                }
            }
        }
    }

    internal void RunFrame()
    {
        StartNew();
        RunAll(everyFrame, Hook.Frame);
    }

    internal void RunLateFrame() => RunAll(everyLateFrame, Hook.LateFrame);

    internal void Tell(Hook hook, bool value = false)
    {
        foreach (var component in all.ToArray())
        {
            if (component.IsCreated && IsActive(component))
            {
                Call(component, hook, value);
            }
        }
    }

    private static bool IsActive(Component component) =>
        component is { IsDestroyed: false, Object.IsActiveInScene: true };

    /// <summary>What stands before the first scene opens belongs to it.</summary>
    private void Open(Scene scene)
    {
        if (Current is not null)
        {
            foreach (var root in roots.Where(root => !root.OutlivesScenes).ToArray())
            {
                Destroy(root);
            }
        }
        Current = scene;
        try
        {
            Build(() =>
            {
                scene.Build();
                return 0;
            });
        }
        catch (Exception exception)
        {
            log.Error($"The scene {scene.GetType().Name} could not be built", exception, scene);
            BrokenScene.Explain(exception.Message);
        }
    }

    /// <summary>Marks everything from an object downwards first, so that no hook meets a half destroyed tree.</summary>
    private static void MarkDestroyed(SceneObject at, List<SceneObject> objects, List<Component> components)
    {
        at.IsDestroyed = true;
        at.IsActiveInScene = false;
        objects.Add(at);
        foreach (var component in at.ComponentList)
        {
            if (!component.IsDestroyed)
            {
                component.IsDestroyed = true;
                components.Add(component);
            }
        }
        foreach (var child in at.ChildList)
        {
            MarkDestroyed(child, objects, components);
        }
    }

    private void Retire(List<Component> destroyed)
    {
        foreach (var component in destroyed)
        {
            SwitchOnOrOff(component);
        }
        foreach (var component in destroyed)
        {
            if (component.IsCreated)
            {
                Call(component, Hook.Destroyed);
            }
            component.TellDestroyed();
        }
        all.RemoveAll(static component => component.IsDestroyed);
        OrderVersion++;
    }

    private void Collect(SceneObject at, ref List<Component>? touched)
    {
        var active = at.IsActive && (at.Parent?.IsActiveInScene ?? true) && !at.IsDestroyed;
        if (active == at.IsActiveInScene)
        {
            return;
        }
        at.IsActiveInScene = active;
        if (at.ComponentList.Count > 0)
        {
            (touched ??= []).AddRange(at.ComponentList);
        }
        foreach (var child in at.ChildList)
        {
            Collect(child, ref touched);
        }
    }

    private void SettleAll(IReadOnlyList<Component> components)
    {
        if (buildDepth > 0)
        {
            building.AddRange(components.Where(static component => !component.IsCreated));
        }
        else if (components.Any(static component => !component.IsCreated))
        {
            // Creation hooks may read sizes.
            Game.Current.Layout.Run();
            foreach (var component in components)
            {
                Create(component);
            }
        }
        foreach (var component in components)
        {
            SwitchOnOrOff(component);
        }
    }

    private void Create(Component component)
    {
        if (!component.IsCreated && IsActive(component))
        {
            component.IsCreated = true;
            Call(component, Hook.Created);
        }
    }

    /// <summary>Brings the hooks of a created component up to date with its switch and its object's.</summary>
    internal void SwitchOnOrOff(Component component)
    {
        var isActive = IsActive(component);
        if (!isActive)
        {
            component.StopRoutines();
        }
        var shouldRun = isActive && component is { Enabled: true, IsCreated: true };
        if (component.IsRunning == shouldRun)
        {
            return;
        }
        component.IsRunning = shouldRun;
        var hooks = HookTable.Of(component);
        if (shouldRun)
        {
            if (!component.IsStarted)
            {
                starting.Add(component);
            }
            AddIf(hooks.HasFrame, everyFrame, component);
            AddIf(hooks.HasLateFrame, everyLateFrame, component);
            Call(component, Hook.Enabled);
        }
        else
        {
            RemoveIf(hooks.HasFrame, everyFrame, component);
            RemoveIf(hooks.HasLateFrame, everyLateFrame, component);
            Call(component, Hook.Disabled);
        }
    }

    private static void AddIf(bool isWanted, List<Component?> list, Component component)
    {
        if (isWanted)
        {
            list.Add(component);
        }
    }

    /// <summary>Leaves a gap, so that a running walk over the list stays right; the next walk closes it.</summary>
    private static void RemoveIf(bool isWanted, List<Component?> list, Component component)
    {
        if (isWanted && list.IndexOf(component) is >= 0 and var index)
        {
            list[index] = null;
        }
    }

    private void RunAll(List<Component?> list, Hook hook)
    {
        var count = list.Count;
        var hasGaps = false;
        for (var i = 0; i < count; i++)
        {
            if (list[i] is not { } component)
            {
                hasGaps = true;
            }
            else if (component.IsStarted)
            {
                Call(component, hook);
            }
        }
        if (hasGaps)
        {
            list.RemoveAll(static component => component is null);
        }
    }

    private void Call(Component component, Hook hook, bool value = false)
    {
        try
        {
            switch (hook)
            {
                case Hook.Created: component.OnCreated(); break;
                case Hook.Enabled: component.OnEnabled(); break;
                case Hook.Started: component.OnStarted(); break;
                case Hook.Frame: component.OnFrame(); break;
                case Hook.LateFrame: component.OnLateFrame(); break;
                case Hook.Disabled: component.OnDisabled(); break;
                case Hook.Destroyed: component.OnDestroyed(); break;
                case Hook.Focus: component.OnFocus(value); break;
                case Hook.Paused: component.OnPaused(value); break;
                case Hook.Quit: component.OnQuit(); break;
            }
        }
        catch (Exception exception)
        {
            log.Error($"{component.GetType().Name} on \"{component.Object.Name}\" failed when {hook}", exception,
                component);
        }
    }
}
