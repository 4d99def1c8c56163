namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// A named thing in a scene: a place in the tree of objects, with components that give it behaviour.
/// </summary>
public sealed class SceneObject : LiveObject
{
    readonly List<Component> components = [];
    readonly List<SceneObject> children = [];
    bool isActiveSelf = true, isEnding;
    int layer;

    public SceneObject(string name = "", SceneObject? parent = null) : this(name, parent, parent?.Scene ?? Scene.Current) { }

    internal SceneObject(string name, SceneObject? parent, Scene scene)
    {
        Name = name;
        Parent = parent;
        Scene = scene;
        Place = new(this);
        IsActive = parent?.IsActive ?? true;
        Siblings.Add(this);
        parent?.Place.ContentsChanged();
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";

    /// <summary>Tells by whom its colliders can be touched; one of <see cref="Physics.Layers"/>.</summary>
    public int Layer
    {
        get => layer;
        set
        {
            if (layer == value)
                return;
            layer = value;
            Place.TellMoved();
        }
    }

    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// <summary>The scene that it goes with; <see cref="Scene.Lasting"/> outlives all changes.</summary>
    public Scene Scene { get; private set; }

    /// <summary>Position, rotation and scale, its own and in the world.</summary>
    public Place Place { get; }

    public Vector2 LocalPosition { get => Place.LocalPosition; set => Place.LocalPosition = value; }
    public float LocalRotation { get => Place.LocalRotation; set => Place.LocalRotation = value; }
    public Vector2 LocalScale { get => Place.LocalScale; set => Place.LocalScale = value; }
    public Vector2 Position { get => Place.Position; set => Place.Position = value; }
    public float Rotation { get => Place.Rotation; set => Place.Rotation = value; }

    /// <summary>Its own switch; it is active only if all its ancestors are, too.</summary>
    public bool IsActiveSelf
    {
        get => isActiveSelf;
        set
        {
            if (isActiveSelf == value || IsDestroyed)
                return;
            isActiveSelf = value;
            RefreshActive();
        }
    }

    public bool IsActive { get; private set; }

    /// <summary>While a template is being built, hooks wait until the whole of it stands.</summary>
    internal bool IsBuilding { get; set; }

    /// <summary>Set on a template's prototype: its copies are made by the template.</summary>
    internal Template? Template { get; set; }

    /// <summary>Its place among its siblings.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent?.Place.ContentsChanged();
        }
    }

    List<SceneObject> Siblings => Parent?.children ?? Scene.Roots;

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Component component)
    {
        component.Object = this;
        components.Add(component);
        if (IsBuilding)
            return component;
        component.Create();
        component.RefreshRunning();
        Place.ContentsChanged();
        return component;
    }

    /// <summary>The first component of this type or interface.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found)
                return found;
        return null;
    }

    /// <summary>Whether it is this object or lies anywhere below it.</summary>
    public bool IsWithin(SceneObject? other)
    {
        for (var at = this; at != null; at = at.Parent)
            if (at == other)
                return true;
        return false;
    }

    /// <summary>The nearest component of this type here or above.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var at = this; at != null; at = at.Parent)
            if (at.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>The first component of this type here or below, inactive objects included.</summary>
    public T? GetBelow<T>() where T : class
    {
        if (Get<T>() is { } here)
            return here;
        foreach (var child in children)
            if (child.GetBelow<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>Adds all components of this type here and below, in document order, inactive objects included.</summary>
    public void CollectBelow<T>(List<T> found) where T : class
    {
        foreach (var component in components)
            if (component is T match)
                found.Add(match);
        foreach (var child in children)
            child.CollectBelow(found);
    }

    /// <summary>A descendant by its path of names, as in "Window/Title".</summary>
    public SceneObject? Find(string path)
    {
        var at = this;
        foreach (string name in path.Split('/'))
        {
            at = at.children.Find(child => child.Name == name);
            if (at == null)
                return null;
        }
        return at;
    }

    /// <summary>
    /// A copy with all below it, as the last child there. References among them point into the copy.
    /// When this returns, its created and enabled hooks have run.
    /// </summary>
    /// <param name="keepWorldPlace">Otherwise it stands to its parent as the original does to its own.</param>
    public SceneObject Copy(SceneObject? parent = null, bool keepWorldPlace = false)
    {
        var copy = BeginCopy(parent, keepWorldPlace);
        FinishBuilding(copy);
        return copy;
    }

    /// <summary>The hooks of the copy haven't run yet.</summary>
    internal SceneObject BeginCopy(SceneObject? parent, bool keepWorldPlace)
    {
        if (IsDestroyed)
            throw new InvalidOperationException($"\"{Name}\" is destroyed and can't be copied.");
        var copy = Template?.Make(parent)[0] ?? ObjectCopier.Copy(this, parent);
        if (keepWorldPlace)
            (copy.Place.Position, copy.Place.Rotation, copy.Place.Scale) = (Place.Position, Place.Rotation, Place.Scale);
        return copy;
    }

    /// <summary>It becomes the last child there, or a root when the parent is null.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = true)
    {
        if (IsDestroyed)
            return;
        if (parent?.IsWithin(this) == true)
            throw new InvalidOperationException($"\"{Name}\" can't go into its own descendant \"{parent!.Name}\".");
        var (position, rotation, scale) = (Place.Position, Place.Rotation, Place.Scale);
        Siblings.Remove(this);
        var previous = Parent;
        Parent = parent;
        MoveToScene(parent?.Scene ?? Scene);
        Siblings.Add(this);
        Place.ParentChanged();
        if (keepWorldPlace)
            (Place.Position, Place.Rotation, Place.Scale) = (position, rotation, scale);
        previous?.Place.ContentsChanged();
        parent?.Place.ContentsChanged();
        Drawing.ParentChanged(this);
        RefreshActive();
    }

    /// <summary>From now on it survives the changes of scenes.</summary>
    public void KeepForEver()
    {
        if (Parent != null)
            SetParent(null);
        Siblings.Remove(this);
        MoveToScene(Scene.Lasting);
        Siblings.Add(this);
    }

    /// <summary>Ends it and all below at once: hooks and routines stop, and everybody takes it for absent.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        SwitchOffForEver();
        if (IsDestroyed)
            return;
        Siblings.Remove(this);
        var parent = Parent;
        MarkDestroyed();
        Die();
        if (parent.IsAlive())
            parent.Place.ContentsChanged();
    }

    /// <summary>Disabled hooks run while all below it still stands.</summary>
    internal void SwitchOffForEver()
    {
        isEnding = true;
        RefreshActive();
    }

    internal int IndexOf(Component component) => components.IndexOf(component);

    internal void Detach(Component component)
    {
        components.Remove(component);
        Place.ContentsChanged();
    }

    /// <summary>Runs the created hooks of what was built as one, then switches on what is active.</summary>
    internal static void FinishBuilding(params ReadOnlySpan<SceneObject> roots)
    {
        foreach (var root in roots)
        {
            root.EndBuilding();
            root.CreateRects();
        }
        foreach (var root in roots)
            root.CreateAll();
        foreach (var root in roots)
            root.RefreshActive(force: true);
    }

    void EndBuilding()
    {
        IsBuilding = false;
        foreach (var child in children)
            child.EndBuilding();
    }

    /// <summary>Before any other hook, so that those can ask for sizes.</summary>
    void CreateRects()
    {
        Get<CanvasRect>()?.Create();
        foreach (var child in children)
            child.CreateRects();
    }

    void CreateAll()
    {
        for (int i = 0; i < components.Count; i++)
            components[i].Create();
        for (int i = 0; i < children.Count; i++)
            children[i].CreateAll();
    }

    void RefreshActive(bool force = false)
    {
        bool active = isActiveSelf && !isEnding && (Parent?.IsActive ?? true);
        if (active == IsActive && !force)
            return;
        IsActive = active;
        if (!active)
            Routines.StopAll(this);
        // Hooks may add, remove or destroy; each still gets its turn as long as it is here.
        for (int i = 0; i < components.Count; i++)
            components[i].RefreshRunning();
        for (int i = 0; i < children.Count; i++)
            children[i].RefreshActive(force);
    }

    void MoveToScene(Scene scene)
    {
        if (Scene == scene)
            return;
        Scene = scene;
        foreach (var child in children)
            child.MoveToScene(scene);
    }

    void MarkDestroyed()
    {
        IsDestroyed = true;
        foreach (var child in children)
            child.MarkDestroyed();
    }

    void Die()
    {
        Place.MovesInSteps = false;
        while (components.Count > 0)
        {
            var component = components[0];
            component.Die();
            components.Remove(component);
        }
        while (children.Count > 0)
        {
            var child = children[0];
            child.Die();
            children.Remove(child);
        }
    }
}
