using System.Numerics;
using Velmora.Engine.Sound;

namespace Velmora.Engine;

/// <summary>
/// A node in the running game's tree: a position, a scale and a rotation, children, and components that give it
/// behaviour. One unit is one tile; x grows to the right, y upwards, angles are degrees anticlockwise.
/// </summary>
public class SceneObject : ISoundOwner
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    bool isActiveItself = true;
    Vector2 localPosition;
    Vector2 localScale = Vector2.One;
    float localRotation;
    Matrix3x2 world;
    bool isWorldKnown;

    public SceneObject(string name, SceneObject? parent = null)
    {
        Name = name;
        Game = Game.Current;
        Parent = parent;
        parent?.children.Add(this);
        IsActive = parent?.IsActive ?? true;
        parent?.OnChildrenChanged();
    }

    public string Name { get; set; }
    public Game Game { get; }
    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;
    public bool IsDestroyed { get; private set; }

    /// <summary>A number by which areas and cameras can tell kinds of objects apart.</summary>
    public int Layer { get; set; }

    /// <summary>The template whose pool the object belongs to; null if it belongs to none.</summary>
    internal string? PooledAs { get; set; }

    /// <summary>The state in which a template has made the object for a pool; null if none has.</summary>
    internal StateAsMade? AsMade { get; set; }

    /// <summary>Whether this object and all its ancestors are switched on.</summary>
    public bool IsActive { get; private set; }

    /// <summary>The object's own switch, independent of its ancestors.</summary>
    public bool IsActiveItself
    {
        get => isActiveItself;
        set
        {
            if (isActiveItself == value || IsDestroyed)
                return;
            isActiveItself = value;
            SwitchInTree(value && (Parent?.IsActive ?? true));
            Parent?.OnChildrenChanged();
        }
    }

    public Vector2 LocalPosition
    {
        get => localPosition;
        set
        {
            localPosition = value;
            InvalidateWorld();
        }
    }

    public Vector2 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            InvalidateWorld();
        }
    }

    /// <summary>Degrees, which may exceed a full turn.</summary>
    public float LocalRotation
    {
        get => localRotation;
        set
        {
            localRotation = value;
            InvalidateWorld();
        }
    }

    public Vector2 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }

    /// <summary>The transformation from this object's own space into the scene's.</summary>
    public Matrix3x2 World
    {
        get
        {
            if (isWorldKnown)
                return world;
            world =
                Matrix3x2.CreateScale(localScale)
                * Matrix3x2.CreateRotation(float.DegreesToRadians(localRotation))
                * Matrix3x2.CreateTranslation(localPosition);
            if (Parent is not null)
                world *= Parent.World;
            isWorldKnown = true;
            return world;
        }
    }

    /// <returns>NaN if the object is scaled to nothing, so that no point lies in it.</returns>
    public Vector2 ToLocal(Vector2 scenePoint) =>
        Matrix3x2.Invert(World, out var inverse) ? Vector2.Transform(scenePoint, inverse) : Vector2.NaN;

    public Vector2 ToScene(Vector2 localPoint) => Vector2.Transform(localPoint, World);

    // ---- Tree

    /// <summary>The object's index among its siblings, which is the order in which an interface is drawn.</summary>
    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is null || IsDestroyed)
                return;
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            Parent.OnChildrenChanged();
        }
    }

    /// <summary>
    /// Moves the object below another one. It keeps either its visible place in the scene or its local position.
    /// </summary>
    public void SetParent(SceneObject? parent, bool keepScenePlace = true)
    {
        if (parent == Parent || IsDestroyed)
            return;
        if (parent?.IsWithin(this) == true)
            throw new InvalidOperationException($"{Name} can't stand below itself.");

        var place = World;
        var old = Parent;
        old?.children.Remove(this);
        Parent = parent;
        parent?.children.Add(this);
        if (keepScenePlace)
            TakePlace(place);
        InvalidateWorld();
        OnParentChanged(keepScenePlace);
        SwitchInTree(isActiveItself && (parent?.IsActive ?? true));
        old?.OnChildrenChanged();
        parent?.OnChildrenChanged();
    }

    /// <summary>Whether the object is the other one, or stands anywhere below it.</summary>
    public bool IsWithin(SceneObject other)
    {
        for (var above = this; above is not null; above = above.Parent)
            if (above == other)
                return true;
        return false;
    }

    /// <summary>
    /// Finds a child by its name, or a deeper descendant by a path such as "Door/Light"; null if there is none.
    /// </summary>
    public SceneObject? Child(string path)
    {
        var place = this;
        foreach (var name in path.Split('/'))
        {
            place = place.children.Find(child => child.Name == name);
            if (place is null)
                return null;
        }
        return place;
    }

    public SceneObject AddChild(string name) => new(name, this);

    // ---- Components

    public T Add<T>()
        where T : Component, new() => Add(new T());

    public T Add<T>(T component)
        where T : Component
    {
        components.Add(component);
        component.Join(this);
        return component;
    }

    public T? Get<T>()
        where T : class
    {
        foreach (var component in components)
            if (component is T wanted)
                return wanted;
        return null;
    }

    /// <summary>
    /// The first component of a type on this object or below it, in tree order, including objects that are switched
    /// off.
    /// </summary>
    public T? FindBelow<T>()
        where T : class
    {
        if (Get<T>() is { } mine)
            return mine;
        foreach (var child in children)
            if (child.FindBelow<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>
    /// All components of a type on this object and below it, in tree order, including objects that are switched off.
    /// </summary>
    public List<T> FindAllBelow<T>()
        where T : class
    {
        var found = new List<T>();
        Collect(found);
        return found;
    }

    /// <summary>
    /// Fills a list with all components of a type on this object and below it, without garbage.
    /// </summary>
    public void FindAllBelow<T>(List<T> found)
        where T : class
    {
        found.Clear();
        Collect(found);
    }

    public void Remove(Component component)
    {
        component.Leave();
        components.Remove(component);
    }

    // ---- End

    /// <summary>
    /// Destroys the object and everything below it at once: routines stop, and no tween or pending call acts on them
    /// any more.
    /// </summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        Parent?.children.Remove(this);
        DestroyTree();
        Parent?.OnChildrenChanged();
    }

    public void DestroyChildren()
    {
        while (children.Count > 0)
            children[^1].Destroy();
    }

    public override string ToString() => Name;

    /// <summary>Called when the object's place in the scene may have changed.</summary>
    protected virtual void OnMoved() { }

    /// <summary>Called when a child was added, removed, switched on or off, or moved among its siblings.</summary>
    protected virtual void OnChildrenChanged() { }

    protected virtual void OnParentChanged(bool keptScenePlace) { }

    /// <summary>Called when the object has been switched on or off, by itself or with an ancestor.</summary>
    protected virtual void OnSwitched() { }

    protected virtual void OnDestroyed() { }

    void DestroyTree()
    {
        IsActive = false;
        for (var i = children.Count - 1; i >= 0; i--)
            if (i < children.Count)
                children[i].DestroyTree();
        for (var i = components.Count - 1; i >= 0; i--)
            if (i < components.Count)
                components[i].Leave();
        IsDestroyed = true;
        children.Clear();
        OnDestroyed();
    }

    void SwitchInTree(bool on)
    {
        if (IsActive == on)
            return;
        IsActive = on;
        OnSwitched();
        // These loops use an index because a component that is switched on may add or remove components and children.
        for (var i = 0; i < components.Count && IsActive == on; i++)
            components[i].ObjectSwitched(on);
        for (var i = 0; i < children.Count && IsActive == on; i++)
            children[i].SwitchInTree(on && children[i].isActiveItself);
    }

    void Collect<T>(List<T> found)
        where T : class
    {
        foreach (var component in components)
            if (component is T wanted)
                found.Add(wanted);
        foreach (var child in children)
            child.Collect(found);
    }

    void TakePlace(Matrix3x2 place)
    {
        var local = Parent is not null && Matrix3x2.Invert(Parent.World, out var inverse) ? place * inverse : place;
        localPosition = local.Translation;
        localRotation = float.RadiansToDegrees(MathF.Atan2(local.M12, local.M11));
        localScale = new Vector2(
            new Vector2(local.M11, local.M12).Length(),
            new Vector2(local.M21, local.M22).Length() * MathF.Sign(local.GetDeterminant())
        );
    }

    void InvalidateWorld()
    {
        OnMoved();
        if (!isWorldKnown)
            return;
        isWorldKnown = false;
        foreach (var child in children)
            child.InvalidateWorld();
    }
}
