namespace Hufu.Engine;

/// <summary>
/// A behavior or a visual element of a node. Subclasses can override these methods: <see cref="OnWake"/> is called once, when the node becomes active
/// for the first time. <see cref="OnEnable"/> is called each time the component starts running, and <see cref="OnDisable"/> each time it stops. <see
/// cref="OnStart"/> is called once, before the first update. <see cref="OnUpdate"/> and <see cref="OnLateUpdate"/> are called in each frame while the
/// component is running.
/// </summary>
/// <remarks>When a node is cloned, the public fields and the publicly settable properties of its components are copied. Private fields and delegates,
/// such as event handlers, aren't copied.</remarks>
public abstract class Component
{
    private List<GameTask>? tasks;
    private bool isAwake;

    public Node Node { get; private set; } = null!;

    public bool IsDestroyed { get; private set; }

    public bool Enabled
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (Node is not { ActiveInTree: true })
                return;
            if (value)
                Activate();
            else
                Stop();
        }
    } = true;

    /// <summary>Whether the component is running, that is between <see cref="OnEnable"/> and <see cref="OnDisable"/>.</summary>
    public bool IsRunning { get; private set; }

    internal bool IsStarted { get; set; }

    internal int UpdateSlot { get; set; } = -1;

    internal int LateUpdateSlot { get; set; } = -1;

    /// <summary>
    /// Starts a task that runs one step per frame. The first step runs inside this call. The task ends when this component is destroyed or its node
    /// is deactivated.
    /// </summary>
    public GameTask StartTask(IEnumerator<Wait> routine)
    {
        var task = new GameTask(routine);
        if (IsDestroyed || Node is not { ActiveInTree: true })
        {
            Log.Warning($"'{Node}' is not active: a task of {GetType().Name} was not started.");
            task.Stop();
            return task;
        }

        tasks ??= [];
        tasks.RemoveAll(static old => old.IsDone);
        tasks.Add(task);
        TaskRunner.Start(task);
        return task;
    }

    public void StopTasks()
    {
        if (tasks == null)
            return;
        var running = tasks;
        tasks = null;
        foreach (var task in running)
            task.Stop();
    }

    /// <summary>Calls a function after the given number of seconds of game time, even if the node is inactive by then.</summary>
    public void CallLater(double seconds, Action call)
    {
        if (!IsDestroyed)
            DelayedCalls.Add(this, seconds, call);
    }

    public void CancelLater(Action call) => DelayedCalls.Remove(this, call);

    /// <summary>Removes this component from its node immediately.</summary>
    public void Remove()
    {
        Release();
        Node.Detach(this);
    }

    protected internal virtual void OnWake()
    {
    }

    protected internal virtual void OnEnable()
    {
    }

    protected internal virtual void OnDisable()
    {
    }

    protected internal virtual void OnStart()
    {
    }

    protected internal virtual void OnUpdate()
    {
    }

    protected internal virtual void OnLateUpdate()
    {
    }

    /// <summary>Called when the component is destroyed, but only if <see cref="OnWake"/> was called before.</summary>
    protected internal virtual void OnDestroy()
    {
    }

    /// <summary>
    /// Called when the component is destroyed, even if it was never active. Use this instead of <see cref="OnDestroy"/> for resources that may be
    /// created before the component is active.
    /// </summary>
    protected internal virtual void OnReleased()
    {
    }

    /// <summary>Called when the node has a new ancestor or its position among its siblings has changed.</summary>
    protected internal virtual void ParentChanged()
    {
    }

    /// <summary>Called when this component has been created as a copy of another one. Its settings have already been copied.</summary>
    protected internal virtual void OnCloned(Component original)
    {
    }

    internal void Attach(Node node)
    {
        if (Node != null)
            throw new InvalidOperationException($"{GetType().Name} is already on '{Node}'.");
        Node = node;
    }

    internal void Activate()
    {
        if (!isAwake)
        {
            isAwake = true;
            Guard.Run(static component => component.OnWake(), this);
        }

        if (!Enabled || IsRunning || IsDestroyed || !Node.ActiveInTree)
            return;
        IsRunning = true;
        Updates.Add(this);
        Guard.Run(static component => component.OnEnable(), this);
    }

    internal void Deactivate()
    {
        Stop();
        StopTasks();
    }

    internal void Release()
    {
        if (IsDestroyed)
            return;
        Deactivate();
        IsDestroyed = true;
        DelayedCalls.Remove(this, null);
        if (isAwake)
            Guard.Run(static component => component.OnDestroy(), this);
        Guard.Run(static component => component.OnReleased(), this);
    }

    private void Stop()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        Updates.Remove(this);
        Guard.Run(static component => component.OnDisable(), this);
    }
}
