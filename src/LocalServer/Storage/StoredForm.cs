using System.Collections.Concurrent;
using Google.Protobuf;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Storage;

/// <summary>Defines how values of one type are stored in the realm's file.</summary>
internal abstract class StoredForm(ValueTag tag)
{
    private static readonly ConcurrentDictionary<Type, StoredForm> forms = [];

    /// <summary>The tag that is written before each value of this type. When a value in the file has another tag, the value is ignored.</summary>
    public ValueTag Tag => tag;

    /// <summary>For composite types: the types of the fields, or of the elements of a list.</summary>
    public virtual IEnumerable<Type> Contents => [];

    /// <exception cref="NotSupportedException">Values of the type can't be stored.</exception>
    public static StoredForm Of(Type type) => forms.GetOrAdd(type, Choose);

    public void Write(BinaryWriter writer, object? value)
    {
        writer.Write((byte)(value == null ? ValueTag.Null : tag));
        if (value != null)
            WriteValue(writer, value);
    }

    /// <summary>Reads a value from the realm's file. If the stored value has the wrong type, returns <paramref name="present"/>.</summary>
    /// <param name="present">The field's current value. If this is a collection or a <see cref="Part"/>, the method fills the existing object with
    /// the stored data and returns it.</param>
    public object? Read(BinaryReader reader, object? present, Realm realm)
    {
        var found = (ValueTag)reader.ReadByte();
        if (found == tag)
            return ReadValue(reader, present, realm);
        Skip(reader, found);

        // A stored null is returned as null. Any other value has the wrong type here, so the current value is kept.
        return found == ValueTag.Null ? null : present;
    }

    protected static void Skip(BinaryReader reader, ValueTag found)
    {
        switch (found)
        {
            case ValueTag.Integer:
                reader.Read7BitEncodedInt64();
                break;
            case ValueTag.Real:
                reader.ReadDouble();
                break;
            case ValueTag.Bytes:
                ReadBytes(reader);
                break;
            case ValueTag.List or ValueTag.Fields:
                for (var left = reader.Read7BitEncodedInt(); left > 0; left--)
                {
                    if (found == ValueTag.Fields)
                        reader.ReadString();
                    Skip(reader, (ValueTag)reader.ReadByte());
                }
                break;
        }
    }

    protected abstract void WriteValue(BinaryWriter writer, object value);

    protected abstract object? ReadValue(BinaryReader reader, object? present, Realm realm);

    private static StoredForm Choose(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsEnum)
            return Integer(Convert.ToInt64, (number, _) => Enum.ToObject(type, number));
        if (type == typeof(ulong))
            return Integer(value => (long)(ulong)value, (number, _) => (ulong)number);
        if (type == typeof(float) || type == typeof(double))
            return new Single(ValueTag.Real, (writer, value) => writer.Write(Convert.ToDouble(value)), (reader, _) => Convert.ChangeType(reader.ReadDouble(), type));
        if (type.IsPrimitive)
            return Integer(Convert.ToInt64, (number, _) => Convert.ChangeType(number, type));
        if (type == typeof(DateOnly))
            return Integer(value => ((DateOnly)value).DayNumber, (number, _) => DateOnly.FromDayNumber((int)number));
        if (type == typeof(Player))
            return Integer(value => ((Player)value).Id, (id, realm) => realm.Rulers.Handle((uint)id));
        if (type == typeof(Realm))
            return Integer(_ => 0, (_, realm) => realm);
        if (type == typeof(string))
            return new Single(ValueTag.Bytes, (writer, value) => writer.Write((string)value), (reader, _) => reader.ReadString());
        if (type == typeof(byte[]))
            return Bytes(value => (byte[])value, bytes => bytes);
        if (type == typeof(ByteString))
            return Bytes(value => ((ByteString)value).ToByteArray(), ByteString.CopyFrom);
        if (type.IsClass && type.IsAssignableTo(typeof(IMessage)))
            return Bytes(value => ((IMessage)value).ToByteArray(), ((MessageParser)type.GetProperty("Parser")!.GetValue(null)!).ParseFrom);
        return ListForm.For(type) ?? (StoredForm)new FieldsForm(type);
    }

    private static Single Integer(Func<object, long> write, Func<long, Realm, object> read) =>
        new(ValueTag.Integer, (writer, value) => writer.Write7BitEncodedInt64(write(value)), (reader, realm) => read(reader.Read7BitEncodedInt64(), realm));

    private static Single Bytes(Func<object, byte[]> write, Func<byte[], object> read) =>
        new(ValueTag.Bytes, (writer, value) => WriteBytes(writer, write(value)), (reader, _) => read(ReadBytes(reader)));

    private static void WriteBytes(BinaryWriter writer, byte[] bytes)
    {
        writer.Write7BitEncodedInt(bytes.Length);
        writer.Write(bytes);
    }

    private static byte[] ReadBytes(BinaryReader reader) => reader.ReadBytes(reader.Read7BitEncodedInt());

    /// <summary>Stores simple values, which have no elements or fields.</summary>
    private sealed class Single(ValueTag tag, Action<BinaryWriter, object> write, Func<BinaryReader, Realm, object> read) : StoredForm(tag)
    {
        protected override void WriteValue(BinaryWriter writer, object value) => write(writer, value);

        protected override object ReadValue(BinaryReader reader, object? present, Realm realm) => read(reader, realm);
    }
}
