using System.Numerics;

namespace Engine;

/// <summary>
/// A named thing in the world with a place, children and components. World units, y up, z growing away from the
/// viewer; angles are Euler angles in degrees, applied about z, then x, then y.
/// </summary>
public sealed class SceneObject
{
    private readonly List<SceneObject> children = [];
    private readonly List<Component> components = [];
    private Vector3 localPosition;
    private Vector3 localAngles;
    private Vector3 localScale = Vector3.One;
    private Matrix4x4 localToWorld;
    private bool isPlaceStale = true;

    public SceneObject(string name, SceneObject? parent = null)
    {
        parent?.ThrowIfDestroyed();
        Name = name;
        World = Game.Current.Scenes;
        IsActiveInScene = parent?.IsActiveInScene ?? true;
        Parent = parent;
        (parent?.children ?? World.RootList).Add(this);
    }

    public string Name { get; set; }

    /// <summary>The engine layer, by which rays choose what they hit.</summary>
    public Layer Layer { get; set; }

    /// <summary>This object's own switch.</summary>
    public bool IsActive { get; private set; } = true;

    /// <summary>Whether this object and all its parents are switched on.</summary>
    public bool IsActiveInScene { get; internal set; }

    public bool IsDestroyed { get; internal set; }
    public SceneObject? Parent { get; private set; }

    /// <summary>The objects below this one as they stand now: copy the list before a walk that moves or destroys
    /// them.</summary>
    public IReadOnlyList<SceneObject> Children => children;

    /// <summary>The rectangle of an object that belongs to a screen.</summary>
    public UiRect? Rect { get; internal set; }

    internal SceneWorld World { get; }
    internal bool OutlivesScenes { get; private set; }

    /// <summary>Where the object stands among all objects, parents before children.</summary>
    internal int SceneIndex { get; set; }

    /// <summary>The group in which everything here is drawn.</summary>
    internal SortingGroup? SortingGroup { get; set; }
    internal List<SceneObject> ChildList => children;
    internal List<Component> ComponentList => components;

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (Rect is not null)
            {
                Rect.AnchoredPosition += new Vector2(value.X - localPosition.X, value.Y - localPosition.Y);
                value = new Vector3(localPosition.X, localPosition.Y, value.Z);
            }
            PlaceLocally(value);
        }
    }

    public Vector3 LocalAngles
    {
        get => localAngles;
        set
        {
            if (localAngles != value)
            {
                localAngles = value;
                MarkPlaceStale();
            }
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale != value)
            {
                localScale = value;
                MarkPlaceStale();
            }
        }
    }

    /// <summary>Position in the world; on a screen drawn straight onto the display, in display pixels.</summary>
    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Parent is null ? value : Vector3.Transform(value, Parent.WorldToLocal);
    }

    /// <summary>The direction in which this object's +z axis points.</summary>
    public Vector3 Forward => Vector3.Normalize(Vector3.TransformNormal(Vector3.UnitZ, LocalToWorld));

    public ref readonly Matrix4x4 LocalToWorld
    {
        get
        {
            if (isPlaceStale)
            {
                isPlaceStale = false;
                localToWorld = Matrix4x4.CreateScale(localScale);
                if (localAngles != Vector3.Zero)
                {
                    localToWorld *= Matrix4x4.CreateFromQuaternion(Angles.ToRotation(localAngles));
                }
                localToWorld.Translation = localPosition;
                if (Parent is not null)
                {
                    localToWorld *= Parent.LocalToWorld;
                }
            }
            return ref localToWorld;
        }
    }

    public Matrix4x4 WorldToLocal => Matrix4x4.Invert(LocalToWorld, out var inverse) ? inverse : Matrix4x4.Identity;

    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            if (siblings.Remove(this))
            {
                siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
                Rect?.MarkForLayout();
                World.NoteOrderChanged();
            }
        }
    }

    private List<SceneObject> Siblings => Parent?.children ?? World.RootList;

    private SceneObject Top => Parent?.Top ?? this;

    public void MoveToFront() => SiblingIndex = int.MaxValue;

    public void SetActive(bool active)
    {
        if (IsActive != active && !IsDestroyed)
        {
            IsActive = active;
            Rect?.MarkForLayout();
            World.RefreshActive(this);
        }
    }

    /// <summary>Moves this object under another, or to the top with null. It keeps its place in the world, or else its
    /// place relative to its parent.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = true)
    {
        if (parent == Parent || IsDestroyed)
        {
            return;
        }
        parent?.ThrowIfDestroyed();
        for (var above = parent; above is not null; above = above.Parent)
        {
            if (above == this)
            {
                throw new ArgumentException($"\"{Name}\" cannot move below itself");
            }
        }
        var world = LocalToWorld;
        var axesBefore = Parent?.LocalToWorld ?? Matrix4x4.Identity;
        Parent?.Rect?.MarkForLayout();
        OutlivesScenes = parent is null && Top.OutlivesScenes;
        Siblings.Remove(this);
        Parent = parent;
        Siblings.Add(this);
        if (keepWorldPlace)
        {
            var axes = parent?.LocalToWorld ?? Matrix4x4.Identity;
            var local = parent is null ? world : world * parent.WorldToLocal;
            axesBefore.Translation = axes.Translation;
            // Between parents that stand alike, turn and scale stay exactly as they were written.
            if (axes != axesBefore && Matrix4x4.Decompose(local, out var scale, out var rotation, out _))
            {
                localScale = scale;
                localAngles = Angles.FromRotation(rotation);
            }
            MarkPlaceStale();
            Rect?.Refresh();
            LocalPosition = local.Translation;
        }
        else
        {
            Rect?.Refresh();
        }
        Rect?.MarkForLayout();
        MarkPlaceStale();
        World.NoteOrderChanged();
        World.RefreshActive(this);
    }

    /// <summary>Keeps this object, and what is below it, when another scene loads; it leaves its parent first.</summary>
    public void KeepAcrossScenes()
    {
        SetParent(null);
        OutlivesScenes = true;
    }

    /// <summary>Adds a component. Its creation hook runs before this call returns, after <paramref name="setUp"/>,
    /// unless the object is inactive or still being built.</summary>
    public T Add<T>(Action<T>? setUp = null) where T : Component, new() => Add(new T(), setUp);

    public T Add<T>(T component, Action<T>? setUp = null) where T : Component
    {
        ThrowIfDestroyed();
        component.Object = this;
        components.Add(component);
        World.Register(component);
        component.OnAdded();
        setUp?.Invoke(component);
        World.Settle(component);
        return component;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
        {
            if (component is T wanted)
            {
                return wanted;
            }
        }
        return null;
    }

    /// <summary>The nearest component of this type on this object or above it.</summary>
    public T? GetFromParents<T>() where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
        {
            if (at.Get<T>() is { } found)
            {
                return found;
            }
        }
        return null;
    }

    /// <summary>The components of this type on this object and below it, inactive objects included.</summary>
    public IEnumerable<T> GetAll<T>() where T : class
    {
        foreach (var component in components)
        {
            if (component is T wanted)
            {
                yield return wanted;
            }
        }
        foreach (var child in children)
        {
            foreach (var found in child.GetAll<T>())
            {
                yield return found;
            }
        }
    }

    public void Destroy() => World.Destroy(this);

    internal UiRect EnsureRect() => Rect ?? Add<UiRect>();

    public override string ToString() => Name;

    /// <summary>Sets the local position without asking the rectangle, which calls this to place its object.</summary>
    internal void PlaceLocally(Vector3 position)
    {
        if (localPosition != position)
        {
            localPosition = position;
            MarkPlaceStale();
        }
    }

    /// <summary>What is below a stale place is stale already.</summary>
    private void MarkPlaceStale()
    {
        if (isPlaceStale)
        {
            return;
        }
        isPlaceStale = true;
        World.NoteMoved();
        foreach (var child in children)
        {
            child.MarkPlaceStale();
        }
    }

    private void ThrowIfDestroyed()
    {
        if (IsDestroyed)
        {
            throw new InvalidOperationException($"\"{Name}\" has been destroyed");
        }
    }
}
