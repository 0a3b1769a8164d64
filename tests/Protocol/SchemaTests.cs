/*
 * Measures the schemas built into the protocol assembly and compares them with a table of expected
 * figures. The file descriptors are collected once by reflection. Figures then supplies one test
 * case per line of the table, and Measure turns the text of a figure into a number by walking the
 * descriptor.
 */
using Google.Protobuf.Reflection;
using NetMsg;

namespace Hufu.Protocol.Tests;

/// <summary>
/// Checks that the network protocol wasn't changed by mistake, because existing clients and servers depend on it. <c>schema_figures.tsv</c> contains
/// the expected numbers, for example how many messages each schema defines.
/// </summary>
public class SchemaTests
{
    /// <summary>
    /// Finds the generated classes by the ending of their name. Types without a Descriptor property
    /// give null, which OfType drops together with values that aren't file descriptors. Two schemas
    /// of the same name would make ToDictionary throw.
    /// </summary>
    static readonly Dictionary<string, FileDescriptor> files = typeof(MessageType).Assembly.GetTypes()
        .Where(type => type.Name.EndsWith("Reflection"))
        .Select(type => type.GetProperty("Descriptor")?.GetValue(null))
        .OfType<FileDescriptor>()
        .ToDictionary(file => file.Name);

    public static TheoryData<string, string, int> Figures()
    {
        var data = new TheoryData<string, string, int>();
        using var stream = typeof(SchemaTests).Assembly.GetManifestResourceStream("schema_figures.tsv")!;
        using var reader = new StreamReader(stream);
        while (reader.ReadLine() is { } line)
        {
            // The columns are schema file, figure and expected number, for example a figure such
            // as "fields of X" or "enums".
            var cells = line.Split('\t');
            data.Add(cells[0], cells[1], int.Parse(cells[2]));
        }
        return data;
    }

    [Theory, MemberData(nameof(Figures), DisableDiscoveryEnumeration = true)]
    public void The_message_schemas_have_the_agreed_numbers_of_messages_and_fields(string file, string figure, int expected) =>
        Assert.Equal(expected, Measure(files[file], figure));

    [Fact]
    public void All_schemas_are_built() => Assert.Equal(18, files.Count);

    static int Measure(FileDescriptor file, string figure)
    {
        var words = figure.Split(" of ");
        if (words.Length == 2)
        {
            // Names a single type, which must exist exactly once or Single throws. "position" is
            // the zero-based index among the top-level messages, so nested ones can't be asked
            // for.
            return words[0] switch
            {
                "fields" => Messages(file).Single(message => LocalName(file, message) == words[1]).Fields.InDeclarationOrder().Count,
                "position" => file.MessageTypes.Single(message => message.Name == words[1]).Index,
                "values" => Enums(file).Single(type => LocalName(file, type) == words[1]).Values.Count,
                _ => throw new ArgumentException(figure),
            };
        }

        var fields = Messages(file).SelectMany(message => message.Fields.InDeclarationOrder());
        // The order of the cases matters: "repeated fields" must come before the prefix case,
        // which would look for a type called "fields". "repeated uint32" loses its first 9
        // characters and counts repeated fields of type uint32. Plain "uint32" reaches the last
        // case and counts repeated and single fields alike.
        return figure switch
        {
            "length" => file.SerializedData.Length,
            "imports" => file.Dependencies.Count,
            "messages" => file.MessageTypes.Count,
            "nested messages" => file.MessageTypes.Sum(message => message.NestedTypes.Count),
            "empty messages" => file.MessageTypes.Count(message => message.Fields.InDeclarationOrder().Count == 0),
            "enums" => file.EnumTypes.Count,
            "nested enums" => file.MessageTypes.Sum(message => message.EnumTypes.Count),
            "values" => file.EnumTypes.Sum(type => type.Values.Count),
            "fields" => fields.Count(),
            "repeated fields" => fields.Count(field => field.IsRepeated),
            _ when figure.StartsWith("repeated ") => fields.Count(field => field.IsRepeated && TypeName(field) == figure[9..]),
            _ => fields.Count(field => TypeName(field) == figure),
        };
    }

    /// <summary>
    /// Goes one level deep: a message comes first, then the messages declared directly in it.
    /// </summary>
    static IEnumerable<MessageDescriptor> Messages(FileDescriptor file) =>
        file.MessageTypes.SelectMany(message => message.NestedTypes.Prepend(message));

    static IEnumerable<EnumDescriptor> Enums(FileDescriptor file) =>
        file.EnumTypes.Concat(file.MessageTypes.SelectMany(message => message.EnumTypes));

    /// <summary>
    /// Cuts off the package and its dot: "NetMsg.PlayerData" loses 6 + 1 characters. The schema
    /// must therefore have a package.
    /// </summary>
    static string LocalName(FileDescriptor file, IDescriptor type) => type.FullName[(file.Package.Length + 1)..];

    static string TypeName(FieldDescriptor field) => field.FieldType.ToString().ToLowerInvariant();
}
