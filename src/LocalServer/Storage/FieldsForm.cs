using System.Reflection;
using System.Runtime.CompilerServices;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Storage;

/// <summary>
/// Stores an object as a list of its fields with their names. This makes it possible to read files that another version of the game has written:
/// missing fields keep their initial value, and unknown fields are skipped.
/// </summary>
internal sealed class FieldsForm : StoredForm
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private readonly Type type;
    private readonly bool hasConstructor;
    private readonly OrderedDictionary<string, FieldInfo> fields = [];

    /// <summary>
    /// Fields into which <see cref="Make"/> must put an empty collection. If the type has a parameterless constructor, the constructor creates the
    /// collections, and this array is empty.
    /// </summary>
    private readonly FieldInfo[] collections;

    public FieldsForm(Type type) : base(ValueTag.Fields)
    {
        if (!IsPlain(type))
            throw new NotSupportedException($"{type} can't be stored: keep the id of a table row, and declare a collection as List, HashSet or Dictionary.");
        this.type = type;
        hasConstructor = type.GetConstructor(Type.EmptyTypes) != null;
        for (var level = type; level != null && level != typeof(Part) && level != typeof(RulerPart); level = level.BaseType)
        {
            foreach (var field in level.GetFields(Own).Where(field => !field.IsDefined(typeof(NotStoredAttribute))))
            {
                if (field.FieldType.IsAssignableTo(typeof(Part)))
                    throw new NotSupportedException($"{type} keeps the part {field.FieldType.Name}: fetch it where it is needed.");
                fields.Add(NameOf(field), field);
            }
        }

        collections = hasConstructor ? [] : [.. fields.Values.Where(IsOwnCollection)];
    }

    /// <summary>The stored fields: their names in the file and their types.</summary>
    public IEnumerable<(string Name, Type Type)> Fields => fields.Select(one => (one.Key, one.Value.FieldType));

    public override IEnumerable<Type> Contents => fields.Values.Select(one => one.FieldType);

    protected override void WriteValue(BinaryWriter writer, object value)
    {
        if (value.GetType() != type)
            throw new NotSupportedException($"A {value.GetType()} would come back from the file as a {type}.");
        writer.Write7BitEncodedInt(fields.Count);
        foreach (var (name, field) in fields)
        {
            writer.Write(name);
            Of(field.FieldType).Write(writer, field.GetValue(value));
        }
    }

    protected override object ReadValue(BinaryReader reader, object? present, Realm realm)
    {
        var value = present as Part ?? Make();
        for (var left = reader.Read7BitEncodedInt(); left > 0; left--)
        {
            if (fields.TryGetValue(reader.ReadString(), out var field))
                field.SetValue(value, Of(field.FieldType).Read(reader, field.GetValue(value), realm));
            else
                Skip(reader, (ValueTag)reader.ReadByte());
        }
        return value;
    }

    private object Make()
    {
        var value = hasConstructor ? Activator.CreateInstance(type)! : RuntimeHelpers.GetUninitializedObject(type);
        foreach (var field in collections)
            field.SetValue(value, Activator.CreateInstance(field.FieldType));
        return value;
    }

    private static bool IsOwnCollection(FieldInfo field) =>
        field.IsInitOnly && ListForm.For(field.FieldType) != null && field.FieldType.GetConstructor(Type.EmptyTypes) != null;

    private static bool IsPlain(Type type) =>
        type.Assembly == typeof(Part).Assembly ? !type.IsAbstract : type.IsValueType;

    /// <summary>
    /// Returns the name under which a field is stored. For compiler-generated fields such as &lt;Name&gt;k__BackingField, this is only the part in
    /// brackets.
    /// </summary>
    private static string NameOf(FieldInfo field) =>
        (field.GetCustomAttribute<StoredAsAttribute>()?.Name ?? field.Name.TrimStart('<').Split('>')[0]).ToLowerInvariant();
}
