using System.Reflection;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Ground;
using Hufu.LocalServer.Storage;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Server.Tests;

public sealed class StoredFormTests
{
    /// <summary>Else the fault would show only when a field is first filled, in some player's game.</summary>
    [Fact]
    public void Every_part_can_be_stored_to_its_last_field()
    {
        var seen = new HashSet<Type>();
        for (var open = new Stack<Type>(PartStore.Kinds); open.TryPop(out var type);)
        {
            foreach (var inner in StoredForm.Of(type).Contents.Where(seen.Add))
                open.Push(inner);
        }
        Assert.Contains(typeof(March), seen);
        Assert.All([typeof(ItemPropData), typeof(Queue<int>), typeof(IReadOnlyList<int>), typeof(Action)], type => Assert.Throws<NotSupportedException>(() => StoredForm.Of(type)));
    }

    /// <summary>One whose parameters fit no news would never be called, without a word.</summary>
    [Fact]
    public void Every_listener_can_hear()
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
