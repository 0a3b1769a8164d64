/*
 * Keeps lists of running components and calls their start, update and late update hooks through
 * Guard.Run. Component.Activate adds a component and Component.Stop removes it; reflection decides
 * once per type which lists it joins. A component stores its own index in both update lists, so
 * removal only empties that slot. The next pass closes the gaps before it calls the hooks, which
 * keeps order and indexes right.
 */
using System.Reflection;

namespace Hufu.Engine;

/// <summary>Calls the components that need updates, in the order in which they were enabled.</summary>
internal static class Updates
{
    private static readonly Dictionary<Type, Wishes> wishesByType = [];
    private static readonly List<Component> unstarted = [];
    private static readonly List<Component?> updates = [];
    private static readonly List<Component?> lateUpdates = [];

    [Flags]
    private enum Wishes
    {
        None = 0,
        Start = 1,
        Update = 2,
        LateUpdate = 4,
    }

    public static void Add(Component component)
    {
        var wishes = WishesOf(component.GetType());
        // A component that is disabled and enabled again before its start is queued twice. Start
        // skips the second entry.
        if (!component.IsStarted && (wishes & Wishes.Start) != 0)
            unstarted.Add(component);
        if ((wishes & Wishes.Update) != 0)
        {
            component.UpdateSlot = updates.Count;
            updates.Add(component);
        }

        if ((wishes & Wishes.LateUpdate) != 0)
        {
            component.LateUpdateSlot = lateUpdates.Count;
            lateUpdates.Add(component);
        }
    }

    public static void Remove(Component component)
    {
        // Taking the element out would shift later components, making their stored slots wrong and
        // a running loop skip one. A slot of -1 means that the component isn't in that list.
        if (component.UpdateSlot >= 0)
            updates[component.UpdateSlot] = null;
        if (component.LateUpdateSlot >= 0)
            lateUpdates[component.LateUpdateSlot] = null;
        component.UpdateSlot = component.LateUpdateSlot = -1;
    }

    /// <summary>Starts all new components, including those that are added while others start.</summary>
    public static void StartNew()
    {
        // OnStart can enable more components and so lengthen this list, which a foreach loop
        // wouldn't allow.
        for (var i = 0; i < unstarted.Count; i++)
            Start(unstarted[i]);
        unstarted.Clear();
    }

    public static void Run() =>
        Run(updates, static (component, slot) => component.UpdateSlot = slot, static component => component.OnUpdate());

    public static void RunLate() =>
        Run(lateUpdates, static (component, slot) => component.LateUpdateSlot = slot, static component => component.OnLateUpdate());

    /// <summary>Calls the components that are in the list now. Components that are enabled meanwhile are first called in the next frame.</summary>
    private static void Run(List<Component?> list, Action<Component, int> place, Action<Component> call)
    {
        Close(list, place);
        var count = list.Count;
        for (var i = 0; i < count; i++)
        {
            if (list[i] is { } component)
                Guard.Run(call, component);
        }
    }

    private static void Start(Component component)
    {
        // A component stopped before its start is dropped here, but Add queues it again when it is
        // next enabled.
        if (component.IsStarted || !component.IsRunning)
            return;
        // Set before the call, so that a component that re-enables itself in OnStart isn't queued
        // again.
        component.IsStarted = true;
        Guard.Run(static started => started.OnStart(), component);
    }

    /// <summary>
    /// Removes the empty elements from the list without changing the order of the others. An element becomes empty when its component is disabled.
    /// </summary>
    private static void Close(List<Component?> list, Action<Component, int> place)
    {
        var kept = 0;
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i] is not { } component)
                continue;
            // For example, in [A, null, B], B moves from 2 to 1 and its slot becomes 1. The list
            // is then cut to 2 elements.
            if (kept != i)
            {
                list[kept] = component;
                place(component, kept);
            }

            kept++;
        }

        list.RemoveRange(kept, list.Count - kept);
    }

    private static Wishes WishesOf(Type type)
    {
        if (wishesByType.TryGetValue(type, out var known))
            return known;
        var wishes = (Overrides(type, nameof(Component.OnStart)) ? Wishes.Start : 0)
            | (Overrides(type, nameof(Component.OnUpdate)) ? Wishes.Update : 0)
            | (Overrides(type, nameof(Component.OnLateUpdate)) ? Wishes.LateUpdate : 0);
        return wishesByType[type] = wishes;
    }

    /// <summary>
    /// Reflection returns the most derived override, so Component is the declaring type only if no
    /// subclass overrides the hook.
    /// </summary>
    private static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, [])!.DeclaringType != typeof(Component);
}
