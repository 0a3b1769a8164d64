using System.Collections;
using System.Reflection;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Storage;

/// <summary>Stores arrays and collections as a list of their elements.</summary>
internal sealed class ListForm : StoredForm
{
    private readonly Type type;
    private readonly Type element;
    private readonly PropertyInfo count;
    private readonly MethodInfo clear;
    private readonly MethodInfo add;

    private ListForm(Type type, Type collection) : base(ValueTag.List)
    {
        this.type = type;
        element = collection.GenericTypeArguments[0];
        count = collection.GetProperty(nameof(ICollection<>.Count))!;
        clear = collection.GetMethod(nameof(ICollection<>.Clear))!;
        add = collection.GetMethod(nameof(ICollection<>.Add))!;
    }

    public override IEnumerable<Type> Contents => [element];

    /// <summary>
    /// Returns an object that stores values of the given type as lists. Returns null if the type isn't an array or a collection. Also returns null
    /// for interfaces and abstract classes.
    /// </summary>
    public static ListForm? For(Type type) =>
        !type.IsAbstract && Array.Find(type.GetInterfaces(), IsCollection) is { } collection ? new ListForm(type, collection) : null;

    protected override void WriteValue(BinaryWriter writer, object value)
    {
        var form = Of(element);
        writer.Write7BitEncodedInt((int)count.GetValue(value)!);
        foreach (var item in (IEnumerable)value)
            form.Write(writer, item);
    }

    protected override object ReadValue(BinaryReader reader, object? present, Realm realm)
    {
        var form = Of(element);
        var length = reader.Read7BitEncodedInt();
        if (type.IsArray)
        {
            // A file from an older version of the game can contain fewer elements than the array now has. The missing elements keep their initial
            // values.
            var array = present is Array initial && initial.Length > length ? initial : Array.CreateInstance(element, length);
            for (var i = 0; i < length; i++)
                array.SetValue(form.Read(reader, null, realm), i);
            return array;
        }
        var collection = present ?? Activator.CreateInstance(type)!;
        clear.Invoke(collection, null);
        for (var i = 0; i < length; i++)
            add.Invoke(collection, [form.Read(reader, null, realm)]);
        return collection;
    }

    private static bool IsCollection(Type face) => face.IsGenericType && face.GetGenericTypeDefinition() == typeof(ICollection<>);
}
