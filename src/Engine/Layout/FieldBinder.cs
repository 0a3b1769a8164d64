/*
 * Uses reflection to connect components with the nodes of their layout. SlotsOf lists the bindable
 * fields of a class once and caches them. Bind then goes through these slots, and BindOne or
 * BindMany looks up the field's name in the scope and lets Pick choose the node or component to
 * store. Nodes are handed to INamedNodes only after all fields are set.
 */
using System.Collections;
using System.Reflection;

namespace Hufu.Engine;

/// <summary>
/// Fills the public fields of a component with nodes of a layout, or with components of these nodes. Each field gets the node that has the field's
/// name. Throws an exception if the layout has no node for a required field.
/// </summary>
internal static class FieldBinder
{
    private static readonly Dictionary<Type, Slot[]> slotsByType = [];

    public static void Bind(Component owner, LayoutScope scope, LayoutLine line)
    {
        foreach (var slot in SlotsOf(owner.GetType()))
        {
            // A single field that already has a value is left alone, whereas an array or list is
            // replaced whenever the scope has nodes of its name.
            if (slot.IsMany)
                BindMany(owner, slot, scope, line);
            else if (slot.Field.GetValue(owner) == null)
                BindOne(owner, slot, scope, line);
        }

        if (owner is INamedNodes named)
            named.SetNodes(scope.Names);
    }

    private static void BindOne(Component owner, Slot slot, LayoutScope scope, LayoutLine line)
    {
        if (scope.Single(slot.Field.Name) is { } node)
            slot.Field.SetValue(owner, Pick(node, slot.Type, slot.Field.Name, line));
        else if (!slot.IsOptional)
            throw line.Fault($"{owner.GetType().Name} needs a node '{slot.Field.Name}' ({slot.Type.Name}).");
    }

    private static void BindMany(Component owner, Slot slot, LayoutScope scope, LayoutLine line)
    {
        var nodes = scope.All(slot.Field.Name);
        if (nodes.Length == 0)
        {
            if (slot.Field.GetValue(owner) == null && !slot.IsOptional)
                throw line.Fault($"{owner.GetType().Name} needs nodes '{slot.Field.Name}' ({slot.Type.Name}).");
            return;
        }

        // The array needs the exact element type, or it couldn't be stored in the field. For a
        // list, it must stay typed as Array: an object[] would be spread over the constructor's
        // parameters instead of being passed as one collection.
        var array = Array.CreateInstance(slot.Type, nodes.Length);
        for (var i = 0; i < nodes.Length; i++)
            array.SetValue(Pick(nodes[i], slot.Type, slot.Field.Name, line), i);
        slot.Field.SetValue(owner, slot.Field.FieldType.IsArray ? array : Activator.CreateInstance(slot.Field.FieldType, array));
    }

    private static object Pick(Node node, Type type, string name, LayoutLine line)
    {
        if (type == typeof(Node))
            return node;
        // The first match wins, and subclasses of the field's type count too.
        foreach (var component in node.Components)
        {
            if (type.IsInstanceOfType(component))
                return component;
        }

        throw line.Fault($"'{name}' has no {type.Name}.");
    }

    private static Slot[] SlotsOf(Type type)
    {
        if (slotsByType.TryGetValue(type, out var known))
            return known;
        var nullability = new NullabilityInfoContext();
        var slots = new List<Slot>();
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
        {
            var element = ElementOf(field.FieldType);
            // Fields of other types are skipped. Node[] has the element Node, which differs from
            // the field's type and so marks the slot as many. A nullable annotation, as in Node?,
            // makes it optional.
            if (element == typeof(Node) || element.IsSubclassOf(typeof(Component)))
                slots.Add(new Slot(field, element, element != field.FieldType, nullability.Create(field).ReadState == NullabilityState.Nullable));
        }

        return slotsByType[type] = [.. slots];
    }

    private static Type ElementOf(Type type)
    {
        if (type.IsArray)
            return type.GetElementType()!;
        // A List<Node> yields Node. A type that is no collection yields itself.
        return type.IsGenericType && typeof(IList).IsAssignableFrom(type) ? type.GetGenericArguments()[0] : type;
    }

    private readonly record struct Slot(FieldInfo Field, Type Type, bool IsMany, bool IsOptional);
}
