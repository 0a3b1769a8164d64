using System.Reflection;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Ground;
using Hufu.LocalServer.Storage;
using Hufu.LocalServer.World;
using Hufu.Tables;
using Hufu.Tests.Shared;
using NetMsg;

namespace Hufu.Server.Tests;

public sealed class StoredFormTests
{
    /// <summary>
    /// Fails if a field of the saved data has a type that can't be saved. Without this test, the error would only appear while somebody is playing.
    /// </summary>
    [Fact]
    public void Every_part_can_be_stored_to_its_last_field()
    {
        var seen = new HashSet<Type>();
        for (var open = new Stack<Type>(PartStore.Kinds.Values); open.TryPop(out var type);)
        {
            foreach (var inner in StoredForm.Of(type).Contents.Where(seen.Add))
                open.Push(inner);
        }
        Assert.Contains(typeof(March), seen);
        Assert.All([typeof(ItemPropData), typeof(Queue<int>), typeof(IReadOnlyList<int>), typeof(Action)], type => Assert.Throws<NotSupportedException>(() => StoredForm.Of(type)));
    }

    /// <summary>
    /// Fails if a stored field has been renamed by mistake. Saved values are found by the name of their field, so players would lose them.
    /// </summary>
    [Fact]
    public void What_players_have_saved_keeps_its_name()
    {
        const string List = "tests/Server/stored_names.txt";
        var listed = File.ReadAllLines(Path.Combine(ProjectFolder.Path, List));
        var used = PartStore.Kinds.SelectMany(static kind => Stored(kind.Value, kind.Key)).ToHashSet();
        var lost = listed.Where(line => !used.Contains(line)).ToArray();
        var added = used.Except(listed).Order(StringComparer.Ordinal).ToArray();
        Assert.True(lost.Length == 0, $"""
            Players would lose what they have saved as
            {string.Join("\n", lost)}
            If it has a new name, write [StoredAs("its old name")] before it, or [field: StoredAs("its old name")] before a property.
            If its values are of another sort now, give it a new name. If nobody needs it any more, take its line out of {List}.
            """);
        Assert.True(added.Length == 0, $"Something new is stored. Add these lines to {List}, wherever you like:\n{string.Join("\n", added)}");
    }

    /// <summary>
    /// Checks that every event handler of the servers has the right parameters. Otherwise the handler would never be called, and no error would be
    /// reported.
    /// </summary>
    [Fact]
    public void Every_event_handler_of_the_servers_has_the_right_parameters()
    {
        var methods = typeof(Part).Assembly.GetTypes().SelectMany(type => type.GetMethods((BindingFlags)(-1) & ~BindingFlags.FlattenHierarchy));
        Assert.All(methods.Where(method => method.IsDefined(typeof(MarkAttribute))), method => Assert.True(method.IsStatic, method.Name));
        Assert.All(Marks.Of<HearsAttribute>(), listener => Assert.True(
            listener.Method.GetParameters() is [{ ParameterType: var about }, _] && (about == typeof(Player) || about == typeof(Realm)), listener.Method.Name));
    }

    [Fact]
    public void What_an_older_version_wrote_is_read_as_far_as_it_still_fits()
    {
        var written = new Older
        {
            Grown = -7, Dropped = [new() { ["a"] = [1.5f] }], Turned = "text", Misnamed = ulong.MaxValue, Places = [4, 5],
            Hero = new HeroInfo { Udid = 9 }, Emptied = null,
        };
        using var stream = new MemoryStream();
        StoredForm.Of(typeof(Older)).Write(new BinaryWriter(stream), written);
        stream.Position = 0;
        var read = (Newer)StoredForm.Of(typeof(Newer)).Read(new BinaryReader(stream), null, null!)!;
        Assert.Equal((-7L, 3, 11, ulong.MaxValue, written.Hero, null), (read.Grown, read.Added, read.Turned, read.Renamed, read.Hero, read.Emptied));
        Assert.Equal([4, 5, 0], read.Places);
        Assert.Equal(stream.Length, stream.Position);
    }

    [Fact]
    public void A_list_that_the_file_lacks_is_empty_also_where_no_constructor_can_be_called()
    {
        using var stream = new MemoryStream();
        StoredForm.Of(typeof(Older)).Write(new BinaryWriter(stream), new Older { Grown = 4 });
        stream.Position = 0;
        var read = (Constructed)StoredForm.Of(typeof(Constructed)).Read(new BinaryReader(stream), null, null!)!;
        Assert.Equal(4, read.Grown);
        Assert.Empty(read.Added);
    }

    /// <summary>
    /// Lists everything that is stored for a type: its fields, the fields inside them, and so on. Each entry consists of the field's path and the
    /// type of its value, for example "Part.field.field Integer".
    /// </summary>
    private static IEnumerable<string> Stored(Type type, string name)
    {
        var form = StoredForm.Of(type);
        var below = form is FieldsForm plain
            ? plain.Fields.SelectMany(field => Stored(field.Type, $"{name}.{field.Name}"))
            : form.Contents.SelectMany(inner => Stored(inner, $"{name}[]"));
        return below.Prepend($"{name} {form.Tag}");
    }

    private readonly record struct Constructed(int Grown)
    {
        public List<int> Added { get; } = [];
    }

    private struct Older
    {
        public int Grown;
        public List<Dictionary<string, float[]>> Dropped;
        public string Turned;
        public ulong Misnamed;
        public int[] Places;
        public HeroInfo Hero;
        public string? Emptied;
    }

    private struct Newer()
    {
        [StoredAs("Misnamed")]
        public ulong Renamed = 0;

        public HeroInfo? Hero { get; set; }

        public long Grown { get; set; }

        public int Added { get; set; } = 3;

        public int Turned { get; set; } = 11;

        public int[] Places { get; } = new int[3];

        public string? Emptied { get; set; } = "";
    }
}
