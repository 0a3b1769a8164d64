/*
 * Duplicates a node tree in two passes that share one map from originals to copies, keyed by
 * identity. CopyTree builds the nodes and default components and fills the map; CopySettings then
 * copies the fields that SettingsOf selects, and Translate redirects references through the map.
 * The second pass needs the complete map, because a component may refer to a node later in the
 * tree. Clone restores the root's active flag last.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Hufu.Engine;

/// <summary>
/// Copies nodes with everything below them. References between the copied nodes point to the copies. Event handlers are not copied.
/// </summary>
internal static class Cloner
{
    private static readonly Dictionary<Type, FieldInfo[]> settingsByType = [];

    public static Node Clone(Node original, Node? parent)
    {
        var copies = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = CopyTree(original, parent, parent?.Scene ?? original.Scene, copies);
        foreach (var (from, to) in copies)
        {
            if (from is Component component)
                CopySettings(component, (Component)to, copies);
        }

        // The children got their flags in CopyTree, but the root stayed inactive until here, so
        // that components wake with their settings in place.
        copy.Active = original.Active;
        copy.RefreshActive();
        return copy;
    }

    /// <summary>
    /// Copies the nodes and adds components of the same types. The copy is inactive at first, so that no component wakes before the whole tree
    /// exists.
    /// </summary>
    private static Node CopyTree(Node original, Node? parent, Scene scene, Dictionary<object, object> copies)
    {
        var copy = new Node(original.Name, parent, scene)
        {
            Id = original.Id,
            Layer = original.Layer,
            LocalPosition = original.LocalPosition,
            LocalRotation = original.LocalRotation,
            LocalScale = original.LocalScale,
        };
        copy.Active = false;
        copies.Add(original, copy);
        foreach (var component in original.Components)
        {
            // A component type needs a parameterless constructor, which may be private; without
            // one this throws.
            var twin = (Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!;
            copy.Add(twin);
            copies.Add(component, twin);
        }

        foreach (var child in original.Children)
            CopyTree(child, copy, scene, copies).Active = child.Active;
        return copy;
    }

    private static void CopySettings(Component from, Component to, Dictionary<object, object> copies)
    {
        foreach (var field in SettingsOf(from.GetType()))
            field.SetValue(to, Translate(field.GetValue(from), copies));
        // This component's fields are set by now, but other components of the copy may still hold
        // their defaults.
        to.OnCloned(from);
    }

    private static object? Translate(object? value, Dictionary<object, object> copies)
    {
        switch (value)
        {
            case null or string or ValueType:
                return value;
            // A node or component outside the copied tree is not in the map, so the copy keeps
            // referring to the same object.
            case Node or Component:
                return copies.GetValueOrDefault(value, value);
            // An array of nodes gets a new array with translated elements. An array of primitives,
            // such as float[], reaches the default case and is shared with the original.
            case Array array when !array.GetType().GetElementType()!.IsPrimitive:
                var twin = (Array)array.Clone();
                for (var i = 0; i < twin.Length; i++)
                    twin.SetValue(Translate(twin.GetValue(i), copies), i);
                return twin;
            case IList list when value.GetType().IsGenericType && value.GetType().GetGenericTypeDefinition() == typeof(List<>):
                var copy = (IList)Activator.CreateInstance(value.GetType())!;
                foreach (var item in list)
                    copy.Add(Translate(item, copies));
                return copy;
            default:
                return value;
        }
    }

    /// <summary>Returns the fields to copy: public fields and the backing fields of public properties, but no event handlers.</summary>
    private static FieldInfo[] SettingsOf(Type type)
    {
        if (settingsByType.TryGetValue(type, out var known))
            return known;
        var settings = new List<FieldInfo>();
        // Reflection does not return the private fields of base classes, so each level is searched
        // by itself. For a ScaleTween this finds From and To, then Duration, Delay, Easing, Loop
        // and IsScaled of WidgetTween; its private time is left out.
        for (var level = type; level != typeof(Component) && level != null; level = level.BaseType)
        {
            foreach (var field in level.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (IsSetting(level, field))
                    settings.Add(field);
            }
        }

        // The loop stops before Component, so Enabled is added by hand. It must remain an
        // auto-property of that name, or the lookup yields null and copying fails.
        settings.Add(typeof(Component).GetField("<Enabled>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic)!);
        return settingsByType[type] = [.. settings];
    }

    private static bool IsSetting(Type owner, FieldInfo field)
    {
        // Read-only fields, including those behind get-only properties such as Finished, keep the
        // object that the new component created.
        if (typeof(Delegate).IsAssignableFrom(field.FieldType) || field.IsInitOnly)
            return false;
        if (field.IsPublic)
            return true;
        if (!field.IsDefined(typeof(CompilerGeneratedAttribute)) || !field.Name.StartsWith('<'))
            return false;
        // The field "<From>k__BackingField" yields the property name "From".
        var property = owner.GetProperty(
            field.Name[1..field.Name.IndexOf('>')],
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly);
        return property is { SetMethod.IsPublic: true };
    }
}
