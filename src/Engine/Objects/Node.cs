using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// An element of a scene: a position in the tree with a name, an active flag, a layer, a transform and components. Treat a destroyed node like null:
/// use <see cref="NodeExtensions.Alive(Node?)"/> on references that were kept.
/// </summary>
public sealed class Node
{
    private static readonly List<Node> doomed = [];

    /// <summary>Shared empty list for nodes without children. It must never be changed.</summary>
    private static readonly List<Node> none = [];

    private readonly List<Component> components = new(1);
    private List<Node> children = none;
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Matrix4x4 world = Matrix4x4.Identity;
    private bool worldIsStale = true;

    /// <summary>Creates an active node below <paramref name="parent"/>, or at the top of the active scene if it is null.</summary>
    public Node(string name, Node? parent = null)
        : this(name, parent, parent?.Scene ?? Scenes.Active)
    {
    }

    internal Node(string name, Node? parent, Scene scene)
    {
        Name = name;
        Id = name;
        Parent = parent;
        Scene = scene;
        Layer = parent?.Layer ?? 0;
        JoinSiblings();
        ActiveInTree = parent?.ActiveInTree ?? scene.IsLive;
    }

    /// <summary>The current name. Pages may change it, for example to the id of the item that the node shows.</summary>
    public string Name { get; set; }

    /// <summary>The name with which the node was created. It never changes, and copies of the node have the same id.</summary>
    public string Id { get; init; }

    public int Layer { get; set; }

    public Scene Scene { get; private set; }

    public Node? Parent { get; private set; }

    public IReadOnlyList<Node> Children => children;

    public IReadOnlyList<Component> Components => components;

    public bool IsDestroyed { get; private set; }

    /// <summary>The node's own active flag. The node is only active in the game if all its ancestors are active too.</summary>
    public bool Active
    {
        get;
        set
        {
            if (field == value || IsDestroyed)
                return;
            field = value;
            RefreshActive();
        }
    } = true;

    public bool ActiveInTree { get; private set; }

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value)
                return;
            localPosition = value;
            Moved();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value)
                return;
            localRotation = value;
            Moved();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value)
                return;
            localScale = value;
            Moved();
        }
    }

    /// <summary>Transforms the node's coordinates to world coordinates.</summary>
    public Matrix4x4 World
    {
        get
        {
            if (worldIsStale)
            {
                var local = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
                local.Translation = localPosition;
                world = Parent == null ? local : local * Parent.World;
                worldIsStale = false;
            }

            return world;
        }
    }

    /// <summary>Increases after <see cref="World"/> has changed. Values that were calculated from <see cref="World"/> are then out of date.</summary>
    public int WorldVersion { get; private set; }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent == null ? value : Parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get => Parent == null ? localRotation : Quaternion.Normalize(Parent.Rotation * localRotation);
        set => LocalRotation = Parent == null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    public Vector3 ToLocal(Vector3 point) =>
        Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(point, inverse) : Vector3.Zero;

    public T Add<T>()
        where T : Component, new() => Add(new T());

    public T Add<T>(T component)
        where T : Component
    {
        component.Attach(this);
        components.Add(component);
        if (ActiveInTree)
            component.Activate();
        return component;
    }

    public T? Get<T>()
        where T : class
    {
        foreach (var component in components)
        {
            if (component is T found)
                return found;
        }

        return null;
    }

    public T GetOrAdd<T>()
        where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>Whether this node is the given one or one of its descendants.</summary>
    public bool IsBelow(Node? ancestor)
    {
        for (var node = this; node != null; node = node.Parent)
        {
            if (node == ancestor)
                return true;
        }

        return false;
    }

    /// <summary>Returns the first component of this type on this node or the nearest ancestor that has one.</summary>
    public T? GetInParents<T>()
        where T : class
    {
        for (var node = this; node != null; node = node.Parent)
        {
            if (node.Get<T>() is { } found)
                return found;
        }

        return null;
    }

    /// <summary>Returns the first component of this type in this subtree, searching parents before their children.</summary>
    public T? GetInChildren<T>(bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !ActiveInTree)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
        {
            if (child.GetInChildren<T>(includeInactive) is { } found)
                return found;
        }

        return null;
    }

    /// <summary>Returns all components of this type in this subtree, parents before children.</summary>
    public List<T> AllBelow<T>(bool includeInactive = false)
        where T : class
    {
        var found = new List<T>();
        CollectInChildren(found, includeInactive);
        return found;
    }

    /// <summary>Adds all components of this type in this subtree to the list, parents before children.</summary>
    public void CollectInChildren<T>(List<T> found, bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !ActiveInTree)
            return;
        foreach (var component in components)
        {
            if (component is T match)
                found.Add(match);
        }

        foreach (var child in children)
            child.CollectInChildren(found, includeInactive);
    }

    /// <summary>Returns a descendant by its path of names, separated by slashes, or null if it doesn't exist.</summary>
    public Node? Find(string path)
    {
        var node = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            node = node.Child(path.AsSpan()[part]);
            if (node == null)
                return null;
        }

        return node;
    }

    /// <summary>Moves this node below another one, or to the top of its scene if the parent is null.</summary>
    /// <param name="parent">The new parent.</param>
    /// <param name="keepWorld">Whether the node keeps its position and rotation in the world.</param>
    public void SetParent(Node? parent, bool keepWorld = false)
    {
        if (parent == Parent || IsDestroyed)
            return;
        if (parent?.IsBelow(this) == true)
            throw new ArgumentException($"'{Name}' can't be put below its own child '{parent.Name}'.");
        var (position, rotation) = keepWorld ? (Position, Rotation) : default;
        (Parent?.children ?? Scene.RootList).Remove(this);
        Parent = parent;
        JoinSiblings();
        if (parent != null && parent.Scene != Scene)
            EnterScene(parent.Scene);
        Moved();
        if (keepWorld)
        {
            Position = position;
            Rotation = rotation;
        }

        RefreshActive();
        TreeChanged();
    }

    public int SiblingIndex
    {
        get => (Parent?.children ?? Scene.RootList).IndexOf(this);
        set
        {
            var siblings = Parent?.children ?? Scene.RootList;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            TreeChanged();
        }
    }

    /// <summary>
    /// Creates a copy of this node and everything below it. In the copy, references between these nodes point to the copied nodes. Event handlers are
    /// not copied.
    /// </summary>
    public Node Clone(Node? parent = null) => Cloner.Clone(this, parent);

    /// <summary>Moves this node to the top of the tree and keeps it when another scene replaces the loaded ones.</summary>
    public void SurviveSceneLoads()
    {
        SetParent(null);
        if (Scene == Scenes.Survivors)
            return;
        Scene.RootList.Remove(this);
        Scenes.Survivors.RootList.Add(this);
        EnterScene(Scenes.Survivors);
        RefreshActive();
    }

    /// <summary>Destroys this node after the updates of this frame, before the frame is drawn. Until then the node keeps running.</summary>
    public void Destroy() => doomed.Add(this);

    public void DestroyNow()
    {
        if (IsDestroyed)
            return;
        if (ActiveInTree)
            Deactivate();
        DestroyTree();
        (Parent?.children ?? Scene.RootList).Remove(this);
    }

    public override string ToString() => Parent == null ? Name : $"{Parent}/{Name}";

    internal static void DestroyDoomed()
    {
        for (var i = 0; i < doomed.Count; i++)
            doomed[i].DestroyNow();
        doomed.Clear();
    }

    internal void Detach(Component component) => components.Remove(component);

    /// <summary>Updates whether this subtree is active, according to its own flags and those of its ancestors.</summary>
    internal void RefreshActive()
    {
        var active = Active && !IsDestroyed && (Parent?.ActiveInTree ?? Scene.IsLive);
        if (active == ActiveInTree)
            return;
        if (active)
            Activate();
        else
            Deactivate();
    }

    private Node? Child(ReadOnlySpan<char> name)
    {
        foreach (var child in children)
        {
            if (name.SequenceEqual(child.Name))
                return child;
        }

        return null;
    }

    private void Activate()
    {
        ActiveInTree = true;
        for (var i = 0; i < components.Count && ActiveInTree;)
        {
            var component = components[i];
            component.Activate();
            i = After(component, components, i);
        }

        RefreshChildren();
    }

    private void Deactivate()
    {
        ActiveInTree = false;
        for (var i = 0; i < components.Count && !ActiveInTree;)
        {
            var component = components[i];
            component.Deactivate();
            i = After(component, components, i);
        }

        RefreshChildren();
    }

    private void RefreshChildren()
    {
        var active = ActiveInTree;
        for (var i = 0; i < children.Count && ActiveInTree == active;)
        {
            var child = children[i];
            child.RefreshActive();
            i = After(child, children, i);
        }
    }

    /// <summary>
    /// Returns the index with which a loop over a list continues. If the current item has been removed from the list, the index stays the same,
    /// because the next item is there now. Otherwise, the index grows by 1.
    /// </summary>
    /// <param name="done">The current item.</param>
    /// <param name="place">The current index.</param>
    private static int After<T>(T done, List<T> list, int place)
        where T : class => place < list.Count && list[place] == done ? place + 1 : place;

    private void DestroyTree()
    {
        // Destroying a child or component can also remove others from the list. Math.Min keeps the index inside the shortened list.
        for (var i = children.Count - 1; i >= 0; i = Math.Min(i, children.Count) - 1)
            children[i].DestroyTree();
        for (var i = components.Count - 1; i >= 0; i = Math.Min(i, components.Count) - 1)
            components[i].Release();
        IsDestroyed = true;
        if (children != none)
            children.Clear();
    }

    private void JoinSiblings()
    {
        if (Parent == null)
        {
            Scene.RootList.Add(this);
            return;
        }

        if (Parent.children == none)
            Parent.children = [];
        Parent.children.Add(this);
    }

    private void EnterScene(Scene scene)
    {
        Scene = scene;
        foreach (var child in children)
            child.EnterScene(scene);
    }

    private void Moved()
    {
        if (worldIsStale)
            return;
        worldIsStale = true;
        WorldVersion++;
        foreach (var child in children)
            child.Moved();
    }

    /// <summary>Notifies the components of this subtree that their position in the tree has changed.</summary>
    private void TreeChanged()
    {
        foreach (var component in components)
            component.ParentChanged();
        foreach (var child in children)
            child.TreeChanged();
    }
}
