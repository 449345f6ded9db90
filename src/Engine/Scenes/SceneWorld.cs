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

    internal List<SceneObject> RootList => roots;

    /// <summary>Replaces the scene at the start of the next frame. Objects that outlive scenes stay.</summary>
    public void Load(Scene scene) => next = scene;

    /// <summary>The first running component of this type, derived types and interfaces included.</summary>
    public T? Find<T>() where T : class
    {
        foreach (var component in all)
        {
            if (component is T wanted && component.Object.IsActiveInScene)
            {
                return wanted;
            }
        }
        return null;
    }

    /// <summary>Every component of this type on active objects, in order of creation.</summary>
    public List<T> FindAll<T>() where T : class =>
        all.Where(component => component.Object.IsActiveInScene).OfType<T>().ToList();

    /// <summary>Runs a builder as one piece: its components' creation hooks run once everything in it stands.</summary>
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

    /// <summary>Brings a component's hooks up to date with its switch and its object's.</summary>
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
        if (touched is null)
        {
            return;
        }
        if (buildDepth > 0)
        {
            building.AddRange(touched);
            return;
        }
        SettleAll(touched);
    }

    internal void Destroy(SceneObject target)
    {
        if (target.IsDestroyed)
        {
            return;
        }
        foreach (var child in target.ChildList.ToArray())
        {
            Destroy(child);
        }
        foreach (var component in target.ComponentList.ToArray())
        {
            Destroy(component);
        }
        target.IsDestroyed = true;
        target.IsActiveInScene = false;
        (target.Parent?.ChildList ?? roots).Remove(target);
        target.Parent?.Rect?.MarkForLayout();
        OrderVersion++;
    }

    internal void Destroy(Component component)
    {
        if (component.IsDestroyed)
        {
            return;
        }
        component.IsDestroyed = true;
        SwitchOnOrOff(component);
        component.StopRoutines();
        if (component.IsCreated)
        {
            Call(component, Hook.Destroyed);
        }
        component.Object.ComponentList.Remove(component);
        all.Remove(component);
        OrderVersion++;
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
            if (component.IsCreated && !component.IsDestroyed && component.Object.IsActiveInScene)
            {
                Call(component, hook, value);
            }
        }
    }

    private void Open(Scene scene)
    {
        foreach (var root in roots.Where(root => !root.OutlivesScenes).ToArray())
        {
            Destroy(root);
        }
        Current = scene;
        Build(() =>
        {
            scene.Build();
            return 0;
        });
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
        if (components.Any(component => !component.IsCreated))
        {
            // Creation hooks may read sizes.
            Game.Current.Layout.Run();
        }
        foreach (var component in components)
        {
            Create(component);
        }
        foreach (var component in components)
        {
            SwitchOnOrOff(component);
        }
    }

    private void Create(Component component)
    {
        if (!component.IsCreated && !component.IsDestroyed && component.Object.IsActiveInScene)
        {
            component.IsCreated = true;
            Call(component, Hook.Created);
        }
    }

    private void SwitchOnOrOff(Component component)
    {
        var isActive = component.Object.IsActiveInScene && !component.IsDestroyed;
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
